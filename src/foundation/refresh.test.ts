/*
 * Exercises how screens hear of changes and how work waits for its moment: presenters registered
 * under a key or item, points that callbacks wait for, and functions looked up by name. The stores
 * in `refresh` live at module level and nothing here resets them, so the tests keep to keys and
 * item types of their own. Callbacks write to an array, and the expected arrays check order as
 * well as content. `splice(0)` empties that array, so the next expectation sees only what came
 * after.
 */
import { ExcuteAppFunction, registerWhileMounted, SetAppFunction } from './appFunctions';
import { IsInitialize, onSet, SetInitializePoint, WaitUntilInitialezed } from './points';
import {
  ForceUpdateItemPresenterReference,
  GetUpdateItem,
  RegisterItemPresenter,
  SetItemPresenterReference,
} from './refresh';

const presenter = (calls: unknown[], name: string) => ({ forceUpdate: (props: unknown) => calls.push([name, props]) });

test('a key refreshes all who show it in order, or the one that is named', () => {
  const calls: unknown[] = [];
  const [x, y, later] = ['x', 'y', 'later'].map((name) => presenter(calls, name));
  SetItemPresenterReference({ itemKey: 'K', componentName: 'X', reference: x });
  const removeY = RegisterItemPresenter({ itemKey: 'K', componentName: 'Y', reference: y });
  ForceUpdateItemPresenterReference({ itemKey: 'K', props: 1 });
  ForceUpdateItemPresenterReference({ itemKey: 'K', componentName: 'Y', props: 2 });
  expect(calls.splice(0)).toEqual([
    ['x', 1],
    ['y', 1],
    ['y', 2],
  ]);
  // A successor mounts before the old one goes: the old removal leaves it alone.
  RegisterItemPresenter({ itemKey: 'K', componentName: 'Y', reference: later });
  removeY();
  // Without a reference this deletes whatever holds the name X, so value 3 reaches only `later`.
  SetItemPresenterReference({ itemKey: 'K', componentName: 'X' });
  ForceUpdateItemPresenterReference({ itemKey: 'K', props: 3 });
  expect(calls.splice(0)).toEqual([['later', 3]]);
  // A page above another of its kind gives the place back when it closes.
  const removeTop = RegisterItemPresenter({ itemKey: 'K', componentName: 'Y', reference: x });
  ForceUpdateItemPresenterReference({ itemKey: 'K', props: 4 });
  // The owners of Y are now `later` and `x`; taking `x` out makes `later` the newest again, which
  // is why it receives 5.
  removeTop();
  ForceUpdateItemPresenterReference({ itemKey: 'K', props: 5 });
  expect(calls).toEqual([
    ['x', 4],
    ['later', 5],
  ]);
});

test('a presenter that mounts again while it is redrawn is not redrawn for ever', () => {
  let redraws = 0;
  const reference = {
    forceUpdate: () => {
      redraws++;
      // Deleting and setting a name moves it to the end of the Map, where a loop over the live Map
      // would meet it again and never finish. The store loops over a copy with one entry, hence
      // one redraw.
      SetItemPresenterReference({ itemKey: 'again', componentName: 'A' });
      SetItemPresenterReference({ itemKey: 'again', componentName: 'A', reference });
    },
  };
  SetItemPresenterReference({ itemKey: 'again', componentName: 'A', reference });
  ForceUpdateItemPresenterReference({ itemKey: 'again' });
  expect(redraws).toBe(1);
});

test('screens show the freshest copy of an item', () => {
  const old = { __typename: 'Coupon', id: 7, updatedAt: '2026-01-01' };
  const fresh = { ...old, updatedAt: '2026-02-01' };
  SetItemPresenterReference({ item: old, componentName: 'A', reference: {} });
  // Registering alone does not make the store hold an item; this refresh does. The empty reference
  // has no `forceUpdate`, which is skipped.
  ForceUpdateItemPresenterReference({ item: fresh });
  expect(GetUpdateItem({ item: old })).toBe(fresh);
  const newest = { ...old, updatedAt: '2026-03-01' };
  // The held '2026-02-01' is not greater than '2026-03-01' as text, so the candidate wins.
  expect(GetUpdateItem({ item: newest })).toBe(newest);
  const other = { ...old, id: 8 };
  // No store exists for id 8, so the item comes back as it was given.
  expect(GetUpdateItem({ item: other })).toBe(other);
});

test('a point keeps one waiter of scripts, and all of our own, which run once', () => {
  const ran: unknown[] = [];
  const nextFn = (...params: unknown[]) => ran.push(params);
  expect(WaitUntilInitialezed({ key: 'P', nextFn, params: ['first'] })).toBe(true);
  // Takes the place of the first waiter under P: only its parameters turn up below.
  expect(WaitUntilInitialezed({ key: 'P', nextFn, params: ['second', 2] })).toBe(true);
  const own = () => ran.push('own');
  for (const run of [own, own, () => ran.push('another')]) onSet('P', run);
  onSet('P', () => ran.push('given up'))();
  SetInitializePoint({ key: 'P', set: false });
  SetInitializePoint({ key: 'P' });
  SetInitializePoint({ key: 'P' });
  expect(ran.splice(0)).toEqual([['second', 2], 'own', 'another']);
  // False means that nothing had to wait: the function has already run.
  expect(WaitUntilInitialezed({ key: 'HIDE_OTHER_NAVIGATION', nextFn, params: ['hidden'] })).toBe(false);
  expect(ran.splice(0)).toEqual([['hidden']]);

  // Without a key the waiter needs several points; the two set next are not enough.
  expect(WaitUntilInitialezed({ nextFn, params: ['all'] })).toBe(true);
  SetInitializePoint({ key: 'UPDATED_SERVER_INFO' });
  SetInitializePoint({ key: 'UPDATED_USER_INFO' });
  expect(ran).toEqual([]);
  WaitUntilInitialezed({ key: 'UPDATED_CURRENT_RIDING', nextFn, params: ['own'] });
  SetInitializePoint({ key: 'UPDATED_CURRENT_RIDING' });
  // The waiter of the single point runs before the one that waited for them all.
  expect(ran).toEqual([['own'], ['all']]);
  expect(IsInitialize(undefined)).toBe(false);
});

test('of several mounted owners of a name the newest answers', () => {
  SetAppFunction('Name', () => 'table');
  const removeOld = registerWhileMounted('Name', () => 'old');
  const removeNew = registerWhileMounted('Name', () => 'new');
  removeOld();
  expect(ExcuteAppFunction('Name')).toBe('new');
  removeNew();
  expect(ExcuteAppFunction('Name')).toBe('table');
  SetAppFunction('Name');
  const [failedFn, nextFn] = [jest.fn(), jest.fn()];
  ExcuteAppFunction('Name', { failedFn, nextFn });
  ExcuteAppFunction('Name', { nextFn });
  // One call each, without arguments: with no function under the name, `failedFn` runs instead of
  // `nextFn`, and `nextFn` runs where no `failedFn` is given.
  expect([failedFn.mock.calls, nextFn.mock.calls]).toEqual([[[]], [[]]]);
});
