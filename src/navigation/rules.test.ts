import { closing, freeNumber, kindOf, opened, popped, returned, without, type Page } from './rules';

const page = (name: string, params = {}): Page => ({ key: `${name}-key`, name, params });
const names = (pages: readonly Page[]) => pages.map(({ name }) => name).join(' ');

const PAGES = ['Main', 'StackViewer1', 'PopupViewer1', 'MessageBox'].map((name) => page(name));

describe('opening', () => {
  test('an open page comes back with the new parameters laid over its own, and what lay above it goes', () => {
    const pages = [page('Main'), page('MapScreen', { a: 1, b: 1 }), page('QRCameraScreen')];
    const next = opened(pages, { ...page('MapScreen', { b: 2 }), key: 'new' });
    expect(next).toEqual([pages[0], { ...pages[1], params: { a: 1, b: 2 } }]);
  });

  test.each(['MessageBox', 'PopupMenu', 'ActionSheet'])('a second %s lies above the first', (name) => {
    const next = opened([page('Main'), page(name)], { ...page(name), key: 'second' });
    expect(names(next)).toBe(`Main ${name} ${name}`);
  });
});

test.each([
  ['MessageBox-key', 'Main StackViewer1 PopupViewer1'],
  ['StackViewer1-key', 'Main PopupViewer1 MessageBox'],
  ['Main-key', 'Main StackViewer1 PopupViewer1'],
  ['a page that has gone', 'Main StackViewer1 PopupViewer1 MessageBox'],
])('going back from %s leaves %s', (key, left) => {
  expect(names(without(PAGES, [closing(PAGES, key)]))).toBe(left);
});

test('the first page stays, however many are closed', () => {
  expect(closing([page('Main')], 'Main-key')).toBeUndefined();
  expect(names(popped(PAGES, 2))).toBe('Main StackViewer1');
  expect(names(popped(PAGES, 9))).toBe('Main');
  expect(names(returned(PAGES, 'StackViewer1-key'))).toBe('Main StackViewer1');
});

test('viewers take the lowest free number and stop at ten', () => {
  const open = [1, 2, 4].map((number) => page(`StackViewer${number}`));
  expect(freeNumber(open, 'StackViewer')).toBe(3);
  expect(freeNumber(open, 'PopupViewer')).toBe(1);
  const full = Array.from({ length: 10 }, (_, index) => page(`PopupViewer${index + 1}`));
  expect(freeNumber(full, 'PopupViewer')).toBeUndefined();
  expect([kindOf('TitlePopupViewer10'), kindOf('PopupViewer1'), kindOf('PopupViewer'), kindOf('Main')]).toEqual([
    'TitlePopupViewer',
    'PopupViewer',
    undefined,
    undefined,
  ]);
});
