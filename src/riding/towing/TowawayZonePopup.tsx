import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { registerWhileMounted } from '../../foundation/appFunctions';
import { APP_COLOR, WHITE } from '../../foundation/looks/colors';
import { GetScriptData } from '../../foundation/scriptDocument';
import {
  GetLocalCacheValue,
  GetLocalStorageValue,
  SetLocalCacheValue,
  SetLocalStorageValue,
} from '../../foundation/stored/records';
import { isValidString, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetScript } from '../../script/engine/scripts';
import { GetButtonStyleProps } from '../../script/view/controls';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';
import type { NodeHooks } from '../../script/view/render';

export interface NoticeButton {
  title?: string;
  /** False keeps the notice open. */
  onButtonPress?: () => unknown;
  buttonStyleType?: string;
}

interface Props {
  popupLeftButton?: NoticeButton;
  popupRightButton?: NoticeButton;
  /** What the script of the notice may read. */
  dynamicComponentViewProps?: AnyRecord;
  closeFn?: () => void;
}

interface State {
  isReadTowawayZone: boolean;
  /** Nobody can read a guide that does not come, and the ride costs money meanwhile. */
  isMissing: boolean;
}

const READ = 'isReadTowawayZone';

const settings = (): AnyRecord => GetScriptData('SERVER_INFO', 'towaway_zone') ?? {};

/** Where it is remembered that the rider has read the guide; any other type forgets it with the page. */
const MEMORIES: Record<string, { read: () => unknown; write: (isRead: boolean) => void }> = {
  cache: {
    read: () => GetLocalCacheValue(READ),
    write: (isRead) => {
      SetLocalCacheValue(READ, isRead);
      void SetLocalStorageValue(READ);
    },
  },
  storage: {
    read: () => GetLocalStorageValue(READ),
    write: (isRead) => {
      SetLocalCacheValue(READ);
      void SetLocalStorageValue(READ, isRead);
    },
  },
  once: {
    read: () => false,
    write: () => {
      SetLocalCacheValue(READ);
      void SetLocalStorageValue(READ);
    },
  },
};
const memory = () => MEMORIES[settings().check_type] ?? MEMORIES.once;

/** The guide about towing, before a vehicle is locked or returned where that happens often. */
export class TowawayZonePopup extends SafeMountComponent<Props, State> {
  static componentName = 'TowawayZonePopup';

  state: State = { isReadTowawayZone: settings()[READ] === true || memory().read() === true, isMissing: false };

  didMount = (): (() => void) => registerWhileMounted('SetReadTowawayZone', this.setRead);

  /** Only its buttons answer. */
  onBackPress = (): boolean => true;

  private setRead = (isRead: unknown): void => {
    const isReadTowawayZone = isRead === true;
    if (isReadTowawayZone === this.state.isReadTowawayZone) return;
    this.setState({ isReadTowawayZone });
    memory().write(isReadTowawayZone);
  };

  private setMissing = (isMissing: boolean): void => this.setState({ isMissing });

  private press = (button: NoticeButton | undefined) => () => {
    if (button?.onButtonPress?.() !== false) this.props.closeFn?.();
  };

  private getPropsForKey: NonNullable<NodeHooks['getPropsForKey']> = ({ componentType, key, props }) => {
    const { popupLeftButton, popupRightButton } = this.props;
    const { isReadTowawayZone, isMissing } = this.state;
    if (componentType === 'WebViewer') {
      // Who ends his ride without the guide knows at least what it is about.
      const gist = <StyledText style={styles.gist}>{APP_TEXT('RIDING', 'MESSAGE', 'TOWING')}</StyledText>;
      return { ...props, onTrouble: this.setMissing, child: isMissing && gist };
    }
    const adapted = (button: NoticeButton | undefined) => ({
      ...props,
      ...GetButtonStyleProps({ buttonStyleType: button?.buttonStyleType }),
      ...(isValidString(button?.title) && { text: button.title }),
      onButtonPress: this.press(button),
    });
    if (key === 'towaway_zone_view_left_button') return adapted(popupLeftButton);
    if (key === 'towaway_zone_view_right_button') {
      return { ...adapted(popupRightButton), enable: isReadTowawayZone || isMissing };
    }
    return props;
  };

  render(): ReactNode {
    return (
      <DynamicComponentView
        {...this.props.dynamicComponentViewProps}
        scripts={GetScript('TowawayZonePopup')}
        defaultKey="TowawayZonePopup"
        style={{ flex: 1, backgroundColor: WHITE, paddingBottom: Math.max(GetIPhoneXBottomSpace(), 16) }}
        getPropsForKey={this.getPropsForKey}
      />
    );
  }
}

const styles = StyleSheet.create({
  // Above the middle, where the page itself says that it did not come.
  gist: {
    position: 'absolute',
    top: 16,
    left: 16,
    right: 16,
    textAlign: 'center',
    fontSize: 16,
    lineHeight: 24,
    color: APP_COLOR.appText,
  },
});
