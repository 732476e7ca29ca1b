/**
 * Whoever sends a link, a code, a push message or a message of a page also writes what the rider reads there. Words from
 * outside stay words: in colours and usual sizes. What else the markup can do would cover the page below, push its buttons off
 * the screen, or be more than a phone can draw. A stranger's lead to own pages only, or his would show under our name.
 */
import { EscapeMarkup, ReadMarkup, WriteMarkup, type MarkupPiece } from '../../../OvRNLibrary/src/common/text/markup';
import { isAllowedPage } from '../../foundation/pageAddress';
import { asRecord, isPlainRecord, isValidNumber, isValidString, isValidUrl } from '../../foundation/values';
import { isStranger, rightsOf, type Sender } from './sender';

/** The most that a text may take up, and the sizes of its largest letters and pictures. */
type Room = { letters: number; lines: number; letterSize: number; pictureSize: number };

const MESSAGE: Room = { letters: 1000, lines: 20, letterSize: 32, pictureSize: 60 };
/** A message at the upper edge, whose lines stand close. */
const NOTE: Room = { ...MESSAGE, letterSize: 16 };
const TITLE: Room = { letters: 100, lines: 2, letterSize: 20, pictureSize: 24 };
const BUTTON: Room = { letters: 40, lines: 1, letterSize: 16, pictureSize: 20 };
/** A picture takes the room of so many letters. */
const PICTURE = 10;
/** How many letters of a stranger, and of the operator, stand inside a sentence of ours. */
const INSERTED = 20;
const INSERTED_OF_OPERATOR = 100;

/** In ms. What comes later the rider takes for ours. */
const LONGEST_DELAY = 3000;
/** In ms. Nobody reads faster, and a phone would draw without a pause. */
const SHORTEST_BANNER = 1000;

/** Without what breaks lines in ways of its own, turns the words after it around or piles up over other lines. */
const tidy = (text: string) =>
  text
    .replace(/\r\n?|[\v\f\u0085\u2028\u2029]/g, '\n')
    .replace(/\n{3,}/g, '\n\n')
    .replace(/[\u202A-\u202E\u2066-\u2069]/g, '')
    .replace(/(\p{M}{4})\p{M}+/gu, '$1');

const COLOUR = /^[\w#(),.% -]+$/;
const LOOKS: Record<string, RegExp> = {
  color: COLOUR,
  backgroundColor: COLOUR,
  fontWeight: /^(?:normal|bold|[1-9]00)$/,
  textAlign: /^(?:left|right|center|justify)$/,
  textDecorationLine: /^(?:underline|line-through)$/,
  resizeMode: /^(?:contain|cover)$/,
};
const SIZES: Record<string, 'letterSize' | 'pictureSize'> = {
  fontSize: 'letterSize',
  width: 'pictureSize',
  height: 'pictureSize',
};

function plainLook(key: string, value: unknown, room: Room): unknown {
  if (Object.hasOwn(SIZES, key) && isValidNumber(value) && value > 0) return Math.min(value, room[SIZES[key]]);
  return Object.hasOwn(LOOKS, key) && isValidString(value) && LOOKS[key].test(value) ? value : undefined;
}

/** What a style says about nothing but the looks of words. */
export function outsideLooks(style: unknown, room = TITLE): object | undefined {
  if (!isPlainRecord(style)) return undefined;
  const looks = Object.entries(style)
    .map(([key, value]) => [key, plainLook(key, value, room)] as const)
    .filter(([, value]) => value !== undefined);
  return looks.length > 0 ? Object.fromEntries(looks) : undefined;
}

const wordsIn = (room: Room) => (words: unknown, sender: Sender) => {
  if (!isValidString(words)) return undefined;
  let { letters, lines } = room;
  const tame = ({ text, style, link, image, glyph }: MarkupPiece): MarkupPiece[] => {
    if (letters <= 0 || lines <= 0) return [];
    const looks = { style: outsideLooks(style, room) };
    if (image || glyph) {
      letters -= PICTURE;
      // One of the app's own has a number or a path instead, and a wrong one takes the page off the screen.
      if (image && !isValidUrl(asRecord(text)?.uri)) return [];
      const [size, kind] = image ? [image, 'image'] : [glyph!, 'glyph'];
      return [{ text, ...looks, [kind]: Math.min(size, room.pictureSize) }];
    }
    const rows = text.slice(0, letters).split('\n');
    const shown = rows.slice(0, lines).join('\n');
    letters -= shown.length;
    lines -= rows.length - 1;
    const leads = isStranger(sender) ? isAllowedPage(link) : link !== undefined;
    return [{ text: shown, ...looks, ...(leads && { link }) }];
  };
  return WriteMarkup(ReadMarkup(tidy(words)).flatMap(tame));
};

export const outsideMessage = wordsIn(MESSAGE);
export const outsideNote = wordsIn(NOTE);
export const outsideTitle = wordsIn(TITLE);
export const outsideButton = wordsIn(BUTTON);

/** A value for a sentence of ours, which keeps its own looks and its end. */
export function outsideInsert(value: unknown, sender: Sender): unknown {
  if (!isValidString(value)) return value;
  const letters = Array.from(tidy(value).replace(/\s+/g, ' '));
  return EscapeMarkup(letters.slice(0, isStranger(sender) ? INSERTED : INSERTED_OF_OPERATOR).join(''));
}

/** How long a message stays. It may come as a text. */
export function outsideStay(time: unknown, sender: Sender): number | undefined {
  const ms = isValidString(time) ? Number.parseInt(time, 10) : time;
  return isValidNumber(ms) ? Math.min(ms, rightsOf(sender).longestMessage) : undefined;
}

/** How long a command waits for the one before it. */
export const outsideDelay = (time: unknown): number | undefined =>
  isValidNumber(time) ? Math.min(time, LONGEST_DELAY) : undefined;

export const outsideBannerStay = (time: unknown): number | undefined =>
  isValidNumber(time) && time > 0 ? Math.max(time, SHORTEST_BANNER) : undefined;
