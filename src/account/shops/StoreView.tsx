/*
 * Shows a page with tabs on top and a list of sample passes below, whose header holds a news
 * banner and a pager that turns by itself. The chosen tab is the only state: a press on a tab sets
 * it, and the next render filters the samples by it. The header does not depend on it, so the
 * pager goes through the same samples under each tab. Nothing is fetched or bought here.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { OvFlatList } from '../../../OvRNLibrary/src/common/lists/OvFlatList';
import { PagingViewer } from '../../../OvRNLibrary/src/common/lists/PagingViewer';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { BannerScrollView } from '../../script/view/BannerScrollView';
import {
  STORE_ITEM_HEIGHT,
  STORE_ITEM_MARGIN_BOTTOM,
  STORE_ITEM_MARGIN_HORIZONTAL,
  STORE_ITEM_MARGIN_TOP,
  StoreItemCard,
} from './StoreItemCard';

/**
 * 'ALL' is meant for the tabs alone: the samples carry one of the other two, and the filter treats
 * 'ALL' as no filter.
 */
type Mode = 'ALL' | 'DISCOUNT' | 'TIME';
type StoreItem = { id: number; itemType: Mode; title: string };

/**
 * Pairs of mode and caption, shown from left to right in this order.
 */
const storeModes: [Mode, string][] = [
  ['ALL', '전체'],
  ['DISCOUNT', '할인권'],
  ['TIME', '시간권'],
];

/**
 * Makes five samples with ids in a row: 11 as firstId gives 11 to 15, with titles numbered from 1
 * to 5.
 */
const packs = (itemType: Mode, firstId: number, name: string): StoreItem[] =>
  [0, 1, 2, 3, 4].map((index) => ({ id: firstId + index, itemType, title: `${name} ${index + 1}` }));

/**
 * Ten samples. The ids serve as keys in the pager, so the two ranges, 11 to 15 and 21 to 25, must
 * not overlap.
 */
const dummyStoreDatas = [...packs('DISCOUNT', 11, '쿠폰팩'), ...packs('TIME', 21, '시간팩')];

/**
 * Two banners that differ only in the ending of their sentence, with the index as id. The markup
 * in brackets colours and thickens just the word after the tilde.
 */
const NEWS = ['생겼어요', '생겼다구요!'].map((end, id) => ({
  id,
  noticeType: 'notices',
  text: `🎁  [@C=#00ff00@W=600~선물하기] 기능이 새로 ${end}`,
}));

const TURN = 2000;

/** A draft of the shop for gift passes, with samples in place of wares. Only testers see it. */
export class StoreView extends SafeMountComponent<object, { itemType: Mode }> {
  static componentName = 'StoreView';

  /**
   * Without the cast the field's type would widen to string, which does not fit the Mode that the
   * class declares for its state.
   */
  state = { itemType: 'ALL' as Mode };

  /**
   * An arrow function, because render hands it to map without its object; as a plain method it
   * would lose "this" and with it the state.
   */
  private renderTab = ([itemType, title]: [Mode, string]): ReactNode => {
    // Drives the underline, the text colour and what a screen reader hears, so the three cannot
    // disagree.
    const isChosen = itemType === this.state.itemType;
    return (
      <Touchable
        key={itemType}
        role="tab"
        aria-selected={isChosen}
        onPress={() => ButtonPress(() => this.setState({ itemType }))}
        style={[styles.tab, isChosen && styles.chosen]}
      >
        <StyledText style={[systemWeights.bold, { fontSize: ScaleSize(16), color: isChosen ? '#000000' : '#999999' }]}>
          {title}
        </StyledText>
      </Touchable>
    );
  };

  /**
   * Each page is higher than its card by STORE_ITEM_MARGIN_TOP, at a scale of 1 by 20 over 140,
   * which leaves a free strip under the card.
   */
  private renderHead = (): ReactNode => (
    <>
      <View style={styles.news}>
        <BannerScrollView banners={NEWS} showArrow textStyle={styles.white} iconStyle={styles.white} />
      </View>
      <StyledText style={[styles.heading, { fontSize: ScaleSize(18) }]}>이런 선물은 어때요?</StyledText>
      <PagingViewer autoScrollDuration={TURN} indicatorSize={6} indicatorColor="#999999" renderPager={false}>
        {dummyStoreDatas.map((item) => (
          <View key={item.id} style={{ height: STORE_ITEM_HEIGHT + STORE_ITEM_MARGIN_TOP }}>
            <StoreItemCard item={item} />
          </View>
        ))}
      </PagingViewer>
      <View style={styles.band} />
    </>
  );

  /**
   * The list is filtered anew at each render: 'ALL' gives ten rows, each other tab five. The space
   * at the bottom is at least 12 + 8 = 20; where GetIPhoneXBottomSpace gives 34, it is 42.
   */
  render(): ReactNode {
    const { itemType } = this.state;
    return (
      <View style={styles.page}>
        <View role="tablist" style={styles.tabs}>
          {storeModes.map(this.renderTab)}
        </View>
        <OvFlatList<StoreItem>
          data={dummyStoreDatas.filter((item) => itemType === 'ALL' || item.itemType === itemType)}
          ListHeaderComponent={<>{this.renderHead()}</>}
          renderItem={({ item }) => (
            <View style={styles.row}>
              <StoreItemCard item={item} />
            </View>
          )}
          contentInset={{ bottom: Math.max(GetIPhoneXBottomSpace(), 12) + 8 }}
        />
      </View>
    );
  }
}

/**
 * The margins of a row come from StoreItemCard, so the spacing of the list is changed there.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: APP_COLOR.appWhite },
  tabs: { height: 52, flexDirection: 'row' },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  chosen: { borderBottomWidth: 2, borderBottomColor: '#000000' },
  white: { color: APP_COLOR.appWhite },
  news: { height: 44, justifyContent: 'center', backgroundColor: '#333333' },
  heading: { margin: 16, marginBottom: 12, ...systemWeights.bold },
  band: { height: 12, backgroundColor: APP_COLOR.appLGBackground },
  row: {
    marginTop: STORE_ITEM_MARGIN_TOP,
    marginBottom: STORE_ITEM_MARGIN_BOTTOM,
    marginHorizontal: STORE_ITEM_MARGIN_HORIZONTAL,
  },
});
