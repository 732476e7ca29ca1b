/*
 * Pins down the exact results of the value helpers, the cipher, the list walk and the merging of
 * extensions, mostly as pairs of input and expected output. The tests share no state: each builds
 * its own data, so they can run in any order. Refused input counts as much as accepted input here,
 * since many cases hold text or keys that come from elsewhere. The last two tests check order
 * instead, by having callbacks write to an array that is compared afterwards.
 */
import { decipherText, encipherText } from './cipher';
import { ClassExtention, ExcuteTargetFunction, ExcuteWithCleanUps, ExtentClass } from './extension';
import { AsyncForEach } from './lists/lists';
import {
  CloneObject,
  CloneScript,
  GetCurrencyFormat,
  getValidObject,
  getValueAtKeyPath,
  isValidEmail,
  isValidLocation,
  isValidUrl,
  isValiSnsdUrl,
  MergeObject,
  parseJson,
  ReplaceAll,
  ShallowEqual,
  Sprintf,
} from './values';

test('formats fill what they know and leave the rest of a server text alone', () => {
  // `%d` cuts off, so 3.9 gives 3, while `%.1f` rounds 1.25 to 1.3. A percent sign that starts no
  // known format stays as it is, and a missing or unusable argument leaves an empty text.
  const cases: [string, unknown[], string][] = [
    ['%s, %d km, %02d:%02d', ['A', 3.9, 5, 12], 'A, 3 km, 05:12'],
    ['%.1f %% of %2$s', [1.25, 'all'], '1.3 % of all'],
    ['%2$s before %1$s', ['b', 'a'], 'a before b'],
    ['100% sure, 5 % off: %s', ['yes'], '100% sure, 5 % off: yes'],
    ['%s and %s', ['one'], 'one and '],
    ['%d', ['abc'], ''],
  ];
  for (const [format, args, text] of cases) expect(Sprintf(format, ...args)).toBe(text);
  // In a plain `String.replace`, `$&` in the replacement would insert the match; here it has to
  // arrive literally.
  expect(ReplaceAll('a$x b$x', '$x', '$&!')).toBe('a$&! b$&!');
});

test('paths walk data and instances, but never the prototype', () => {
  const data = { a: { b: ['x', 'y'] }, zero: 0 };
  expect(getValueAtKeyPath(data, 'a^b^1')).toBe('y');
  expect(getValueAtKeyPath(data, 'a^b^length')).toBe(2);
  expect(getValidObject(data, 'zero')).toBe(0);
  expect(getValueAtKeyPath(data, 'a^c^d')).toBeUndefined();
  class Handle {
    /**
     * The getter sits on the class prototype and not on the instance, so a lookup limited to own
     * keys would miss it. Names inherited from `Object.prototype` must still give undefined.
     */
    get state() {
      return { index: 2 };
    }
  }
  expect(getValidObject(new Handle(), 'state', 'index')).toBe(2);
  for (const path of ['__proto__', 'constructor', 'a^toString']) expect(getValueAtKeyPath(data, path)).toBeUndefined();
});

test('a key "__proto__" of foreign data is neither followed nor copied', () => {
  // `JSON.parse` makes `__proto__` an ordinary own key. A copy by simple assignment would set the
  // prototype instead, and `admin` would then read as true.
  const hostile = JSON.parse('{"__proto__": {"admin": true}, "a": {"__proto__": {"admin": true}}}');
  // The key is spelled with an escape and becomes `__proto__` only once parsed, so searching the
  // raw text for the name would not find it.
  const escaped = parseJson('{"\\u005f_proto__": {"admin": true}, "b": 1}');
  for (const copy of [CloneObject(hostile), MergeObject({}, hostile), escaped]) {
    expect(copy.admin).toBeUndefined();
    expect(Object.keys(copy)).not.toContain('__proto__');
  }
  expect(CloneObject(hostile).a.admin).toBeUndefined();
});

test('copies are deep for data and share everything else', () => {
  const date = new Date();
  const fn = () => 1;
  const source = { list: [{ x: 1 }], date, fn, none: 'undefined' };
  const copy = CloneScript(source);
  copy.list[0].x = 2;
  expect(source.list[0].x).toBe(1);
  expect([copy.date, copy.fn]).toEqual([date, fn]);
  // `CloneScript` turns the text 'undefined' into the value and keeps the key; `CloneObject`
  // leaves the text alone.
  expect(copy).toHaveProperty('none', undefined);
  expect(CloneObject(source).none).toBe('undefined');
  // Both objects have two keys, and `b` reads as undefined in both, so comparing key counts and
  // values alone would call them equal.
  expect(ShallowEqual({ a: 1, b: undefined }, { a: 1, c: undefined })).toBe(false);
  expect(ShallowEqual([1, 2], [1, 2])).toBe(true);
});

test('web and mail addresses', () => {
  const right = ['https://a.co', 'http://localhost:4010/x?y=1', 'https://한국.kr/쇼핑', 'HTTPS://A.CO#top'];
  const wrong = ['a.co', 'https://', 'ftp://a.co', 'https://a', 'https://a.co/x y', 'https://me@a.co', 'javascript:1'];
  expect(right.filter(isValidUrl)).toEqual(right);
  expect(wrong.filter(isValidUrl)).toEqual([]);
  expect(['a.b+c@d.co.kr', 'x@y.io'].every(isValidEmail)).toBe(true);
  expect(['a@b', 'a b@c.de', 'a..b@c.de', '@c.de', 'a@c.de,x@y.z', 'a@.de'].filter(isValidEmail)).toEqual([]);
  // Looser than `isValidUrl`: the scheme may be absent and other words may follow the address.
  const links = ['a-b.co', 'https://1.2.3.4/x', 'http://localhost:4010/shop', 'a.co and more'];
  expect(links.filter(isValiSnsdUrl)).toEqual(links);
  expect(['icon_name', 'A.CO', 'a-.co', 'ftp://a.co', 'localhost', ''].filter(isValiSnsdUrl)).toEqual([]);
});

test('amounts and positions', () => {
  // Halves round away from zero: -1234.5 gives -1,235, where `Math.round` would give -1234. An
  // amount that rounds to nothing shows no minus sign.
  const amounts: [unknown, string][] = [
    [1234567.5, '1,234,568'],
    [-1234.5, '-1,235'],
    ['1000.4 won', '1,000'],
    ['won', '0'],
    [-0.2, '0'],
    [undefined, '0'],
  ];
  for (const [amount, text] of amounts) expect(GetCurrencyFormat(amount)).toBe(text);
  expect(isValidLocation({ latitude: 37, longitude: 127 })).toBe(true);
  for (const latitude of ['37', NaN, 91]) expect(isValidLocation({ latitude, longitude: 127 })).toBe(false);
});

test('enciphered texts open only with their key and vector', () => {
  // 32 bytes encode to base64 with one `=` at the end; without it the key must still be accepted.
  const key = Buffer.from('0123456789abcdef0123456789abcdef').toString('base64').replace('=', '');
  const iv = Buffer.from('0123456789abcdef').toString('base64');
  for (const size of ['128', '256'] as const) {
    const secret = encipherText('AA:BB 한글', { key, iv, size });
    expect(decipherText(secret, { key, iv, size })).toBe('AA:BB 한글');
    expect(() => decipherText(secret, { key, iv, size: size === '128' ? '256' : '128' })).toThrow();
  }
});

test('the steps of a list wait for each other', async () => {
  const seen: number[] = [];
  const list = [3, 1];
  await AsyncForEach(list, async (item) => {
    // Grows the list during the first step only. The added 2 must be visited too, so the length
    // cannot be fixed at the start.
    if (list.length < 3) list.push(2);
    await Promise.resolve();
    seen.push(item);
  });
  expect(seen).toEqual([3, 1, 2]);
});

test('a host that merges two extensions runs its own function first, with its own this', () => {
  const calls: string[] = [];
  class First extends ClassExtention {
    override state = { key: 1, first: true };
    f = (x: string) => {
      calls.push(`first ${x}`);
      return () => calls.push('first gone');
    };
  }
  class Second extends ClassExtention {
    override state = { key: 2 };
    f = (x: string) => {
      calls.push(`second ${x}`);
    };
    only = () => this.getState('key');
  }
  class Host {
    name = 'host';
    state?: object;
    f(x: string) {
      calls.push(`${this.name} ${x}`);
      return () => calls.push('host gone');
    }
  }
  const host = new Host();
  ExtentClass(host, First);
  ExtentClass(host, Second);
  // The host's and First's functions both return a clean-up, yet the merged call hands back
  // neither.
  expect(ExcuteTargetFunction(host, 'f', 'x')).toBeUndefined();
  expect(calls).toEqual(['host x', 'first x', 'second x']);
  // Second's `key` replaces First's, while `first` survives because states are merged and not
  // swapped.
  expect(host.state).toEqual({ key: 2, first: true });
  expect(ExcuteTargetFunction(host, 'only')).toBe(2);
  expect(ExcuteTargetFunction(host, 'state')).toBeUndefined();

  calls.length = 0;
  // All three functions run before the first clean-up does; Second returns none and is passed
  // over.
  for (const cleanUp of ExcuteWithCleanUps(host, 'f', 'y')) cleanUp();
  expect(calls).toEqual(['host y', 'first y', 'second y', 'host gone', 'first gone']);
});
