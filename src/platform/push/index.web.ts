import { permissions } from '../permissions';
import { browserToken, onServiceEvent, startEvents } from '../tester';
import type { ServiceEvent } from '../tester/types';
import { changeTopics } from './topics';
import type { Push, PushMessage } from './types';

const messageOf = (event: ServiceEvent, when: string) =>
  'push' in event && event.push.when === when ? event.push.message : undefined;

const on = (when: string) => (listener: (message: PushMessage) => void) =>
  onServiceEvent((event) => {
    const message = messageOf(event, when);
    if (message) listener(message);
  });

export const push: Push = {
  requestPermission: async () => ((await permissions.request('notification')) === 'granted' ? 1 : 0),
  token: async () => browserToken(),
  onTokenRefresh: () => () => {},
  onMessage: on('foreground'),
  onOpened: on('opened'),
  initialMessage: async () => (await startEvents()).map((event) => messageOf(event, 'start')).find(Boolean) ?? null,
  subscribe: (topic) => changeTopics(browserToken(), [topic], []),
  unsubscribe: (topic) => changeTopics(browserToken(), [], [topic]),
};
