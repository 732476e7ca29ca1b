import { maskBoxes, type MaskOptions } from './maskBoxes';

/** The characters, placeholders in brackets, and a "|" before the cursor's box. */
const drawn = (options: MaskOptions) =>
  maskBoxes(options)
    .map(({ char, isPlaceholder, isCursor }) => (isCursor ? '|' : '') + (isPlaceholder ? `(${char})` : char))
    .join('');

test.each<[MaskOptions, string]>([
  [{ mask: 'XXXX', text: '', placeholder: '    ' }, '|( )( )( )( )'],
  [{ mask: 'XXXX', text: '12' }, '12|'],
  [{ mask: 'XXXX', text: '1234', placeholder: '    ' }, '1234'],
  [{ mask: 'XX / XX', text: '123', placeholder: 'MMYY' }, '12 / 3|(Y)'],
  [{ mask: 'XX / XX', text: '1', placeholder: 'MMYY' }, '1|(M)( )(/)( )(Y)(Y)'],
  [{ mask: 'XXX', text: '5', placeholder: '000', reverse: true }, '(0)(0)|5'],
  [{ mask: 'XXX', text: '45', placeholder: '000', reverse: true }, '(0)4|5'],
  [{ mask: 'XX:XX', text: '123', placeholder: '0000', reverse: true }, '(0)1:2|3'],
])('%j', (options, boxes) => {
  expect(drawn(options)).toBe(boxes);
});

test('a press on a box leads to its slot, on a literal to the next one', () => {
  const slots = (reverse: boolean) => maskBoxes({ mask: 'XX-XX', text: '', reverse }).map(({ slot }) => slot);
  expect(slots(false)).toEqual([0, 1, 2, 2, 3]);
  expect(slots(true)).toEqual([3, 2, 2, 1, 0]);
});
