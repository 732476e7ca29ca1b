/*
 * Checks that cutText removes the surplus where it was typed and drops an emoji whole.
 */
import { cutText } from './strings';

// Length counts UTF-16 units: one letter and the toned thumb make 1 + 4 = 5, two letters and a
// flag 2 + 4 = 6.
test.each([
  ['a text with room', '김철', '김철수', '김철수'],
  ['a letter too much at the end', '가나다라마', '가나다라마바', '가나다라마'],
  ['a letter too much in the middle', '가나다라마', '가나바다라마', '가나다라마'],
  ['a pasted text', '', 'kickboard', 'kickb'],
  ['an emoji that has no room', '가나다라', '가나다라🛴', '가나다라'],
  ['a coloured one after it', '가', '가👍🏽나', '가👍🏽'],
  ['a family', '가', '가👩‍👧', '가'],
  ['a flag', '가나', '가나🇰🇷', '가나'],
  ['a heart with its mark', '가나다라', '가나다라❤️', '가나다라'],
])('five characters hold of %s', (_, before, typed, kept) => expect(cutText(typed, 5, before)).toBe(kept));
