/*
 * Checks the payment rules that need no screen: how the reducer changes the lists, what a debt
 * adds up to, what a typed nickname becomes and where a vendor's link opens. The functions are
 * called directly with small inputs, and nothing is rendered.
 */
import { amountToPay } from './debt/payDebt';
import { openingOf } from './link';
import { pendingNickname } from './nickname';
import { NO_METHODS, reducer } from './store';

/**
 * A record in the form the service sends, with created_at in seconds.
 */
const dto = (id: number, isPrimary = false) => ({
  id,
  title: `Card ${id}`,
  description: '',
  vendor_code: 'card',
  vendor_image_url: '',
  is_primary: isPrimary,
  badge: null,
  created_at: 1_700_000_000,
});

test('the lists change by actions, and records that are none are left out', () => {
  // The cast lets a null into the list, which the type would forbid.
  const answer = { user_payment_methods: [dto(1, true), null, dto(2)] as ReturnType<typeof dto>[] };
  const lists = reducer(NO_METHODS, { type: 'REFETCH', payload: answer });
  expect(lists.userPaymentMethods.map(({ id }) => id)).toEqual([1, 2]);
  expect(lists.registrablePaymentMethods).toEqual([]);
  // Seconds become milliseconds: 1,700,000,000 times 1000.
  expect(lists.userPaymentMethods[0].createdAt).toEqual(new Date(1_700_000_000_000));

  // Both calls start from the same lists, which shows that the reducer leaves its input alone. Id
  // 2 takes the mark over from id 1; id 9 is not in the list, so the mark stays where it was.
  const primaries = (id: number) =>
    reducer(lists, { type: 'SET_TO_PRIMARY_METHOD', payload: { id } }).userPaymentMethods.map((one) => one.isPrimary);
  expect([primaries(2), primaries(9)]).toEqual([
    [false, true],
    [true, false],
  ]);
  const renamed = reducer(lists, { type: 'MODIFY_NICK_NAME', payload: { id: 2, title: 'Mine' } });
  expect(renamed.userPaymentMethods[1].title).toBe('Mine');
  expect(reducer(renamed, { type: 'DELETE', payload: { id: 1 } }).userPaymentMethods).toEqual([
    renamed.userPaymentMethods[1],
  ]);
});

test('a debt in dollars is charged to the cent', () => {
  const owed = (fare?: number, returnFee?: number) =>
    amountToPay({ pay_amount: { value: fare }, return_cost: { value: returnFee } });
  // toEqual compares numbers exactly, so 0.56 + 5 has to come out as 5.56 without a stray binary
  // fraction. A missing fare or fee counts as 0.
  expect([owed(0.56, 5), owed(1200, 2000), owed(1.44), owed()]).toEqual([5.56, 3200, 1.44, 0]);
});

test('a nickname that was typed and deleted again renames nothing', () => {
  const pending = ['a', 'abc', '', '   ', 'Card 1234', 'My blue card'].map((text) =>
    pendingNickname(text, 'Card 1234'),
  );
  // Blank texts and the unchanged title give ''. "My blue card" is cut after 9 characters, spaces
  // included, to "My blue c".
  expect(pending).toEqual(['a', 'abc', '', '', '', 'My blue c']);
});

// The last column is the expected way; undefined there means that openingOf gives no opening at
// all.
test.each([
  ['a page of the vendor shows inside the app', 'android', 'https://kakao.example/a', 'kakaotalk://b', 'page'],
  ['an Android address goes to the launcher', 'android', 'https://toss.example', 'intent://toss#Intent;end', 'intent'],
  ['another one to its app', 'android', 'https://toss.example', 'supertoss://pay', 'app'],
  ['iOS knows no intents', 'ios', 'intent://toss', undefined, 'app'],
  ['a script is never a page', 'ios', 'javascript:kakao', undefined, 'app'],
  ['a failed link opens nothing', 'android', 'https://toss.example', undefined, undefined],
] as const)('%s', (_, platform, common_url, android_url, way) => {
  expect(openingOf({ common_url, android_url }, platform)?.way).toBe(way);
});
