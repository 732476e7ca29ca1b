import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { useAllowedUrl } from './allowed';
import type { ForgetWebPages, WebPageProps } from './types';

/** Everything but leading the app itself to another address. */
const RIGHTS = 'allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox allow-modals allow-downloads';

let hasKept = false;

/** The frames of one page share what they keep until that page itself is loaded again. */
export const forgetWebPages: ForgetWebPages = () => {
  if (!hasKept || !navigator.onLine) return;
  // The outermost one counts, and that may be the frame of phone size.
  (window.frameElement ? window.parent : window).location.reload();
};

export function WebPage(props: WebPageProps) {
  const { ref, url, html, mayLoad, onProgress, onLoadEnd, onError } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const current = useRef(props);
  const [generation, setGeneration] = useState(0);
  const allowed = useAllowedUrl(url, mayLoad);

  useEffect(() => {
    current.current = props;
  });

  useEffect(() => {
    const receive = ({ source, origin, data }: MessageEvent) => {
      if (!frame.current || source !== frame.current.contentWindow || typeof data !== 'string') return;
      // A page without an origin of its own says "null".
      current.current.onMessage?.({ text: data, url: origin === 'null' ? '' : origin });
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, []);

  useEffect(() => {
    if (props.incognito) hasKept = true;
  }, [props.incognito]);

  useEffect(() => {
    if (!allowed) return;
    current.current.onLoadStart?.(allowed);
    current.current.onProgress?.(0.1);
  }, [allowed, generation]);

  useImperativeHandle(
    ref,
    () => ({
      post: (text, origin = '*') => frame.current?.contentWindow?.postMessage(text, origin),
      reload: () => setGeneration((count) => count + 1),
      goBack() {},
      run() {},
    }),
    [],
  );

  // Text of unknown making must not share the app's origin, where the login is stored.
  const content =
    html === undefined ? { src: allowed, sandbox: `${RIGHTS} allow-same-origin` } : { srcDoc: html, sandbox: RIGHTS };
  return (
    <View style={props.style}>
      {allowed !== undefined || html !== undefined ? (
        <iframe
          key={generation}
          ref={frame}
          title={props.label}
          {...content}
          {...(props.incognito ? { credentialless: '' } : undefined)}
          allow="autoplay; clipboard-write; fullscreen"
          onLoad={() => {
            onProgress?.(1);
            onLoadEnd?.(allowed ?? '');
            // The frame does not tell whether it got the page or an error.
            if (html === undefined && !navigator.onLine) onError?.('offline');
          }}
          style={{ flex: 1, width: '100%', minHeight: 0, border: 0 }}
        />
      ) : null}
      {props.children}
    </View>
  );
}
