/** The sounds that are packaged with the app, by name. */
export const SOUNDS: Record<string, number | undefined> = {};
