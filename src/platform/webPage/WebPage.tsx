import { useImperativeHandle, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import { useAllowedUrl } from './allowed';
import type { WebPageProps } from './types';

/** Android's own way of posting reaches the document only, not the window. */
const posting = (text: string, origin: string) => `(() => {
  if (${JSON.stringify(origin)} !== '*' && location.origin !== ${JSON.stringify(origin)}) return;
  window.dispatchEvent(new MessageEvent('message', { data: ${JSON.stringify(text)} }));
})(); true;`;

/** What a frame inside the page may show unasked. Anything else leads to an app, and nobody but us can open it. */
const IN_FRAMES = /^(?:https?|about|blob|data):/i;

const REFUSED = 400;

export function WebPage(props: WebPageProps) {
  const { ref, url, html, mayLoad, onMessage, onProgress, onLoadStart, onLoadEnd, onError, onNavigate } = props;
  const page = useRef<WebView>(null);
  const [generation, setGeneration] = useState(0);
  const allowed = useAllowedUrl(url, mayLoad);
  /** From there on the rider has a page of his own to go back to. */
  const arrived = useRef<string>(undefined);

  useImperativeHandle(
    ref,
    () => ({
      post: (text, origin = '*') => page.current?.injectJavaScript(posting(text, origin)),
      reload() {
        arrived.current = undefined;
        page.current?.reload();
      },
      goBack: () => page.current?.goBack(),
      run: (script) => page.current?.injectJavaScript(`${script}\n;true;`),
    }),
    [],
  );

  const source = html === undefined ? allowed && { uri: allowed } : { html };
  return (
    <View style={props.style}>
      {source ? (
        <WebView
          key={generation}
          ref={page}
          allowsInlineMediaPlayback
          bounces={false}
          overScrollMode="never"
          showsHorizontalScrollIndicator={false}
          setSupportMultipleWindows={false}
          {...props.settings}
          source={source}
          // An address that is not on this list would open in another app before `mayLoad` is asked.
          originWhitelist={['*']}
          // A page given as text begins at "about:blank"; its links are asked for like any other.
          onShouldStartLoadWithRequest={({ isTopFrame, url: next }) =>
            (isTopFrame === false && IN_FRAMES.test(next)) || (mayLoad?.(next) ?? true)
          }
          onMessage={({ nativeEvent }) => onMessage?.({ text: nativeEvent.data, url: html ? '' : nativeEvent.url })}
          onLoadProgress={({ nativeEvent }) => onProgress?.(nativeEvent.progress)}
          onLoadStart={({ nativeEvent }) => onLoadStart?.(nativeEvent.url)}
          onLoadEnd={({ nativeEvent }) => {
            arrived.current = allowed;
            onLoadEnd?.(nativeEvent.url);
          }}
          onError={({ nativeEvent }) => onError?.(nativeEvent.description)}
          onHttpError={({ nativeEvent: { statusCode } }) =>
            arrived.current !== allowed && statusCode >= REFUSED && onError?.(String(statusCode))
          }
          onNavigationStateChange={(state) => onNavigate?.(state)}
          onContentProcessDidTerminate={() => page.current?.reload()}
          // Android's view is dead after that, so a new one takes its place.
          onRenderProcessGone={() => setGeneration((count) => count + 1)}
          injectedJavaScript={props.script}
          // Android takes the cookies of all other pages for it, and keeps the storage of this one all the same.
          incognito={props.incognito && Platform.OS !== 'android'}
          style={styles.page}
        />
      ) : null}
      {props.children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } });
