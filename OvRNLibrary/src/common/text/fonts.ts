/** Phones carry their text fonts in the installed app, so there is nothing to load. */
export function LoadTextFonts(): void {}
