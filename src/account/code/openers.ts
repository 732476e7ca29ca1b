import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ExcuteFunction } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import type { AnyRecord } from '../../foundation/values';
import { ShowPopupViewer } from '../../navigation/viewers';
import type { CommandTools } from '../../script/commands/group';
import { FindDynamicComponent } from '../../script/engine/components';
import { leavesOtherNavigation, navigationFor } from '../../script/view/otherNavigation';

type Options = AnyRecord & {
  navigation?: Navigation;
  navigationProps?: AnyRecord;
  style?: AnyRecord;
  /** Opens it on the second navigator, which leaves with it. */
  showOtherNavigation?: boolean;
};

const CARD = { backgroundColor: APP_COLOR.KIVOTER.WHITE, borderRadius: 12, marginHorizontal: 16 };
const PAGE = { backButton: true, withoutGesture: false, withoutBorder: true };

/** Opens the code entry for scripts. */
export const CodeEntryFunctions = ({ ExcuteNavigateAction }: CommandTools) => ({
  ShowVerifyInputPopup: async ({ navigation, style, transitionType = 'fadeIn', ...options }: Options = {}) => {
    const { showOtherNavigation = false, onClosed, componentDidMountFn, componentWillUnmountFn } = options;
    const usesOther = !navigation && showOtherNavigation;
    const leave = leavesOtherNavigation(usesOther);
    const close = ShowPopupViewer({
      navigation: await navigationFor(navigation, usesOther),
      Element: FindDynamicComponent('VerifyInputView'),
      properties: { style: { ...CARD, ...style }, inPopup: true },
      transitionType,
      onClosed,
      componentDidMountFn,
      componentWillUnmountFn: (...args: unknown[]) => {
        leave();
        ExcuteFunction(componentWillUnmountFn, ...args);
      },
    });
    if (!close) leave();
  },

  ShowVerifyInputStack: ({ navigation, navigationProps = PAGE, style, params, ...options }: Options = {}) => {
    const { showOtherNavigation = false, onClosed, componentDidMountFn, componentWillUnmountFn } = options;
    ExcuteNavigateAction({
      navigation,
      navigateAction: {
        functionName: 'ShowStackViewer',
        props: {
          Screen: 'VerifyInputView',
          showOtherNavigation: !navigation && showOtherNavigation,
          ...navigationProps,
          properties: { ...params, style: { ...CARD, ...style } },
          onClosed,
          componentDidMountFn,
          componentWillUnmountFn,
        },
      },
    });
  },
});
