/** The Korean keyboard: each key makes the last syllable grow, or takes its last consonant over into the next one. */
const INITIALS = 'ㄱㄲㄴㄷㄸㄹㅁㅂㅃㅅㅆㅇㅈㅉㅊㅋㅌㅍㅎ';
const VOWELS = 'ㅏㅐㅑㅒㅓㅔㅕㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ';
const FINALS = ' ㄱㄲㄳㄴㄵㄶㄷㄹㄺㄻㄼㄽㄾㄿㅀㅁㅂㅄㅅㅆㅇㅈㅊㅋㅌㅍㅎ';
const FIRST = '가'.charCodeAt(0);

type Syllable = [initial: number, vowel: number, final: number];

/** Anything but a whole syllable has none. */
function partsOf(sign: string): Syllable | undefined {
  const place = sign.charCodeAt(0) - FIRST;
  if (!/^[가-힣]$/.test(sign)) return undefined;
  const final = place % FINALS.length;
  const open = (place - final) / FINALS.length;
  return [Math.floor(open / VOWELS.length), open % VOWELS.length, final];
}

const join = ([initial, vowel, final]: Syllable) =>
  String.fromCharCode(FIRST + (initial * VOWELS.length + vowel) * FINALS.length + final);

/** The keys of a text, in the order in which they are pressed. */
export const keysOf = (text: string): string[] =>
  Array.from(text).flatMap((sign) => {
    const [initial, vowel, final] = partsOf(sign) ?? [];
    if (initial === undefined) return [sign];
    return [INITIALS[initial]!, VOWELS[vowel!]!, ...(final ? [FINALS[final]!] : [])];
  });

/** What a key makes of the sign before it, as long as the keyboard still writes at that. */
export function grown(sign: string, key: string): string {
  const [vowel, final] = [VOWELS.indexOf(key), FINALS.indexOf(key)];
  const parts = partsOf(sign);
  if (vowel >= 0 && INITIALS.includes(sign) && sign) return join([INITIALS.indexOf(sign), vowel, 0]);
  if (vowel >= 0 && parts?.[2]) {
    const next = INITIALS.indexOf(FINALS[parts[2]]!);
    if (next >= 0) return join([parts[0], parts[1], 0]) + join([next, vowel, 0]);
  }
  if (final > 0 && parts?.[2] === 0) return join([parts[0], parts[1], final]);
  return sign + key;
}
