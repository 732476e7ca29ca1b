import { Sprintf } from '../src/foundation/values';
import { LANGUAGES, type Language } from '../src/foundation/words/languages';
import { CS } from '../src/texts/service';
import { escapeHtml, type Answer, type Request } from './http';
import { WORDS, type Translated } from './words';

const TRANSLATED = new Map<string, Translated>(Object.entries(WORDS));

/** The parts of a vehicle, by the numbers that reports carry. */
const PARTS = new Map(
  Object.entries(CS.BROKEN_PART).map(([key, leaf]) => {
    // The app breaks the longer ones for its narrow buttons.
    const [ko, en, th] = [leaf.KO, leaf.EN, leaf.TH].map((name) => name.replace('\n/', '/').replace('\n', ' '));
    TRANSLATED.set(en, [ko, th]);
    return [key, en];
  }),
);

const [OPEN, SPLIT, CLOSE] = '\uE000\uE001\uE002';

const mark = (text: string, values: unknown[] = []) => OPEN + [text, ...values].join(SPLIT) + CLOSE;

/**
 * A text whose language is chosen when it goes out: what the world keeps, such as a coupon or a bill, is read later and
 * perhaps in another language.
 */
export const say = (text: keyof typeof WORDS, ...values: (string | number)[]): string => mark(text, values);

/** The name of a vehicle's part or of a problem; what has no name stays as it came. */
export function partName(key: string): string {
  const name = PARTS.get(key);
  return name ? mark(name) : key;
}

/** The app names its language; web pages are asked for by the browser alone. */
function languageOf({ headers }: Request): Language {
  const wanted = [headers.locale, headers['accept-language']].map((text) => text?.slice(0, 2).toUpperCase());
  return wanted.flatMap((name) => LANGUAGES.find((language) => language === name) ?? [])[0] ?? 'EN';
}

const unescapeHtml = (text: string) =>
  text.replace(/&#(\d+);/g, (_, code: string) => String.fromCharCode(Number(code)));

const HTML = {
  read: unescapeHtml,
  /** Browsers would break a line within "e-bike", and between a quotation and the Korean particle that belongs to it. */
  write: (text: string) => escapeHtml(text).replace(/(\p{L}-|’)(?=\p{L})/gu, '$1\u2060'),
};
const JSON_TEXT = {
  read: (text: string): string => JSON.parse(`"${text}"`) as string,
  write: (text: string) => JSON.stringify(text).slice(1, -1),
};

/** The answer with all its texts in the language of the one who asked. */
export function translated(request: Request, answer: Answer): Answer {
  if (typeof answer.body !== 'string' || !answer.body.includes(OPEN)) return answer;
  const language = languageOf(request);
  const form = answer.headers?.['content-type']?.startsWith('application/json') ? JSON_TEXT : HTML;
  let { body } = answer;
  // The innermost first, since a text may be the value of another one.
  for (let before = ''; before !== body;) {
    before = body;
    body = body.replace(/\uE000([^\uE000\uE002]*)\uE002/g, (_, marked: string) => {
      const [text, ...values] = form.read(marked).split(SPLIT);
      const [KO, TH] = TRANSLATED.get(text) ?? [text, text];
      return form.write(Sprintf({ KO, TH, EN: text }[language], ...values));
    });
  }
  return { ...answer, body };
}
