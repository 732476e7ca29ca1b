/** The languages that the app speaks. Where a new one has to be learnt, the compiler says so. */
export const LANGUAGES = ['KO', 'EN', 'TH'] as const;
export type Language = (typeof LANGUAGES)[number];

/** One value for each, made from the name that the service and its files have for it. */
export const inEachLanguage = <T>(make: (name: Lowercase<Language>) => T) =>
  Object.fromEntries(
    LANGUAGES.map((language) => [language, make(language.toLowerCase() as Lowercase<Language>)]),
  ) as Record<Language, T>;
