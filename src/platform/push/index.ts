import {
  AndroidImportance,
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  addPushTokenListener,
  getDevicePushTokenAsync,
  getLastNotificationResponseAsync,
  getPermissionsAsync,
  IosAuthorizationStatus,
  type Notification,
  type NotificationPermissionsStatus,
  requestPermissionsAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
} from 'expo-notifications';
import { Platform } from 'react-native';
import { appState } from '../appState';
import { answered } from '../permissions/answered';
import { changeTopics } from './topics';
import type { Push, PushMessage } from './types';

/** The others are the app's own (`notifications`), and no messages. */
const isPushed = ({ request }: Notification): boolean => (request.trigger as { type?: string } | null)?.type === 'push';

setNotificationHandler({
  async handleNotification(notification) {
    // Android asks for a moment after the rider has left, too. What arrives under his eyes the app shows itself.
    const isShown = !isPushed(notification) && appState.current() === 'background';
    return { shouldPlaySound: isShown, shouldSetBadge: false, shouldShowBanner: isShown, shouldShowList: isShown };
  },
});

function read({ request }: Notification): PushMessage {
  const { content, identifier } = request;
  const trigger = request.trigger as { remoteMessage?: { messageId?: string | null; data?: object }; payload?: object };
  const data = trigger?.remoteMessage?.data ?? trigger?.payload ?? content.data;
  return {
    messageId: trigger?.remoteMessage?.messageId ?? identifier,
    data: { ...data },
    notification: { title: content.title ?? undefined, body: content.body ?? undefined },
  };
}

let first: Promise<PushMessage | null> | undefined;

/** Later the library gives the last tapped message, whichever that was; so the first answer stays. */
const initialMessage = () =>
  (first ??= getLastNotificationResponseAsync().then((response) =>
    response && isPushed(response.notification) ? read(response.notification) : null,
  ));

const token = async () => String((await getDevicePushTokenAsync()).data ?? '');

const isAllowed = ({ granted, ios }: NotificationPermissionsStatus): boolean =>
  granted || ios?.status === IosAuthorizationStatus.PROVISIONAL;

let question: Promise<unknown> | undefined;

/** Android pauses the app for each question, also where it knows the answer and shows nothing. */
async function isPermitted(): Promise<boolean> {
  const known = await getPermissionsAsync();
  if (isAllowed(known) || !known.canAskAgain) return isAllowed(known);
  await (question ??= answered(requestPermissionsAsync()));
  return isAllowed(await getPermissionsAsync());
}

export const push: Push = {
  async requestPermission() {
    // Android shows its question only once there is a channel.
    if (Platform.OS === 'android') {
      await setNotificationChannelAsync('default', { name: 'Kivo', importance: AndroidImportance.HIGH });
    }
    return (await isPermitted()) ? 1 : 0;
  },
  token,
  onTokenRefresh(listener) {
    const subscription = addPushTokenListener(({ data }) => listener(String(data)));
    return () => subscription.remove();
  },
  onMessage(listener) {
    // Android tells for a moment after the rider has left, too.
    const subscription = addNotificationReceivedListener(
      (notification) => isPushed(notification) && appState.current() !== 'background' && listener(read(notification)),
    );
    return () => subscription.remove();
  },
  onOpened(listener) {
    const subscription = addNotificationResponseReceivedListener(
      ({ notification }) => isPushed(notification) && listener(read(notification)),
    );
    return () => subscription.remove();
  },
  initialMessage,
  subscribe: async (topic) => changeTopics(await token(), [topic], []),
  unsubscribe: async (topic) => changeTopics(await token(), [], [topic]),
};
