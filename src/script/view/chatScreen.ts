/*
 * Opens a web page as a stack page with a close button in its header, and empties that page's
 * local storage when the button is pressed. ShowChatScreen builds the page component and hands
 * leaveChat to the button. The two share only the key under which the open page is found.
 */
import { createElement } from 'react';
import { RenderTouchableIcon } from '../../../OvRNLibrary/src/common/images/touchables';
import { WebViewer } from '../../../OvRNLibrary/src/common/web/WebViewer';
import { APP_COLOR } from '../../foundation/looks/colors';
import { GetItemPresenterStore } from '../../foundation/refresh';
import { isValidUrl } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetCurNavigation, NavigationGoBack } from '../../navigation/registry';
import { ShowStackViewer } from '../../navigation/viewers';
import { FindDynamicComponent } from '../engine/components';

const CLEAR_PAGE_STORAGE = 'setTimeout(() => window.localStorage.clear(), 100); true;';

/** What the page keeps must not greet the next rider on this device. */
function leaveChat(): void {
  const page = GetItemPresenterStore({ itemKey: 'TWC_CLOSE_BUTTON' })?.getReference('TWC_CLOSE_BUTTON');
  if (!page) return;
  // The script has to go in before NavigationGoBack, while the page is still there to take it. A
  // page without a run method is simply left.
  (page as { run?: (script: string) => void }).run?.(CLEAR_PAGE_STORAGE);
  NavigationGoBack();
}

/** Opens the customer chat. */
export function ShowChatScreen(url: unknown): void {
  // Anything but a valid address opens nothing, and the caller is not told.
  if (!isValidUrl(url)) return;
  // The component is looked up when the page draws, with WebViewer as the fallback.
  const ChatPage = () => createElement(FindDynamicComponent('KivoterTWCComponent') ?? WebViewer, { url });
  ChatPage.componentName = 'ChatScreen';
  ShowStackViewer({
    navigation: GetCurNavigation(),
    Screen: ChatPage,
    backButton: true,
    title: '상담하기',
    withoutBorder: false,
    properties: {
      rightButton: RenderTouchableIcon({
        iconName: { materialCommunityIconName: 'close' },
        iconStyle: { fontSize: 28, color: APP_COLOR.blackButton },
        onButtonPress: leaveChat,
        accessibilityLabel: APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE'),
      }),
    },
  });
}
