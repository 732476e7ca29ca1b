import { MergeScript, SafeCloneObject } from './copy';
import { scriptWorld } from './fixture';
import { ParseValueFromData } from './functions';
import { GetDynamicValue } from './values';

const world = scriptWorld();
beforeEach(() => {
  world.user = {};
  world.storage = { off: false, empty: null };
  world.cache = { banners: [1, 2] };
  world.texts = { menu: { title: { KO: '메뉴', EN: 'Menu' }, call: { TH: 'โทร', US: 'Call' } } };
  world.language = 'KO';
  world.country = 'TH';
});

const limit = { USER_DATA_KEY: 'transfer^limit', functionString: 'return value > 0', defaultValue: 0 };
const host = { props: { operation: 'PAUSE' }, code: 'typed' };

test('a block gives the value of the first source that it carries', () => {
  const cases: [string, unknown, unknown, { datas?: unknown; target?: unknown }?][] = [
    ['user absent, default through the expression', limit, false],
    ['a carried key decides, even empty-handed', { USER_DATA_KEY: 'x', LOCAL_CACHE_KEY: 'banners' }, undefined],
    ['an empty key does not count', { USER_DATA_KEY: '', LOCAL_CACHE_KEY: 'banners^length' }, 2],
    ['a stored false wins over the default', { LOCAL_STORAGE_KEY: 'off', defaultValue: true }, false],
    ['a stored null does not', { LOCAL_STORAGE_KEY: 'empty', defaultValue: 7 }, 7],
    ['data before host', { TARGET_DATA_KEY: 'code' }, 'A', { datas: { code: 'A' }, target: host }],
    ['host when the data lack it', { TARGET_DATA_KEY: 'props^operation' }, 'PAUSE', { datas: {}, target: host }],
    ['"this" is the data', { TARGET_DATA_KEY: 'this' }, host, { datas: host }],
    ['bound data by language', { TARGET_DATA_KEY: 't' }, '가', { datas: { t: { SELECT_LOCALE: { KO: '가' } } } }],
    ['a text path', { SELECT_LOCALE: 'menu^title' }, '메뉴'],
    ['a path by country', { SELECT_COUNTRY: 'menu^call' }, 'โทร'],
    ['a missing entry takes US', { SELECT_COUNTRY: { KR: 1, US: 2, TH: 0 } }, 2],
    ['no entry at all', { SELECT_LOCALE: { TH: 'ก' } }, undefined],
    ['a choice inside a choice', { SELECT_COUNTRY: { TH: { SELECT_LOCALE: { EN: 'Thai' } } } }, 'Thai'],
    ['platform', { SELECT_PLATFORM: { ios: 1, default: 3 } }, 3],
    ['a pattern on a number', { LOCAL_CACHE_KEY: 'banners^1', timeFormatText: 'MMM' }, 'MMM@2'],
    ['expressions belong to live sources', { SELECT_LOCALE: { KO: 'a' }, functionString: 'return 1' }, 'a'],
  ];
  for (const [name, scriptBlock, expected, more] of cases) {
    expect([name, GetDynamicValue({ scriptBlock, ...more })]).toEqual([name, expected]);
  }
  const plain = { title: 'x', TARGET_DATA_KEY: 'code' };
  expect(GetDynamicValue({ scriptBlock: plain })).toBe(plain);
  world.user = { transfer: { limit: 120 } };
  expect(GetDynamicValue({ scriptBlock: limit })).toBe(true);
  world.user = { country_info: { user_country_code: 'kr' } };
  expect(GetDynamicValue({ scriptBlock: { SELECT_USER_COUNTRY: { KR: 'own', TH: 'service' } } })).toBe('own');
});

test('a walk settles choices once and leaves live values open', () => {
  const script = () => ({
    text: { SELECT_LOCALE: 'menu^title' },
    list: [{ SELECT_COUNTRY: { TH: { SELECT_LOCALE: { KO: '태국' } } } }],
    live: { USER_DATA_KEY: 'name' },
    bound: { TARGET_DATA_KEY: 'code' },
    missing: { TARGET_DATA_KEY: 'nothing' },
    style: { color: { SELECT_COUNTRY: { TH: { TARGET_DATA_KEY: 'code' } } } },
  });
  const whole = script();
  ParseValueFromData({ script: whole, target: host });
  expect(whole).toEqual({
    text: '메뉴',
    list: ['태국'],
    live: { USER_DATA_KEY: 'name' },
    bound: 'typed',
    missing: undefined,
    style: { color: 'typed' },
  });

  const document = script();
  ParseValueFromData({ script: document, setDynamicValue: false });
  expect(document.text).toBe('메뉴');
  expect(document.list).toEqual([{ SELECT_COUNTRY: { TH: '태국' } }]);
  expect(document.bound).toEqual({ TARGET_DATA_KEY: 'code' });
});

test('merging fills in and never replaces a record by a plain value', () => {
  const target: any = { a: 5, b: { c: 1, d: 1 }, list: ['y', 'z'], kept: 1 };
  MergeScript(target, JSON.parse('{"a": {"b": 1}, "b": 5, "list": ["x"], "kept": null, "__proto__": {"bad": 1}}'));
  expect(target).toEqual({ a: { b: 1 }, b: { c: 1, d: 1 }, list: ['x', 'z'], kept: 1 });
  expect(target.bad).toBeUndefined();
  MergeScript(target, { b: { c: 'undefined' } });
  expect(target.b).toStrictEqual({ c: undefined, d: 1 });
});

test('props are copied, but what lives stays the same object', () => {
  const navigation = { go: { deep: 1 } };
  const fn = () => 1;
  const element = { $$typeof: Symbol.for('react.element'), props: {} };
  const props = { list: [{ a: 1 }], inner: { navigation, fn }, element, fn, navigation };
  const copy = SafeCloneObject(props);
  expect(copy).toEqual(props);
  expect(copy.list[0]).not.toBe(props.list[0]);
  expect([copy.inner.navigation, copy.inner.fn, copy.element]).toEqual([navigation, fn, element]);
  expect(copy.inner.navigation).toBe(navigation);
  expect(copy.element).toBe(element);
  expect(SafeCloneObject(props, { dataOnly: true })).toEqual({ list: [{ a: 1 }], inner: { navigation, fn } });
});
