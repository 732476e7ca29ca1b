/*
 * Checks how menu rows are found by key and what opening one passes on. Each test publishes a
 * small document and then asks the model, with language and texts taken from a shared script
 * world. Visibility follows the current state at each call, while texts stay as they were first
 * resolved until the menu is reset.
 */
import { SetAppFunction } from '../../foundation/appFunctions';
import { SetLocalStorageValue } from '../../foundation/stored/records';
import { SetScriptDocument } from '../../foundation/scriptDocument';
import { SetRootNavigation } from '../../navigation/registry';
import { scriptWorld } from '../../script/engine/fixture';
import { FindMenuItem, GetAppMenu, IsForRiders, OnMenuSelected, ResetAppMenu } from './model';

const world = scriptWorld();

/**
 * The model keeps its resolved menu, so without the reset the rows of the previous document would
 * still be found.
 */
function publish(menu?: object) {
  SetScriptDocument({ APP_MENU: menu });
  ResetAppMenu();
}

const TESTERS = { type: 'TestServerUser' };
const HIDDEN = { type: 'hidden' };

test('a key opens the first row that has it, or nothing while that row is hidden', async () => {
  publish({
    menuScript: [
      { title: 'parent', menus: [{ menuKey: 'both', title: 'nested' }] },
      { menuKey: 'both', title: 'own' },
      'EMPTY_HOLDER',
      { menuKey: 'gone', title: 'hidden', visibility: HIDDEN },
    ],
    allSubMenus: {
      first: [
        'EMPTY_HOLDER',
        { visibility: HIDDEN, menus: [{ menuKey: 'listedNowhere', title: 'of a hidden page' }, { menuKey: 'both' }] },
      ],
      second: [
        { visibility: TESTERS, menus: [{ menuKey: 'tool', title: 'tool' }] },
        { menus: [{ menuKey: 'gone', title: 'later' }, { menuKey: 'tool' }] },
        { visibility: { type: 'LoggedInUser' }, menus: [{ menuKey: 'report' }] },
      ],
    },
  });
  // Keeps the two kinds of nothing apart: null for a hidden row, undefined for a key that is
  // unknown or no valid string.
  const titles = () =>
    ['both', 'gone', 'listedNowhere', 'tool', 'unknown', '', undefined].map((key) => {
      const item = FindMenuItem(key);
      return item ? item.title : item;
    });
  // "own" wins over "nested" because a list's own elements come before what is inside them. "gone"
  // stays null although a visible row named "later" has the same key.
  expect(titles()).toEqual(['own', null, 'of a hidden page', null, undefined, undefined, undefined]);
  expect(['report', 'both', 'unknown'].map(IsForRiders)).toEqual([true, false, false]);
  await SetLocalStorageValue('isTestServerUser', true);
  // Nothing is published anew here: the stored flag alone opens the section around "tool".
  expect(titles()[3]).toBe('tool');
});

test('what one opening lays over a row is gone at the next; texts follow a new document only', () => {
  const opened: unknown[] = [];
  SetRootNavigation({ navigate() {}, goBack() {} });
  SetAppFunction('ShowStackViewer', ({ title, properties }) => opened.push([title, properties.url, properties.from]));
  const navigateAction = { functionName: 'ShowStackViewer', props: { properties: { url: 'own' } } };
  world.texts = { menu: { guide: { KO: '안내', EN: 'Guide' } } };
  const menu = { menuScript: [{ menuKey: 'guide', title: { SELECT_LOCALE: 'menu^guide' }, navigateAction }] };
  publish(menu);

  // Looks the row up at each call, so a trace left by an earlier opening would show.
  const row = () => FindMenuItem('guide')!;
  OnMenuSelected({ ...row(), properties: { from: 'link' } });
  world.language = 'EN';
  OnMenuSelected(row());
  ResetAppMenu();
  OnMenuSelected(row());
  // The second title is still Korean although the language has changed, since only the reset
  // before the third opening resolves it anew.
  expect(opened).toEqual([
    ['안내', 'own', 'link'],
    ['안내', 'own', undefined],
    ['Guide', 'own', undefined],
  ]);
  publish();
  expect([FindMenuItem('guide'), GetAppMenu()]).toEqual([undefined, undefined]);
});
