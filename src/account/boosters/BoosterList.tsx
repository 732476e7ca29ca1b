/*
 * Fills the two lists of TabbedList with passes: one of those on sale, one of those already
 * bought. A boolean named past tells them apart throughout and picks the request, the titles, the
 * text for an empty list and the look of the cards. Only a pass on sale can be pressed, which
 * leads through the payment check to the purchase popup.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { whenSized } from '../../../OvRNLibrary/src/common/base/layout';
import { OvFlatList } from '../../../OvRNLibrary/src/common/lists/OvFlatList';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import type { Booster } from '../../api/answers';
import { app } from '../../foundation/appFunctions';
import { ExcuteFunction } from '../../foundation/extension';
import type { PagedAnswer } from '../../foundation/lists/paging';
import { APP_COLOR } from '../../foundation/looks/colors';
import { GetScriptData } from '../../foundation/scriptDocument';
import { isValidArray, isValidString, type AnyRecord } from '../../foundation/values';
import { GetBoosterList } from '../contentFunctions';
import { TabbedList } from '../TabbedList';
import { BOOSTER_ITEM_MARGIN_BOTTOM, BOOSTER_ITEM_MARGIN_TOP, BoosterItemCard } from './BoosterItemCard';
import { ShowBoosterPurchasePopup } from './purchase';

type Props = {
  data?: PagedAnswer;
  showPurchasedBooster?: boolean;
  onSelectBooster?: (booster: Booster) => void;
  navigation?: Navigation;
};

/**
 * The script document uses the same two words, purchased and products, as the request in paramsOf.
 * A missing text becomes an empty string.
 */
const listText = (name: 'title' | 'no_items', past: boolean): string =>
  GetScriptData('SERVER_INFO', 'booster_info', 'list_data', name, past ? 'purchased' : 'products') ?? '';

/** A bought pass shows what it was, not what it once cost. */
const bought = (booster: Booster): Booster => ({ ...booster, discount: '', original_price: '' });

/** The passes on sale, and those that the rider has bought. */
export class BoosterList extends TabbedList<Props, Booster> {
  static componentName = 'BoosterList';

  /**
   * A plain field, so that measuring does not render by itself. It is 0 until the first layout,
   * and renderEmpty then uses 300.
   */
  private listViewHeight = 0;

  protected startsWithPast(): boolean {
    return this.props.showPurchasedBooster === true;
  }
  protected paramsOf(past: boolean): AnyRecord {
    return { type: past ? 'purchased' : 'products' };
  }
  protected load(request: AnyRecord): void {
    GetBoosterList(request);
  }
  protected tabTitles(): [string, string] {
    return [listText('title', false), listText('title', true)];
  }

  /**
   * Nothing happens until CheckUserPayment calls onFinished. The owner of the list then hears of
   * the choice before the popup opens.
   */
  private select = (booster: Booster): void =>
    app.CheckUserPayment({
      onFinished: () => {
        ExcuteFunction(this.props.onSelectBooster, booster);
        void ShowBoosterPurchasePopup(this.props.navigation, booster);
      },
    });

  /**
   * Only the list on sale shows a spinner while loading; the bought one leaves its wording to
   * emptyText.
   */
  private renderEmpty(past: boolean) {
    return (
      <View style={[styles.empty, { height: this.listViewHeight || 300 }]}>
        {this.state.loadingData && !past ? (
          <ActivityIndicator size="large" color={APP_COLOR.appNewGreen} />
        ) : (
          <StyledText style={{ color: APP_COLOR.appLightText }}>
            {this.emptyText(listText('no_items', past))}
          </StyledText>
        )}
      </View>
    );
  }

  protected renderList(past: boolean): ReactNode {
    // Records without a valid type are dropped. If none remain, the list gets a single undefined
    // row, which is drawn by renderEmpty, so an empty list still scrolls like a full one.
    const items = (this.items ?? []).filter((item) => isValidString(item?.type));
    const bottom = Math.max(GetIPhoneXBottomSpace(), BOOSTER_ITEM_MARGIN_BOTTOM);
    return (
      <OvFlatList
        data={isValidArray<Booster>(items) ? items : [undefined]}
        extraData={this.state.loadingData}
        onLayout={whenSized(({ height }) => {
          // The insets are taken off so that the empty row just fills what is visible: a height of
          // 600 with a bottom of 16 gives 600 - (16 + 16) = 568.
          this.listViewHeight = height - (BOOSTER_ITEM_MARGIN_TOP + bottom);
          // Only the empty row reads the height, so a filled list is spared the extra render.
          if (items.length === 0) this.forceUpdate();
        })}
        keyExtractor={(item: Booster | undefined) => `Booster_${item?.id ?? -1}`}
        renderItem={({ item }: { item: Booster | undefined }) =>
          item ? (
            <BoosterItemCard
              item={past ? bought(item) : item}
              showIssuedDate={past}
              available={!past}
              backgroundColor={APP_COLOR.appLGBackground}
              onSelectItem={past ? undefined : () => this.select(item)}
            />
          ) : (
            this.renderEmpty(past)
          )
        }
        contentInset={{ top: BOOSTER_ITEM_MARGIN_TOP, bottom }}
        {...this.listProps(-12)}
      />
    );
  }
}

const styles = StyleSheet.create({ empty: { alignItems: 'center', justifyContent: 'center' } });
