/*
 * Draws small view scripts through DynamicComponentView and checks what appears, what is redrawn
 * and what is called. Components, the script document and the fixture's world are set up once and
 * shared, so a test that reads `world.cache` or `world.ran` fills or empties it first. Most tests
 * draw a script, push a change to one node by its key, and compare the visible texts before and
 * after.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text, View } from 'react-native';
import { ExcuteAppFunction, IsValidAppFunction } from '../../foundation/appFunctions';
import { IsInitialize } from '../../foundation/points';
import { ForceUpdateItemPresenterReference } from '../../foundation/refresh';
import { SetScriptDocument } from '../../foundation/scriptDocument';
import { AddDynamicComponents } from '../engine/components';
import { scriptWorld } from '../engine/fixture';
import { DynamicComponentView } from './DynamicComponentView';
import type { NodeUpdate } from './render';
import { scriptComponents } from './scriptComponents';

const world = scriptWorld();
AddDynamicComponents({ ...scriptComponents, View, Text });
const row = { text: { TARGET_DATA_KEY: 'name' }, component: 'Text' };
SetScriptDocument({ VIEW_SCRIPTS: { ALL_SCRIPTS: { List: { subScripts: { Row: row } } } } });

/**
 * `act` lets the redraw finish before the next expectation reads the screen.
 */
const update = (itemKey: string, props: NodeUpdate) =>
  act(() => ForceUpdateItemPresenterReference({ itemKey, componentName: 'DynamicComponent', props }));
/**
 * The pattern needs at least one character, so empty texts don't count.
 */
const texts = () => screen.queryAllByText(/./).map((node) => node.props.children);

test('a list template is drawn for each item once there is data', () => {
  const list = { component: 'View', key: 'list', children: { SCRIPT_FROM_KEY: 'List^Row' } };
  // "Nobody" is in no component table, so that node must draw nothing and leave its neighbour
  // alone.
  const drawn = render(<DynamicComponentView scripts={[list, { component: 'Nobody' }]} />);
  expect([texts(), IsInitialize('DynamicComponent_list')]).toEqual([[], true]);
  update('list', { nextDatas: [{ name: 'A' }, { name: 'B' }] });
  expect(texts()).toEqual(['A', 'B']);
  // Row has no key of its own and gets one from its parent and place: the second item, index 1, is
  // `list_child_1`.
  update('list_child_1', { text: 'C' });
  expect(texts()).toEqual(['A', 'C']);
  drawn.unmount();
  expect(IsInitialize('DynamicComponent_list')).toBe(false);
});

test('a refresh by key draws that node and what is below it, nothing else', () => {
  const draws: Record<string, number> = {};
  const Counted = ({ name, children }: any) => {
    draws[name] = (draws[name] ?? 0) + 1;
    return <View>{children}</View>;
  };
  AddDynamicComponents({ Counted });
  const node = (name: string, ...children: object[]) => ({
    component: 'Counted',
    key: name,
    props: { name },
    children,
  });
  render(<DynamicComponentView scripts={[node('a', node('b', node('c')), node('d')), node('e')]} />);
  // Redrawing b builds its child c anew, so both reach 2, while the parent a, the sibling d and
  // the separate root e stay at 1.
  update('b', { nextProps: { x: 1 } });
  expect(draws).toEqual({ a: 1, b: 2, c: 2, d: 1, e: 1 });
});

test('a node that cannot be drawn is left out until it can be', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const Picky = ({ items }: { items?: string[] }) => <Text>{items!.join()}</Text>;
  AddDynamicComponents({ Picky });
  render(
    <DynamicComponentView
      scripts={[
        { component: 'Picky', key: 'picky' },
        { component: 'Text', text: 'A' },
      ]}
    />,
  );
  expect(texts()).toEqual(['A']);
  // The guard sits inside the keyed node, so the failed drawing leaves that node mounted and it
  // can still be reached by its key.
  update('picky', { nextProps: { items: ['B'] } });
  expect(texts()).toEqual(['B', 'A']);
  jest.restoreAllMocks();
});

test('a hidden node is there and appears when its value changes', () => {
  world.cache = {};
  const visibility = { LOCAL_CACHE_KEY: 'count', functionString: 'return value > 0' };
  render(<DynamicComponentView scripts={{ component: 'Text', key: 'news', text: 'News', visibility }} />);
  expect(texts()).toEqual([]);
  world.cache = { count: 1 };
  // An empty update is enough, because visibility is worked out again at each drawing: a missing
  // count gives false, 1 > 0 gives true.
  update('news', {});
  expect(texts()).toEqual(['News']);
});

test('a node follows its host, and the script handed in stays as it was', () => {
  const scripts = { component: 'Text', text: { TARGET_DATA_KEY: 'props^state' } };
  const drawn = render(<DynamicComponentView scripts={scripts} state="riding" />);
  drawn.rerender(<DynamicComponentView scripts={scripts} state="paused" />);
  // Drawing writes bound values into the node it gets. Without a copy, "riding" would replace the
  // block and "paused" could never show.
  expect([texts(), scripts.text]).toEqual([['paused'], { TARGET_DATA_KEY: 'props^state' }]);
});

test('a button hands its host and data to its call', () => {
  world.ran = [];
  const appFunction = { functionName: 'Open', props: { id: { TARGET_DATA_KEY: 'id' } } };
  render(
    <DynamicComponentView
      datas={{ id: 7 }}
      scripts={{ component: 'Button', key: 'go', props: { text: 'Go' }, appFunction }}
      getFunctionPropsForKey={({ key, props }) => ({ ...props, from: key })}
    />,
  );
  fireEvent.press(screen.getByText('Go'));
  // The 7 is bound from the host's datas, and "go" is the node's key as the hook receives it.
  expect(world.ran).toEqual([['Open', { id: 7, from: 'go', value: {} }, undefined]]);
});

test('a switch shows what it is told and leaves its name to the newer one', () => {
  const script = (value: boolean) => ({
    component: 'Switch',
    props: { switchKey: 'push', value, onValueChangeFn: { appFunction: { functionName: 'Toggle' } } },
  });
  const older = render(<DynamicComponentView scripts={script(false)} />);
  const newer = render(<DynamicComponentView scripts={script(false)} />);
  world.ran = [];
  fireEvent.press(newer.getByRole('switch'));
  expect(world.ran[0]).toEqual(['Toggle', { value: true }, undefined]);
  // A press only reports the wanted value; the switch stays off until it is told otherwise.
  expect(newer.getByRole('switch')).not.toBeChecked();
  // Both switches share the key "push", so the older one's unmounting must not take away the
  // function the newer one has registered.
  older.unmount();
  const onFinished = jest.fn();
  // `void` keeps the call's result from `act`, which would treat a promise as asynchronous work.
  act(() => void ExcuteAppFunction('SetSwtich_push', { value: true, onFinished }));
  expect(newer.getByRole('switch')).toBeChecked();
  expect(onFinished).toHaveBeenCalledTimes(1);
  newer.unmount();
  expect(IsValidAppFunction('SetSwtich_push')).toBe(false);
});
