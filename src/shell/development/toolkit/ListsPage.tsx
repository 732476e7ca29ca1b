/*
 * Shows the library's lists, pager, country picker, order editor and tags with made-up data, and
 * logs their callbacks. `ListsPage` holds the number of rows and hands it to `Rides`, which makes
 * the records and plays a refresh. `rides` and `line` supply the data and the row for both the
 * record list and the flat list. The scrolling parts stand in boxes of fixed height, so they
 * scroll inside the page.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ItemOrderEditor } from '../../../../OvRNLibrary/src/common/kept/ItemOrderEditor';
import { OvCountryPicker } from '../../../../OvRNLibrary/src/common/lists/OvCountryPicker';
import { OvFlatList } from '../../../../OvRNLibrary/src/common/lists/OvFlatList';
import { OvRecyclerList } from '../../../../OvRNLibrary/src/common/lists/OvRecyclerList';
import { PagingViewer } from '../../../../OvRNLibrary/src/common/lists/PagingViewer';
import { renderTagView } from '../../../../OvRNLibrary/src/common/kept/tags';
import { StyledText } from '../../../../OvRNLibrary/src/common/text/StyledText';
import { logEvent, logged } from './events';
import { Example } from './Example';
import { Press } from './Press';

type Ride = { id: number; text: string };

/**
 * Ids start at 0 and the visible numbers at 1. The price repeats every seven rows: id 6 gives
 * `Ride 7` with 7,200 won, and id 7 gives `Ride 8` with 1,200 won again. A count of 0 gives an
 * empty array.
 */
const rides = (count: number): Ride[] =>
  Array.from({ length: count }, (_, id) => ({ id, text: `Ride ${id + 1} · [@C=#0CB950~${(id % 7) + 1},200 won]` }));

/**
 * The default height equals the `itemHeight` of 56 given to both lists; change them together, or
 * rows no longer fill the room reckoned for them. Headers and other special rows pass their own
 * height.
 */
const line = (text: string, height = 56) => (
  <View style={[styles.line, { height }]}>
    <StyledText style={styles.text}>{text}</StyledText>
  </View>
);

/**
 * The refreshing flag lives here and not in the page, so a pull redraws this list alone. The
 * records are made anew at each drawing, 5,000 of them at the starting count.
 */
function Rides({ count }: { count: number }) {
  const [refreshing, setRefreshing] = useState(false);
  // Nothing is loaded: the flag goes up at once and comes down after 1.5 seconds, and the data
  // stays the same.
  const refresh = () => {
    logEvent('onRefresh');
    setRefreshing(true);
    setTimeout(() => setRefreshing(false), 1500);
  };
  return (
    <OvRecyclerList
      data={rides(count)}
      itemHeight={56}
      renderItem={(ride: Ride) => line(ride.text)}
      header={{ height: 48, render: (height) => line('[@W=bold~My rides]', height) }}
      noItem={{ render: (height) => line('No rides yet', height) }}
      moreItem={{ height: 40, render: (height) => line('[@C=#999999~That is all]', height) }}
      onSelectItem={(ride: Ride) => logEvent('onSelectItem', ride.id)}
      cellAccessory="DisclosureIndicator"
      refreshing={refreshing}
      onRefresh={refresh}
      onEndReached={logged('onEndReached')}
    />
  );
}

/**
 * One of the pager's four colours is `undefined`, and `color &&` passes it on as an empty child,
 * so the pager gets three banners and a gap between them.
 */
export function ListsPage() {
  // Three rows with header and footer need 168 + 48 + 40 = 256 and fit the box of 300 without
  // scrolling, while 5,000 overflow it by far. None brings up the `noItem` case.
  const [count, setCount] = useState(5000);
  return (
    <>
      <Example title="Record list">
        <Press actions={{ '5,000 rows': () => setCount(5000), Three: () => setCount(3), None: () => setCount(0) }} />
        <View style={styles.list}>
          <Rides count={count} />
        </View>
      </Example>
      <Example title="Flat list">
        <View style={styles.list}>
          <OvFlatList
            data={rides(30)}
            itemHeight={56}
            contentInset={{ top: 8, bottom: 20 }}
            renderItem={({ item }: { item: Ride }) => line(item.text)}
          />
        </View>
      </Example>
      <Example title="Pager that turns by itself">
        <PagingViewer
          style={styles.pager}
          pageInset={6}
          activeDotRatio={2}
          autoScrollDuration={3000}
          onChangedIndex={logged('onChangedIndex')}
        >
          {['#0CB950', '#5B87FF', undefined, '#FCB321'].map(
            (color) => color && <View key={color} style={[styles.banner, { backgroundColor: color }]} />,
          )}
        </PagingViewer>
      </Example>
      <Example title="Country picker">
        <View style={styles.list}>
          <OvCountryPicker showCallingCode cca2="KR" closeFn={logged('closeFn')} />
        </View>
      </Example>
      <Example title="Rows to hold and drag">
        <View style={{ height: 200 }}>
          <ItemOrderEditor
            srcItems={['Home', 'Work', 'Gym']}
            itemRenderFn={(text: string) => line(text, 48)}
            itemStyle={{ backgroundColor: '#F1F3F4' }}
            changedIndexOrderFn={logged('changedIndexOrderFn')}
          />
        </View>
      </Example>
      <Example title="Tags">
        {renderTagView({ tagList: [' Helmet ', 'Basket', 'Child seat'] })}
        {renderTagView({
          tagList: ['Seoul', 'Bangkok'],
          editable: true,
          onSelectFn: logged('onSelectFn'),
          onDeleteFn: logged('onDeleteFn'),
        })}
      </Example>
    </>
  );
}

/**
 * A banner takes 6 + 100 of the pager's 140, which leaves 34 free below it.
 */
const styles = StyleSheet.create({
  list: { height: 300, marginTop: 8, borderWidth: 1, borderColor: '#00000022' },
  line: { justifyContent: 'center', paddingHorizontal: 16 },
  text: { fontSize: 15 },
  pager: { height: 140, backgroundColor: '#262F4A', borderRadius: 12, overflow: 'hidden' },
  banner: { height: 100, borderRadius: 8, marginTop: 6 },
});
