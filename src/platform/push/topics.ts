import { askService } from '../service';

/** Topics of a device are kept by the service that sends the messages. */
export async function changeTopics(token: string, subscribe: string[], unsubscribe: string[]): Promise<void> {
  if (token) await askService('POST', '/push/topics', { token, subscribe, unsubscribe });
}
