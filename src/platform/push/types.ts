export type PushMessage = {
  messageId?: string;
  /** Values are texts or records; a record may come as its JSON text. */
  data?: Record<string, unknown>;
  notification?: { title?: string; body?: string };
};

/** The push-messaging service. `push` of this folder. */
export interface Push {
  /** Asks where the system still may, once in the app's life. Below 1 the rider gets no notifications. */
  requestPermission(): Promise<number>;
  /** The device's address for messages, or "" while it has none. */
  token(): Promise<string>;
  onTokenRefresh(listener: (token: string) => void): () => void;
  /** A message arrived while the rider sees the app. */
  onMessage(listener: (message: PushMessage) => void): () => void;
  /** The rider tapped a notification while the app was in the background. */
  onOpened(listener: (message: PushMessage) => void): () => void;
  /** The message whose notification started the app, or null. */
  initialMessage(): Promise<PushMessage | null>;
  subscribe(topic: string): Promise<void>;
  unsubscribe(topic: string): Promise<void>;
}
