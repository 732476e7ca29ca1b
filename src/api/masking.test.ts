/*
 * Pins down what the log gets to see of headers, params and answers. One table of records runs
 * through both `masked`, which gives a value, and `maskedJson`, which gives text, so the two can't
 * drift apart. The remaining tests cover the length limit, masking a second time and the query of
 * an address.
 */
import { LONGEST_MESSAGE } from '../foundation/appLog';
import { masked, maskedAddress, maskedJson, type Source } from './masking';

/**
 * Source, input, expected. The source matters: `code` and `name` are hidden in params but stay
 * readable in an answer.
 */
const rows: [Source, unknown, unknown][] = [
  [
    'headers',
    { userid: 17, uuid: 'phone', Sign: 'abc', locale: 'ko' },
    { userid: '****', uuid: '****', Sign: '****', locale: 'ko' },
  ],
  ['params', { card_number: '4111111111111234', CVC: '123' }, { card_number: '****1234', CVC: '****' }],
  [
    'params',
    { code: 'KIVO20', email_certify_code: '1234', mobile: '010' },
    { code: '****', email_certify_code: '****', mobile: '010' },
  ],
  ['params', { email: 'rider@mail.example' }, { email: '****' }],
  [
    'params',
    { name: 'Kim Mina', gender: '2', license_no: '12-345678-90', licenseNo3: '345678', license_class: '1' },
    { name: '****', gender: '****', license_no: '****', licenseNo3: '****', license_class: '1' },
  ],
  [
    'answer',
    { real_name: 'Kim Mina', card_holder_name: 'MINA KIM', license_allow: 1, region: { name: 'Gangnam' } },
    { real_name: '****', card_holder_name: '****', license_allow: 1, region: { name: 'Gangnam' } },
  ],
  ['answer', { contact_info: 'rider@mail.example' }, { contact_info: '****' }],
  ['answer', { developer_message: { code: 'U-0006' } }, { developer_message: { code: 'U-0006' } }],
  [
    'answer',
    { list: [{ sdkToken: 'x', birthday: '19900101', front_two_digit_password: '12' }, { otp: null }] },
    { list: [{ sdkToken: '****', birthday: '****', front_two_digit_password: '****' }, { otp: null }] },
  ],
  [
    'answer',
    { common_url: 'https://pay.example/1f', android_url: 'intent://1f', title: 'Pay' },
    { common_url: '****', android_url: '****', title: 'Pay' },
  ],
];

test.each(rows)('%s %j', (source, value, expected) => {
  const before = JSON.stringify(value);
  expect(masked(value, source)).toEqual(expected);
  expect(maskedJson(value, source)).toBe(JSON.stringify(expected));
  // Callers go on using the record they log, so masking must leave it untouched.
  expect(JSON.stringify(value)).toBe(before);
});

test('a large answer is written as far as the log keeps it', () => {
  // Covers where JSON is particular: a date goes through `toJSON`, an undefined property is
  // dropped, and an undefined list entry becomes null.
  const vehicle = { token: 'x', at: new Date(0), gone: undefined, name: 'Kivo "S"', zones: [undefined, [], {}] };
  const answer = { list: Array.from({ length: 50_000 }, () => vehicle) };
  const text = maskedJson(answer, 'answer');
  // Room is checked before each entry, so the last one may overshoot; the tenth on top allows for
  // that.
  expect(text.length).toBeLessThan(LONGEST_MESSAGE * 1.1);
  // Beyond the limit the cut text may differ, as outer levels still close their brackets.
  expect(JSON.stringify(masked(answer, 'answer')).startsWith(text.slice(0, LONGEST_MESSAGE))).toBe(true);
});

test('a card number that is masked twice keeps its last digits', () => {
  const once = masked({ card_number: '4111111111111234', cvc: '123' }, 'params');
  // `****1234` has 8 characters, too few for `lastFour`, so without the check for masked text the
  // digits would be lost.
  expect(masked(once, 'answer')).toEqual({ card_number: '****1234', cvc: '****' });
});

test('the query of an address is masked like params', () => {
  // `c%6Fde` decodes to `code` for the rule, yet is written back as it came.
  expect(maskedAddress('https://a.example/x?OTP=1&page=2&c%6Fde=3')).toBe(
    'https://a.example/x?OTP=****&page=2&c%6Fde=****',
  );
});
