/*
 * Draws a bell icon for a rider who is logged in, with a red dot while the cached count is above
 * zero. The count lives in the local cache and not in a button, so several buttons can show the
 * same state. Each mounted button enters itself in a set of the module, and a change of the count
 * redraws them all through one shared object. A press opens the list and clears the count a little
 * later.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { RenderTouchableIcon } from '../../../OvRNLibrary/src/common/images/touchables';
import { SetAnalyticsActionEvent } from '../../foundation/analytics';
import { APP_COLOR, RED } from '../../foundation/looks/colors';
import { GetLocalCacheValue, SetLocalCacheValue } from '../../foundation/stored/records';
import { RegisterItemPresenter, SetItemPresenterReference } from '../../foundation/refresh';
import { APP_TEXT } from '../../foundation/words/texts';
import { IsLoggedIn } from '../../foundation/user/store';
import { ShowBellNotigicationList } from './commands';

/** The rider sees the dot go while the list opens. */
const READ_AFTER = 1000;

interface Props {
  /** Under this name a login refreshes it. */
  componentName?: string;
  iconStyle?: StyleProp<TextStyle>;
  /** Runs once the list has opened. */
  onPushed?: () => void;
}

/**
 * Holds the mounted buttons only: `didMount` adds one, and its cleanup takes it out.
 */
const shown = new Set<BellNotificationButton>();
/** A new count refreshes one name, and each of the buttons has to show it. */
const allButtons = { forceUpdate: () => shown.forEach((button) => button.forceUpdate()) };

/** The way to the rider's notifications, with a dot while some are unread. */
export class BellNotificationButton extends SafeMountComponent<Props> {
  static componentName = 'BellNotificationButton';

  /**
   * Makes two registrations. The count is registered under a fixed name with the shared object,
   * the login under the button's own name. The cleanup undoes only the login, because the shared
   * object no longer reaches a button that has left the set.
   */
  didMount = (): (() => void) => {
    const { componentName = 'BellNotificationButton' } = this.props;
    shown.add(this);
    SetItemPresenterReference({
      itemKey: 'BellNotificationCount',
      componentName: 'BellNotificationButton',
      reference: allButtons,
    });
    const leave = RegisterItemPresenter({ reference: this, itemKey: 'IsLoggedIn', componentName });
    return () => {
      shown.delete(this);
      leave();
    };
  };

  /**
   * The delay counts from the press, not from the arrival of the list. The timer touches the cache
   * and the set but not this button, so it may fire after an unmount.
   */
  private press = (): void => {
    void SetAnalyticsActionEvent({ eventName: 'ShowBellNotigicationList' });
    ShowBellNotigicationList({ onFinished: this.props.onPushed });
    setTimeout(() => {
      SetLocalCacheValue('BellNotificationCount', 0);
      allButtons.forceUpdate();
    }, READ_AFTER);
  };

  render(): ReactNode {
    if (!IsLoggedIn()) return null;
    // A count of 3 gives the dot. A count of 0, or none in the cache, gives no dot.
    const isUnread = (GetLocalCacheValue<number>('BellNotificationCount') ?? 0) > 0;
    return (
      <View>
        {RenderTouchableIcon({
          iconName: { customIconName: 'bell' },
          iconStyle: [{ color: APP_COLOR.KIVOTER.GREY[1200] }, this.props.iconStyle],
          onButtonPress: this.press,
          accessibilityLabel: APP_TEXT('ACCOUNT', 'TITLE', 'NOTIFICATION_LIST'),
        })}
        {isUnread && <View testID="unread" style={styles.dot} />}
      </View>
    );
  }
}

/**
 * `pointerEvents: 'none'` lets a press on the dot go through to the icon beneath it.
 */
const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: 9,
    right: 9,
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: RED,
    pointerEvents: 'none',
  },
});
