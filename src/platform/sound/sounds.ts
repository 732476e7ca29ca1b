/** The sounds that are packaged with the app, by name. */
export const SOUNDS: Record<string, number | undefined> = {
  notification: require('../../res/sounds/notification.mp3') as number,
};
