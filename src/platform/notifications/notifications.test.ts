/*
 * Plays the notification system with two sets, one for what is set for later and one for what is
 * on show, and checks both what the app puts there and how `push` treats it. `state` reads the
 * sets once `settled` has given the queued calls time to finish. The second test feeds events
 * straight to the listeners that `push` has registered.
 */
import { setNotificationHandler, type Notification, type NotificationRequestInput } from 'expo-notifications';
import { notifications } from '.';
import { appState } from '../appState';
import { push } from '../push';

type Listener<T> = (event: T) => void;
/**
 * Jest hoists the mock factory above the imports and lets it use outer variables like this one
 * because their names begin with `mock`.
 */
const mockSystem = {
  waiting: new Set<string>(),
  shown: new Set<string>(),
  arrives: undefined as Listener<Notification> | undefined,
  tapped: undefined as Listener<{ notification: Notification }> | undefined,
};

// Like Android's: it takes longer to show something than to take it back, and what was set for later comes in any case.
jest.mock('expo-notifications', () => ({
  SchedulableTriggerInputTypes: { TIME_INTERVAL: 'timeInterval' },
  async scheduleNotificationAsync({ identifier, trigger }: NotificationRequestInput) {
    await new Promise((resolve) => setTimeout(resolve, 20));
    // Only a trigger for later has a `type`; one with nothing but a channel shows at once.
    mockSystem[trigger && 'type' in trigger ? 'waiting' : 'shown'].add(identifier!);
  },
  cancelScheduledNotificationAsync: async (name: string) => mockSystem.waiting.delete(name),
  dismissNotificationAsync: async (name: string) => mockSystem.shown.delete(name),
  setNotificationHandler: jest.fn(),
  addNotificationReceivedListener: (listener: Listener<Notification>) => void (mockSystem.arrives = listener),
  addNotificationResponseReceivedListener: (listener: typeof mockSystem.tapped) => void (mockSystem.tapped = listener),
}));

const text = { title: 'Kivo', body: 'Trial' };
const settled = () => new Promise((resolve) => setTimeout(resolve, 100));
const state = () => [[...mockSystem.waiting], [...mockSystem.shown]];

test('a notification takes the place of the one with its name, and none comes up after it was withdrawn', async () => {
  notifications.show('ride', text, 90_000);
  await settled();
  expect(state()).toEqual([['ride'], []]);
  notifications.show('ride', text);
  await settled();
  expect(state()).toEqual([[], ['ride']]);
  notifications.show('ride', text, 90_000);
  // Called while the 20 ms of scheduling are still to come. Were the calls not queued, the
  // withdrawal would find nothing waiting and `ride` would be added after it. It also has to
  // dismiss the `ride` still on show from the step before.
  notifications.withdraw('ride');
  await settled();
  expect(state()).toEqual([[], []]);
});

test("the app's own notifications are no messages, and show as soon as the rider has left", async () => {
  const heard = jest.fn();
  push.onMessage(heard);
  push.onOpened(heard);
  const notification = (trigger: unknown) => ({ request: { identifier: '1', content: text, trigger } }) as never;
  const [own, pushed] = [notification({ channelId: 'default' }), notification({ type: 'push' })];
  for (const one of [own, pushed]) {
    mockSystem.arrives?.(one);
    mockSystem.tapped?.({ notification: one });
  }
  // Four events went in, two for each notification; only the two of the pushed one may be heard.
  expect(heard).toHaveBeenCalledTimes(2);

  const [[handler]] = jest.mocked(setNotificationHandler).mock.calls;
  const isShown = async () => (await handler?.handleNotification(own))?.shouldShowBanner;
  const current = jest.spyOn(appState, 'current').mockReturnValue('active');
  expect(await isShown()).toBe(false);
  current.mockReturnValue('background');
  expect(await isShown()).toBe(true);
});
