/*
 * Presents a partner shop in a scrolling card with a close button fixed below it. The shop comes
 * in as locationItem, and its parts are handed to separate blocks that do the drawing. Two actions
 * come back from those blocks: a coupon to download and a link to open.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ShowColorButton } from '../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import type { Shop } from '../../api/answers';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { PLACE_LINK_HOST } from '../../foundation/settings';
import { recordsOf } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetCurNavigation } from '../../navigation/registry';
import { ShowWebpageViewer } from '../../navigation/viewers';
import { system } from '../../platform/system';
import { CouponsComponent, downloadOffer, type Offer } from './offers';
import {
  BannerImageComponent,
  BodyComponent,
  ParkingZoneInfoComponent,
  PARTNER_GREEN,
  TitleComponent,
} from './ShopBlocks';

type Props = {
  locationItem?: Partial<Shop> & { description?: string };
  closeFn?: () => void;
  navigation?: Navigation;
};

/** A partner shop on the map: when it is open, what it gives away, and what parking there saves. */
export class KivostoreSpotPopup extends SafeMountComponent<Props> {
  static componentName = 'KivostoreSpotPopup';

  /**
   * Read once, when the popup is created, so a later change of the prop has no effect. The empty
   * object lets render take its fields apart when no shop was given.
   */
  private readonly spot = this.props.locationItem ?? {};

  closePopup = (): void => this.props.closeFn?.();

  /**
   * The navigation is fetched at the moment of the press and not taken from the props.
   */
  showCouponDownLoadPopup = (offer: Offer): void => void downloadOffer(GetCurNavigation(), this.spot, offer);

  private onClickLink = (link: string): void => {
    // A link without http: or https: in front gets https, since shops may list bare hosts.
    const url = /^https?:/.test(link) ? link : `https://${link}`;
    // Its short links open the place in an app of its own.
    if (PLACE_LINK_HOST && url.includes(`${PLACE_LINK_HOST}/`)) system.openUrl(url).catch(() => {});
    else ShowWebpageViewer({ target: this, title: this.spot.title, url });
  };

  render(): ReactNode {
    const { banner_images, logo, title, description, infos, coupons, parking_zone_info } = this.spot;
    return (
      <View style={[styles.card, { padding: ScaleSize(16) }]}>
        <ScrollView showsVerticalScrollIndicator={false} style={styles.scroll} contentContainerStyle={styles.content}>
          <BannerImageComponent bannerImages={banner_images} title={title} />
          <TitleComponent logo={logo} title={title} description={description} />
          <BodyComponent infosArray={infos} onClickLink={this.onClickLink} />
          <CouponsComponent coupons={recordsOf(coupons)} showCouponDownLoadPopup={this.showCouponDownLoadPopup} />
          <ParkingZoneInfoComponent parking_zone_info={parking_zone_info} />
        </ScrollView>
        {ShowColorButton({
          text: APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE'),
          buttonColor: PARTNER_GREEN,
          buttonHeight: ScaleSize(60),
          textStyle: { color: APP_COLOR.appWhite, fontSize: ScaleSize(16), ...systemWeights.bold },
          onButtonPress: this.closePopup,
        })}
      </View>
    );
  }
}

/**
 * The scrolling part takes all the height that the button leaves, so long content never pushes the
 * button out.
 */
const styles = StyleSheet.create({
  card: { flex: 1, alignSelf: 'stretch', borderRadius: 8, backgroundColor: APP_COLOR.appWhite },
  scroll: { flex: 1 },
  content: { paddingBottom: 16 },
});
