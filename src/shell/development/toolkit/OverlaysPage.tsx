/*
 * Offers buttons that open and close the overlays: busy layer, toasts, bottom sheets, top-most
 * popups and tooltips. The page has no state of its own; a button calls a library function with
 * options, and the overlay's callbacks end up in the list of events. `card` and `popup` build the
 * contents for sheets and popups, each with a button that closes what it stands in. The tooltip
 * anchors and the dim mask are drawn in the page itself.
 */
import { StyleSheet, View } from 'react-native';
import { RenderSVG } from '../../../../OvRNLibrary/src/common/overlays/dimMask';
import { HideIndicator, ShowIndicator } from '../../../../OvRNLibrary/src/common/overlays/indicator';
import {
  CloseBottomSheet,
  HideAllBottomSheet,
  ShowBottomSheet,
  ShowBottomSheetIndicator,
} from '../../../../OvRNLibrary/src/common/overlays/sheets';
import { ShowToast, Toast } from '../../../../OvRNLibrary/src/common/overlays/toast';
import { HideTooltip, ShowTooltip, UsingTooltip } from '../../../../OvRNLibrary/src/common/overlays/tooltip';
import { CloseTopMostPopup, ShowTopMostPopup } from '../../../../OvRNLibrary/src/common/overlays/topMostPopup';
import { StyledText } from '../../../../OvRNLibrary/src/common/text/StyledText';
import { logged } from './events';
import { Example } from './Example';
import { Press } from './Press';

/**
 * The fixed height gives `space-between` something to share out: the text goes to the top and the
 * button to the bottom. `CloseBottomSheet` can be passed as it is, since `Press` calls its actions
 * without arguments.
 */
const card = (text: string, height = 160) => (
  <View style={[styles.card, { height }]}>
    <StyledText style={styles.text}>{text}</StyledText>
    <Press actions={{ 'Close the sheet': CloseBottomSheet }} />
  </View>
);

/**
 * Made once when the module loads and spread into both sheets, so their events carry the same
 * names in the list.
 */
const callbacks = { onClose: logged('onClose'), onFinished: logged('onFinished') };

export function OverlaysPage() {
  return (
    <>
      <Example title="Busy layer">
        <Press
          actions={{
            '2 seconds': () => ShowIndicator(null, { timer: 2000 }),
            'With a message': () => ShowIndicator(null, { timer: 2000, message: 'Connecting to your scooter' }),
            'Blocks unseen': () => ShowIndicator(null, { timer: 2000, dimView: false }),
            // Ends the layer early; the calls above otherwise carry a timer of 2000 ms.
            Hide: () => HideIndicator(),
          }}
        />
      </Example>
      <Example title="Toast">
        <Press
          actions={{
            // The brackets are markup that sets `green zone` in bold.
            Plain: () => ShowToast({ message: 'No parking here. Please move the scooter to a [@W=bold~green zone].' }),
            Coloured: () => ShowToast({ message: 'Coupon saved', color: '#0CB950', mode: 'MESSAGE' }),
            'Tap it away': () => ShowToast({ message: 'Tap anywhere', duration: 0, onClose: logged('onClose') }),
            'From the top': () => Toast.show({ message: 'Battery is low', mode: 'WARNING' }),
          }}
        />
      </Example>
      <Example title="Bottom sheet">
        <Press
          actions={{
            'As high as its content': () =>
              ShowBottomSheet({ ...callbacks, isDraggable: false, paddingTop: 2, child: card('Riding · 12 min') }),
            'Dragged by its edge': () => ShowBottomSheet({ ...callbacks, child: card('Pull me up and down', 240) }),
            'Away and back': () => {
              // The bare call hides, and the second one, 1.5 seconds later, undoes it with `hide:
              // false`. The sheets are hidden in between, not closed, so they can come back.
              HideAllBottomSheet();
              setTimeout(() => HideAllBottomSheet({ hide: false }), 1500);
            },
            Busy: () => ShowBottomSheetIndicator({ timer: 2000 }),
          }}
        />
      </Example>
      <Example title="Top-most popup">
        <Press
          actions={{
            'Screens stay in reach': () =>
              ShowTopMostPopup({
                onClose: logged('onClose'),
                style: { backgroundColor: 'transparent' },
                child: popup('The page below still scrolls.'),
              }),
            'A tap beside closes': () =>
              ShowTopMostPopup({ modal: false, onClose: logged('onClose'), child: popup('Tap beside me.') }),
          }}
        />
      </Example>
      <Example title="Tooltip">
        <View style={styles.anchors}>
          {['Left', 'Middle', 'Right'].map((key) => (
            <View key={key}>
              {UsingTooltip({
                tooltip: {
                  key,
                  message: 'Safe mode keeps the scooter below 15 km/h while you get used to it.',
                  closeButton: key === 'Right',
                  onClose: logged('onClose'),
                },
                // The key is both the button's label and the link to the tooltip: pressing
                // `Middle` passes only `{ key: 'Middle' }`, and the text comes from the `tooltip`
                // given above. A renamed key must also be changed in the button below, which names
                // `Middle` outright and sends its own message, `Go on`.
                render: () => <Press actions={{ [key]: () => ShowTooltip({ key }) }} />,
              })}
            </View>
          ))}
        </View>
        <Press
          actions={{
            'Touches pass through': () =>
              ShowTooltip({ key: 'Middle', dimView: false, disableTouch: false, timer: 3000, message: 'Go on' }),
            Hide: () => HideTooltip(),
          }}
        />
      </Example>
      <Example title="Dim mask">
        <View style={styles.mask}>
          {RenderSVG({
            masks: [
              { left: 20, top: 20, width: 120, height: 40 },
              { left: 170, top: 15, width: 60, height: 60, radius: 8 },
            ],
          })}
        </View>
      </Example>
    </>
  );
}

/**
 * Declared after the page that uses it, which works because it runs only when a button is pressed,
 * long after the module has loaded.
 */
const popup = (text: string) => (
  <View style={styles.popup}>
    <StyledText style={styles.text}>{text}</StyledText>
    <Press actions={{ Close: CloseTopMostPopup }} />
  </View>
);

/**
 * The mask's height of 90 must hold the cut-outs: the first ends at 20 + 40 = 60 and the second at
 * 15 + 60 = 75. A larger cut-out needs a taller box. `card` gets its height from the function of
 * that name.
 */
const styles = StyleSheet.create({
  card: { padding: 16, justifyContent: 'space-between' },
  text: { fontSize: 16, marginBottom: 12 },
  popup: { width: 260, padding: 16, borderRadius: 12, backgroundColor: 'white', boxShadow: '0px 4px 16px #00000044' },
  anchors: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: 8 },
  mask: { height: 90, backgroundColor: '#CFF6DF' },
});
