/*
 * Shows web pages inside the app and answers their messages. One handler serves the messages and
 * logs each of them, while the page's state picks the address for the first viewer. The other
 * viewers have fixed contents.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { toolkitHost } from '../../../../OvRNLibrary/src/common/base/host';
import { SetWebViewerMessageHandler } from '../../../../OvRNLibrary/src/common/web/bridge';
import { WebViewer } from '../../../../OvRNLibrary/src/common/web/WebViewer';
import { SERVICE_ADDRESS } from '../../../foundation/settings';
import { logEvent } from './events';
import { Example } from './Example';
import { Press } from './Press';

/** The same service under a name that is on no list. */
const FOREIGN_ADDRESS = SERVICE_ADDRESS.replace('localhost', '127.0.0.1');

// Set when the module loads and not by the component, so it is in place before a viewer is drawn
// and is not set again at each drawing.
SetWebViewerMessageHandler((_navigation, message, url, answer) => {
  logEvent('message', message, url);
  // Any other action is logged but gets no answer.
  if (message.action === 'GET_USER_INFO') answer({ userid: '17', sign: 'abc' });
});

export function WebPage() {
  // The path is also the viewer's key, so a new path mounts a new viewer instead of steering the
  // old one. Its ending decides on `useCachingDate`: `/toolkit/terms.pdf` turns it off.
  const [page, setPage] = useState('/toolkit/ask.html');
  const onPage = (path: string) => () => setPage(path);
  return (
    <>
      <Example title="Page of the service">
        <Press
          actions={{
            Ask: onPage('/toolkit/ask.html'),
            Agreement: onPage('/toolkit/agreement.html'),
            'Its own address': onPage('/toolkit/echo?lang=en#end'),
            'PDF, shared': onPage('/toolkit/terms.pdf'),
          }}
        />
        <View style={{ height: 260, marginTop: 8 }}>
          <WebViewer
            key={page}
            url={SERVICE_ADDRESS + page}
            useCachingDate={!page.endsWith('.pdf')}
            shareExts={['pdf']}
          />
        </View>
      </Example>
      <Example title="Foreign page, shown but never answered">
        <View style={{ height: 160 }}>
          <WebViewer url={`${FOREIGN_ADDRESS}/toolkit/ask.html`} props={{ originWhitelist: ['http://*'] }} />
        </View>
      </Example>
      <Example title="As a page of its own, and text without an address">
        <Press
          actions={{
            Open: () => toolkitHost.openWebPage({ url: `${SERVICE_ADDRESS}/toolkit/ask.html`, title: 'Ask' }),
          }}
        />
        <View style={{ height: 80 }}>
          <WebViewer html="<h3>Riding rules</h3><p>One rider, one scooter.</p>" showProgress={false} />
        </View>
      </Example>
    </>
  );
}
