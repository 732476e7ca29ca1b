/*
 * Checks the lists, the pager and the country search by what they call and show. Row heights are
 * computed by `listRows` alone; the other tests render components and, where sizes or scrolling
 * matter, send the layout and scroll events by hand. Tests of the pager run on fake timers, so
 * that long waits pass at once, and spy on `setPageIndex` to record each turn.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { useReducer, type ComponentType } from 'react';
import { ScrollView, Text } from 'react-native';
import { GetScreenSize } from '../style/screen';
import { OvCountryPicker } from './OvCountryPicker';
import { OvFlatList, type OvFlatListProps } from './OvFlatList';
import { OvRecyclerList } from './OvRecyclerList';
import { PagingViewer } from './PagingViewer';
import { listRows } from './rows';

const HEADER = { height: 84 };
const MORE = { height: 40 };
const three = [{ id: 1 }, { id: 2 }, { id: 3 }];
const many = Array.from({ length: 20 }, (_, id) => ({ id }));

// The visible height is 400. Three rows of 60 take 180, which leaves 220, and the filling row adds
// 0.1. Without data the `noItem` row is already 400.1 high, so nothing is left for the blank one.
test.each([
  ['no data', { data: undefined, moreItem: MORE }, ['noItem 400.1', 'blankView 0']],
  ['no data under a header', { data: [], header: HEADER }, ['header 84', 'noItem 400.1', 'blankView 0']],
  ['a short list', { data: three }, ['item 60', 'item 60', 'item 60', 'blankView 220.1']],
  [
    'a long list',
    { data: many, header: HEADER, moreItem: MORE },
    ['header 84', 'item 60', 'moreItem 40', 'blankView 0'],
  ],
])('rows of %s', (_, source, expected) => {
  const rows = listRows({ ...source, itemHeight: 60 }, 400).map(({ kind, height }) => `${kind} ${height}`);
  // The long list has 20 equal item rows; the Set keeps one of each, in the order of first
  // appearance.
  expect(source.data === many ? [...new Set(rows)] : rows).toEqual(expected);
});

test.each<[string, ComponentType<OvFlatListProps<{ id: number }>>]>([
  ['OvFlatList', OvFlatList],
  ['OvRecyclerList', OvRecyclerList as never],
])('%s asks for more once for the same rows, also when a filter lists them anew at each drawing', (_, List) => {
  const asked = jest.fn();
  function Rides({ rides }: { rides: { id: number }[] }) {
    const [, redraw] = useReducer((count: number) => count + 1, 0);
    // Each request draws the parent again, and its filter then makes a new array of the same rows.
    // A list that compared the arrays by identity would ask again at every drawing.
    const askAndRedraw = () => {
      asked();
      redraw();
    };
    return (
      <List
        data={rides.filter(({ id }) => id < 9)}
        itemHeight={60}
        renderItem={() => null}
        onEndReached={askAndRedraw}
      />
    );
  }
  render(<Rides rides={three} />);
  const { onLayout, onContentSizeChange } = screen.UNSAFE_getByType(ScrollView).props;
  // Content of 180 in a view of 400 has its end in sight from the beginning.
  act(() => {
    onLayout({ nativeEvent: { layout: { width: 360, height: 400 } } });
    onContentSizeChange(360, 180);
  });
  // How often the list asked so far does not matter; the same rows must add no call and a fourth
  // row exactly one.
  const before = asked.mock.calls.length;
  screen.update(<Rides rides={three} />);
  expect(asked).toHaveBeenCalledTimes(before);
  screen.update(<Rides rides={[...three, { id: 4 }]} />);
  expect(asked).toHaveBeenCalledTimes(before + 1);
});

test.each<[string, ComponentType<any>]>([
  ['OvFlatList', OvFlatList],
  ['OvRecyclerList', OvRecyclerList],
])('%s leaves out a row that cannot be drawn', (_, List) => {
  // The row without a `name` throws while it is drawn, and the error reports would fill the test
  // output.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  // Accepts both the bare row and an object that holds it as `item`.
  const textOf = (row: any) => <Text>{(row.item ?? row).name.first}</Text>;
  render(
    <List
      data={[{ id: 1, name: { first: 'Kim' } }, { id: 2 }, { id: 3, name: { first: 'Lee' } }]}
      renderItem={textOf}
    />,
  );
  // The pattern matches any text, so a substitute drawn for the second row would fail here too.
  expect(screen.getAllByText(/./).map(({ props }) => props.children)).toEqual(['Kim', 'Lee']);
  jest.restoreAllMocks();
});

test('a pager whose single page gets company begins to turn', () => {
  jest.useFakeTimers();
  const turned = jest.spyOn(PagingViewer.prototype, 'setPageIndex');
  const pager = (...names: string[]) => (
    <PagingViewer autoScrollDuration={5000}>
      {names.map((name) => (
        <Text key={name}>{name}</Text>
      ))}
    </PagingViewer>
  );
  render(pager('A'));
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width: 360 } } });
  // Far longer than the starting time and several turns, yet a single page must stay.
  act(() => jest.advanceTimersByTime(20_000));
  screen.update(pager('A', 'B'));
  act(() => jest.advanceTimersByTime(5_100));
  // 5100 ms have room for one turn of 5000. The call has the index alone, as the animation is left
  // at its default.
  expect(turned.mock.calls).toEqual([[1]]);
  turned.mockRestore();
  screen.unmount();
  jest.useRealTimers();
});

test('the pager starts at its first layout, whatever the width, and turns over its present pages', () => {
  jest.useFakeTimers();
  const turned = jest.spyOn(PagingViewer.prototype, 'setPageIndex');
  const changed = jest.fn();
  render(
    <PagingViewer autoScrollDuration={5000} initialPageIndex={() => 1} onChangedIndex={changed}>
      {[<Text key="a">A</Text>, undefined, <Text key="b">B</Text>]}
    </PagingViewer>,
  );
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  // The same width that the pager assumes beforehand, to show that an equal width still counts as
  // the first layout.
  const { width } = GetScreenSize();
  const scrollTo = (page: number) =>
    fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
      nativeEvent: { contentOffset: { x: page * width, y: 0 }, layoutMeasurement: { width, height: 100 } },
    });

  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width } } });
  pass(0);
  // The undefined child is no page, so index 1 is B, reached without animation.
  expect(turned.mock.calls).toEqual([[1, false]]);
  scrollTo(1);
  expect(screen.getByText('2 / 2')).toBeTruthy();
  expect(changed).toHaveBeenCalledWith(1, 2);

  // After the last page comes the first, and a swipe starts the waiting time again.
  pass(4000);
  // The start timer set the turn for 6000 ms after the layout. These swipes at 4000 move it to
  // 9000, so nothing turns by 8900, and 200 ms later it does.
  scrollTo(0);
  scrollTo(1);
  pass(4900);
  expect(turned).toHaveBeenCalledTimes(1);
  pass(200);
  expect(turned.mock.calls[1]).toEqual([0]);
  screen.unmount();
  // Several waiting times pass after unmounting, and no turn may follow.
  pass(20000);
  expect(turned).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('a country is found by the name that people call it by', () => {
  jest.useFakeTimers();
  render(<OvCountryPicker />);
  // Each search is judged by the first button, from which the text with small Latin letters is
  // read.
  const found = ['폴란드', '대만', '조지아', '호주', 'ฮ่องกง', 'germ', '+998'].map((text) => {
    fireEvent.changeText(screen.getByLabelText('Search country'), text);
    return within(screen.getAllByRole('button')[0]).getByText(/[a-z]/).props.children;
  });
  expect(found).toEqual(['Poland', 'Taiwan', 'Georgia', 'Australia', 'Hong Kong', 'Germany', 'Uzbekistan']);
  screen.unmount();
  jest.useRealTimers();
});
