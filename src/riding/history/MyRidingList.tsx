import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { NoMoreItemView } from '../../../OvRNLibrary/src/common/images/listRows';
import { LoadingScreen } from '../../../OvRNLibrary/src/common/lists/LoadingScreen';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { OvRecyclerList } from '../../../OvRNLibrary/src/common/lists/OvRecyclerList';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { GetIPhoneXBottomSpace, GetStatusBarHeight } from '../../../OvRNLibrary/src/common/style/spacing';
import type { ApiError } from '../../api/errors';
import { emptyListText, failureOfPage } from '../../api/failureText';
import { ExcuteFunction } from '../../foundation/extension';
import type { PagedAnswer } from '../../foundation/lists/paging';
import { APP_COLOR } from '../../foundation/looks/colors';
import { isValidString } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { ShowStackViewer } from '../../navigation/viewers';
import { GetMyRidingList } from '../commands';
import {
  RIDING_ITEM_BUTTON_HEIGHT,
  RIDING_ITEM_HEIGHT,
  RIDING_ITEM_MARGIN_BOTTOM,
  RIDING_ITEM_MARGIN_HORIZONTAL,
  RIDING_ITEM_MARGIN_TOP,
  RidingItemCard,
} from './RidingItemCard';
import { RidingItemView } from './RidingItemView';
import type { PastRide } from './types';

type Props = {
  data?: PagedAnswer;
  navigation?: Navigation;
  /** Only rides of this vehicle. */
  scooter_number?: string;
  showDetailButton?: boolean;
  /** The list fills a popup, so it keeps clear of the status bar. */
  popupTitle?: string;
  /** Whether a press opens the receipt; false hands the ride to `closeFn` instead. */
  onSelectItemAndShowDetailItem?: (ride: PastRide) => boolean;
  closeFn?: (ride?: PastRide) => void;
};

/** The rider's rides, the newest first. */
export class MyRidingList extends LoadingScreen<Props, { loadingData: boolean }, PastRide> {
  static componentName = 'MyRidingList';

  state = { loadingData: false };
  private failure?: ApiError;
  readonly pagination = this.pageOn({
    data: this.props.data,
    reloadFunction: GetMyRidingList,
    onLoadFinished: (answer) => {
      this.failure = failureOfPage(answer, this.items);
    },
  });

  didMount = (): void => this.fillView();

  componentDidUpdate(): void {
    this.fillView();
  }

  private get rides(): PastRide[] | undefined {
    const { scooter_number: vehicle } = this.props;
    return isValidString(vehicle) ? this.items?.filter((ride) => ride.scooter_number === vehicle) : this.items;
  }

  private get itemHeight(): number {
    const buttonHeight = this.props.showDetailButton === false ? 0 : RIDING_ITEM_BUTTON_HEIGHT;
    return RIDING_ITEM_HEIGHT + buttonHeight + RIDING_ITEM_MARGIN_TOP + RIDING_ITEM_MARGIN_BOTTOM;
  }

  /** Whole pages may hold no ride of the vehicle, and a list without new rows does not ask for more. */
  private fillView(): void {
    if ((this.rides?.length ?? 0) * this.itemHeight < GetScreenSize().height) this.pagination?.loadMore();
  }

  private press = (ride: PastRide): void => {
    const { onSelectItemAndShowDetailItem: asks = () => true, closeFn, navigation } = this.props;
    if (!asks(ride)) {
      ExcuteFunction(closeFn, ride);
      return;
    }
    ShowStackViewer({
      navigation,
      Screen: RidingItemView,
      title: APP_TEXT('RIDING', 'TITLE', 'RIDING_ITEM'),
      headerBackgroundColor: APP_COLOR.userLevelBackground,
      properties: { order: ride },
    });
  };

  render(): ReactNode {
    const { showDetailButton = true, popupTitle } = this.props;
    const paddingTop = popupTitle ? GetStatusBarHeight() : 0;
    return (
      <View style={[styles.page, { paddingTop }]}>
        <OvRecyclerList<PastRide>
          data={this.rides}
          itemHeight={this.itemHeight}
          renderItem={(ride) => (
            <Touchable role="button" activeOpacity={0.7} onPress={() => ButtonPress(() => this.press(ride))}>
              <RidingItemCard item={ride} showButton={showDetailButton} />
            </Touchable>
          )}
          keyExtractor={({ id }, index) => `RidingItemCard_${id ?? index}`}
          noItem={{
            render: (height) =>
              this.pagination?.hasNextPage() ? (
                <ActivityIndicator color={APP_COLOR.appLightText} style={{ height }} />
              ) : (
                <NoMoreItemView
                  message={emptyListText(APP_TEXT('CS', 'MESSAGE', 'NO_RIDING_ITEM'), this.failure)}
                  style={{ height }}
                />
              ),
          }}
          style={styles.list}
          contentContainerStyle={{
            paddingTop: 8,
            paddingBottom: Math.max(GetIPhoneXBottomSpace(), RIDING_ITEM_MARGIN_HORIZONTAL),
            backgroundColor: APP_COLOR.appLGBackground,
          }}
          {...this.listProps(8)}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: APP_COLOR.appLGBackground },
  list: { flex: 1, backgroundColor: APP_COLOR.appLGBackground },
});
