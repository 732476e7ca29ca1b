import {
  AndroidImportance,
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  addPushTokenListener,
  getDevicePushTokenAsync,
  getLastNotificationResponseAsync,
  IosAuthorizationStatus,
  type Notification,
  requestPermissionsAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
} from 'expo-notifications';
import { Platform } from 'react-native';
import { appState } from '../appState';
import { changeTopics } from './topics';
import type { Push, PushMessage } from './types';

// The app shows a message that arrives under the rider's eyes itself.
setNotificationHandler({
  handleNotification: async () => ({
    shouldPlaySound: false,
    shouldSetBadge: false,
    shouldShowBanner: false,
    shouldShowList: false,
  }),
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
  (first ??= getLastNotificationResponseAsync().then((response) => (response ? read(response.notification) : null)));

const token = async () => String((await getDevicePushTokenAsync()).data ?? '');

export const push: Push = {
  async requestPermission() {
    // Android shows its question only once there is a channel.
    if (Platform.OS === 'android') {
      await setNotificationChannelAsync('default', { name: 'Kivo', importance: AndroidImportance.HIGH });
    }
    const { granted, ios } = await requestPermissionsAsync();
    return granted || ios?.status === IosAuthorizationStatus.PROVISIONAL ? 1 : 0;
  },
  token,
  onTokenRefresh(listener) {
    const subscription = addPushTokenListener(({ data }) => listener(String(data)));
    return () => subscription.remove();
  },
  onMessage(listener) {
    // Android tells for a moment after the rider has left, too.
    const subscription = addNotificationReceivedListener(
      (notification) => appState.current() !== 'background' && listener(read(notification)),
    );
    return () => subscription.remove();
  },
  onOpened(listener) {
    const subscription = addNotificationResponseReceivedListener(({ notification }) => listener(read(notification)));
    return () => subscription.remove();
  },
  initialMessage,
  subscribe: async (topic) => changeTopics(await token(), [topic], []),
  unsubscribe: async (topic) => changeTopics(await token(), [], [topic]),
};
