/*
 * Checks what is left of words from outside once the filters for messages, titles and inserted
 * values have cut them down. Where looks or links matter, the result goes back through ReadMarkup
 * and is compared as pieces. The sender picks the rules: 'link' is held to own pages and short
 * inserts, 'push' may lead to partners and insert more.
 */
import { EscapeMarkup, ReadMarkup } from '../../../OvRNLibrary/src/common/text/markup';
import { Sprintf } from '../../foundation/values';
import { outsideInsert, outsideMessage, outsideTitle } from './outsideWords';
import type { Sender } from './sender';

jest.mock('../../foundation/settings', () => ({
  ...jest.requireActual('../../foundation/settings'),
  PAGE_HOSTS: ['https://web.example'],
}));

const picture = '{"uri":"https://a.example/b.png"}';

// Sizes are cut to the room of a message, not refused: letters of 900 come out at 32 and a picture
// of 9000 at 60, while a width of 45 stays.
test.each<[string, string, object[]]>([
  [
    'colours and weights',
    '[@C=red@W=bold~A] b',
    [{ text: 'A', style: { color: 'red', fontWeight: 'bold' } }, { text: ' b' }],
  ],
  [
    'usual sizes',
    '[@S=16~A][@S=900~B]',
    [
      { text: 'A', style: { fontSize: 16 } },
      { text: 'B', style: { fontSize: 32 } },
    ],
  ],
  ['an own page', '[@LINK=https://web.example/a~A]', [{ text: 'A', link: 'https://web.example/a' }]],
  ['no other page and no call', '[@LINK=https://pay.example/~Kivo][@LINK=tel:0600~1]', [{ text: 'Kivo1' }]],
  [
    'a picture that lies on the line',
    `[@IMAGE=9000@JSON={"width":45,"height":9000,"resizeMode":"contain","top":0}~${picture}]`,
    [{ text: picture, image: 60, style: { width: 45, height: 60, resizeMode: 'contain' } }],
  ],
  [
    'none of the app by its number',
    '[@IMAGE=20~99999]A[@ICOMOON=900~close]',
    [{ text: 'A' }, { text: 'close', glyph: 60 }],
  ],
  [
    'no style that moves them or cannot be drawn',
    '[@JSON={"position":"fixed","width":9000,"filter":5,"color":"red","textAlign":"\\u0040IMAGE=9"}~A]',
    [{ text: 'A', style: { color: 'red', width: 60 } }],
  ],
  ['markup within markup as it stands', '[@C=red~[@S=900~A]]', [{ text: '[@S=900~A]', style: { color: 'red' } }]],
  ['brackets that only look like others', EscapeMarkup('[@S=900~A]'), [{ text: '[@S=900~A]' }]],
  [
    'brackets that would begin a run once what stood between them is gone',
    '[[@IMAGE=9~1]@LINK=https://pay.example/~A][[@C=~]@S=900~B]',
    [{ text: '[@LINK=https://pay.example/~A][@S=900~B]' }],
  ],
  ['an unfinished run', 'A [@S=900~B', [{ text: 'A [@S=900~B' }]],
  ['letters that stay on their line', `e${'\u0301'.repeat(50)}\u202Eabc`, [{ text: `e${'\u0301'.repeat(4)}abc` }]],
])('words from outside keep %s', (_what, words, pieces) => {
  expect(ReadMarkup(outsideMessage(words, 'link')!)).toEqual(pieces);
});

test('they take up no more than a few lines, however they are written', () => {
  const lines = (words?: string) => words?.split('\n').length;
  // More than two breaks in a row fold into two, so 40 of them before A leave three lines. In the
  // second text each unusual break becomes a plain one, and the 80 are cut at 20 lines.
  expect([
    lines(outsideMessage('\n'.repeat(40) + 'A', 'push')),
    lines(outsideMessage('A\r\u2028'.repeat(40), 'push')),
  ]).toEqual([3, 20]);
  expect(lines(outsideMessage('[@C=red~A\nB]\n'.repeat(40), 'push'))).toBe(20);
  expect(outsideMessage('A'.repeat(5000), 'push')).toHaveLength(1000);
  // Only letters that show are counted: the run takes 99 of 100, B the last, and C is lost.
  expect(outsideTitle(`[@C=#00A843~${'A'.repeat(99)}]BC`, 'push')).toMatch(/A\]B$/);
  // A picture costs ten letters, so 1000 letters pay for 100 of them.
  expect(ReadMarkup(outsideMessage(`[@IMAGE=20~${picture}]`.repeat(5000), 'push')!)).toHaveLength(100);
});

test('a value stands plainly in our sentence, which keeps its end', () => {
  const sentence = (value: unknown, sender: Sender = 'link') =>
    Sprintf('[@C=red~%s] minutes', outsideInsert(value, sender));
  expect(sentence(15)).toBe('[@C=red~15] minutes');
  // White space shrinks before the cut at 20 letters and brackets are escaped after it, so the
  // value can neither close the red run nor begin another.
  expect(ReadMarkup(sentence('1]\n\n[@S=900~You have won! Press the right one'))).toEqual([
    { text: '1] [@S=900~You have ', style: { color: 'red' } },
    { text: ' minutes' },
  ]);
  // 23 letters: beyond a stranger's 20, within the operator's 100.
  const prize = '따뜻한 카페 아메리카노 [Tall] 두 잔';
  expect(ReadMarkup(sentence(prize, 'push'))[0].text).toBe(prize);
});

test('the words of the operator lead to partners as well', () => {
  const words = '[@LINK=https://partner.example/~Coupon]';
  expect(ReadMarkup(outsideMessage(words, 'push')!)).toEqual([{ text: 'Coupon', link: 'https://partner.example/' }]);
});
