import {
  cancelScheduledNotificationAsync,
  dismissNotificationAsync,
  SchedulableTriggerInputTypes,
  scheduleNotificationAsync,
} from 'expo-notifications';
import { within } from '../within';
import type { Notifications } from './types';

const TIMEOUT = 5000;
/** Android's. `push` gives it to the system. */
const CHANNEL = { channelId: 'default' };

let last: Promise<unknown> = Promise.resolve();

/** The system takes its time over each call, and what is withdrawn must not come up afterwards. */
function inTurn(work: () => Promise<unknown>): void {
  last = last.then(() => within(TIMEOUT, work())).catch(() => {});
}

export const notifications: Notifications = {
  show(name, text, after = 0) {
    inTurn(async () => {
      // Android keeps one that was set for later beside one that comes at once.
      await cancelScheduledNotificationAsync(name);
      const seconds = Math.ceil(after / 1000);
      const later = { ...CHANNEL, type: SchedulableTriggerInputTypes.TIME_INTERVAL, seconds } as const;
      const trigger = seconds > 0 ? later : CHANNEL;
      await scheduleNotificationAsync({ identifier: name, content: { ...text, sound: 'default' }, trigger });
    });
  },
  withdraw(name) {
    inTurn(() => Promise.all([cancelScheduledNotificationAsync(name), dismissNotificationAsync(name)]));
  },
};
