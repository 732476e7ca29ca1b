/*
 * Opens action sheets, message boxes, popup menus, a menu sheet and a web page in a popup, with
 * buttons for their different endings. Small builders make the menu blocks, `openSheet` and `ask`
 * add the fixed parts to the options of each button, and `answer` stands in for slow work behind a
 * message box button. Choices and closings go to the list of events. The menu sheet has its place
 * in the grey box at the end of the page.
 */
import { StyleSheet, View } from 'react-native';
import { toolkitHost } from '../../../../OvRNLibrary/src/common/base/host';
import { ShowActionSheet } from '../../../../OvRNLibrary/src/common/popups/actionSheet';
import { cancelMenuItemBlock } from '../../../../OvRNLibrary/src/common/popups/menuItems';
import type { PopupMenuBlock } from '../../../../OvRNLibrary/src/common/popups/menuPages';
import { RenderBottomSheet } from '../../../../OvRNLibrary/src/common/kept/menuSheet';
import { ShowMessageBox } from '../../../../OvRNLibrary/src/common/popups/messageBox';
import { ShowPopupMenu } from '../../../../OvRNLibrary/src/common/popups/popupMenu';
import { StyledText } from '../../../../OvRNLibrary/src/common/text/StyledText';
import { ShowWebPagePopup } from '../../../../OvRNLibrary/src/common/kept/WebPagePopup';
import { app } from '../../../foundation/appFunctions';
import { SERVICE_ADDRESS } from '../../../foundation/settings';
import { Sleep } from '../../../foundation/timing';
import { logEvent, logged } from './events';
import { Example } from './Example';
import { Press } from './Press';

/**
 * Each item logs its own text, so the list of events shows which one was chosen.
 */
const rows = (...texts: string[]): PopupMenuBlock =>
  texts.map((text) => ({ text, onButtonPress: () => logEvent('onButtonPress', text) }));

/**
 * A block is an array that carries `page` as an extra property. `Object.assign` puts it on the
 * array that `rows` has just made, so no other block changes. Copying a block with a spread or
 * `map` would lose the page.
 */
const onPage = (page: number, ...texts: string[]): PopupMenuBlock => Object.assign(rows(...texts), { page });

/**
 * A function, so each press gets new blocks instead of sharing one set.
 */
const photo = () => [rows('Take a photo', 'Choose from the album'), cancelMenuItemBlock()];

/**
 * `Live` and `Test` go on page 0 and `Staging` on page 1; the cancel block is given no page here.
 */
const paged = () => [onPage(0, 'Live', 'Test'), onPage(1, 'Staging'), cancelMenuItemBlock()];

/**
 * The options come first in the call, so they cannot replace `onClosed` or `child`. Without an
 * argument, as when `Press` calls it directly, the sheet is opened with its defaults.
 */
function openSheet(options: object = {}): void {
  // The child refers to `close` before it has a value. That holds because its buttons use it only
  // when pressed, after `ShowActionSheet` has returned.
  const close = ShowActionSheet({
    ...options,
    onClosed: logged('onClosed'),
    child: (
      <View style={styles.sheet}>
        <StyledText style={styles.text}>How would you like to ride today?</StyledText>
        <Press actions={{ 'Safe mode': () => close('safe'), 'Normal mode': () => close('normal') }} />
      </View>
    ),
  });
}

const question = {
  titleText: 'End the ride?',
  messageText: 'Please park the scooter upright and out of the way of people on foot.',
  leftButtonText: 'Go on riding',
  rightButtonText: 'End the ride',
};

/**
 * Options win over `question`, even when they are `undefined`: `leftButtonText: undefined` wipes
 * out `Go on riding` and leaves one button. The navigation is asked for at each press, so it is
 * the current one and not that of loading time.
 */
const ask = (options: object) => ShowMessageBox(toolkitHost.currentNavigation(), { ...question, ...options });

/** Logs the press, waits a moment and gives the answer. */
const answer = (name: string, result: boolean) => async () => {
  // Logged before the wait, so the press appears at once and the answer follows 800 ms later.
  logEvent(name);
  await Sleep(800);
  return result;
};

export function PopupsPage() {
  return (
    <>
      <Example title="Action sheet">
        <Press actions={{ 'Closed by a tap beside': openSheet, Modal: () => openSheet({ modal: true }) }} />
      </Example>
      <Example title="Message box">
        <Press
          actions={{
            'Left closes, right refuses': () =>
              ask({ leftButtonFn: answer('left', true), rightButtonFn: answer('right', false) }),
            'Right fails': () => ask({ rightButtonFn: () => Promise.reject(new Error('no network')) }),
            'Modal, one button': () => ask({ modal: true, leftButtonText: undefined }),
          }}
        />
      </Example>
      <Example title="Popup menu">
        <Press
          actions={{
            Choices: () => ShowPopupMenu({ popupMenuItemBlocks: photo() }),
            'Two pages': () => ShowPopupMenu({ popupMenuItemBlocks: paged() }),
          }}
        />
      </Example>
      <Example title="Menu sheet in the screen, and a web page in a popup">
        <Press
          actions={{
            'Menu sheet': () => app.ShowBottomSheet({ popupMenuItemBlocks: photo() }),
            'Page popup': () => ShowWebPagePopup({ htmlUrl: `${SERVICE_ADDRESS}/toolkit/agreement.html` }),
          }}
        />
        <View style={styles.screen}>{RenderBottomSheet({ style: { padding: 8 } })}</View>
      </Example>
    </>
  );
}

const styles = StyleSheet.create({
  sheet: {
    padding: 16,
    paddingBottom: 24,
    backgroundColor: 'white',
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
  },
  text: { fontSize: 18, marginBottom: 16 },
  screen: { height: 320, marginTop: 8, backgroundColor: '#F1F3F4' },
});
