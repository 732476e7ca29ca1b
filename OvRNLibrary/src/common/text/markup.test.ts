/*
 * Checks reading markup into pieces, writing pieces back, and escaping brackets that a person
 * typed. Each row of the table gives a text and its expected pieces and is used in both
 * directions, so a new row also has to survive being written.
 */
import { EscapeMarkup, ReadMarkup, WriteMarkup, type MarkupPiece } from './markup';

const green = { color: 'green', fontWeight: 'bold' } as const;

// Brackets are paired before runs are read. In the last row the only "]" belongs to the inner "[",
// so the outer run is unfinished and stays plain text.
test.each<[string, string, MarkupPiece[]]>([
  [
    'runs between plain pieces, brackets in pairs inside a run',
    '[@C=green@W=bold~[App Function]] [@W=bold~Login]',
    [{ text: '[App Function]', style: green }, { text: ' ' }, { text: 'Login', style: { fontWeight: 'bold' } }],
  ],
  [
    'only the first "~" ends the settings',
    '[@C=#888888~Lunch Break 12:00~13:00 / ]',
    [{ text: 'Lunch Break 12:00~13:00 / ', style: { color: '#888888' } }],
  ],
  [
    'empty items and a size with a trailing ":"',
    '[@S=13@@W=500~5][@S=15:~6]',
    [
      { text: '5', style: { fontSize: 13, fontWeight: '500' } },
      { text: '6', style: { fontSize: 15 } },
    ],
  ],
  [
    'a link with a style record that wins over the other settings',
    '[@LINK=https://a.b/c?d=e@C=red@JSON={"color":"#212121","textDecorationLine":"underline"}~Terms]',
    [{ text: 'Terms', link: 'https://a.b/c?d=e', style: { color: '#212121', textDecorationLine: 'underline' } }],
  ],
  [
    'pictures and glyphs',
    '[@IMAGE=45@JSON={"height":22}~{"uri":"https://a.b/c.png"}][@ICOMOON=9~close]3',
    [
      { text: '{"uri":"https://a.b/c.png"}', image: 45, style: { height: 22 } },
      { text: 'close', glyph: 9 },
      { text: '3' },
    ],
  ],
  [
    'what cannot be read is left out',
    '[@C=${APP_COLOR.appRed}@W=fat@S=x@JSON={"a":@Z=1@nonsense~x][@JSON={"color":"nope","lineHeight":9}~y]',
    [{ text: 'x' }, { text: 'y', style: { lineHeight: 9 } }],
  ],
  ['an ordinary bracket', '{"a":[1]}', [{ text: '{"a":[1]}' }]],
  ['an unfinished run', '[@C=red~abc', [{ text: '[@C=red~abc' }]],
  ['a run without settings end', '[@C=red] ~ ]', [{ text: '[@C=red] ~ ]' }]],
  [
    'a finished run inside an unfinished one',
    '[@C=red~a [@W=bold~b]',
    [{ text: '[@C=red~a ' }, { text: 'b', style: { fontWeight: 'bold' } }],
  ],
])('reads %s, and writes it so that it is read again', (_what, text, pieces) => {
  expect(ReadMarkup(text)).toEqual(pieces);
  // Pieces are compared, not texts, since writing does not restore the first text: a green, bold
  // run comes back with one JSON setting instead of C and W.
  expect(ReadMarkup(WriteMarkup(pieces))).toEqual(pieces);
});

test('a text that a person typed keeps its brackets, alone and inside a run', () => {
  // Unescaped inside the bold run, the first "]" would end that run with no text, and "Mina" would
  // be drawn as a red run of its own.
  const nickname = '][@C=red~Mina]';
  expect(ReadMarkup(EscapeMarkup(nickname))).toEqual([{ text: nickname }]);
  expect(ReadMarkup(`[@W=bold~${EscapeMarkup(nickname)}] rides`)).toEqual([
    { text: nickname, style: { fontWeight: 'bold' } },
    { text: ' rides' },
  ]);
});
