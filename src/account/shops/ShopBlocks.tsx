/** The blocks of a partner shop's popup, from the top. */
import { useState, type ReactNode } from 'react';
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { PlaceHolderFastImage } from '../../../OvRNLibrary/src/common/images/PlaceHolderFastImage';
import { lightAllBorder, lightTopBorder } from '../../../OvRNLibrary/src/common/style/constants';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import type { Shop } from '../../api/answers';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES, PLACE_HOLDERS } from '../../foundation/looks/images';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { GetScriptData } from '../../foundation/scriptDocument';
import { asText, isValidArray, isValidString, isValiSnsdUrl, Sprintf } from '../../foundation/values';
import { getIconItem } from './iconItem';
import { PictureShow } from './PictureShow';
import { KivostoreInfoType, shopRows, type Hours, type Infos } from './shopInfo';
import { shopText } from './shopTexts';

/**
 * Shared with offers.tsx, whose popups and buttons use it too, so a change here recolours both.
 */
export const PARTNER_GREEN = '#00A843';
const LINK_GREEN = '#26D07C';
/**
 * Left margin of a row without an icon, so that its text starts about where the others do: an icon
 * is 20 wide and getIconItem adds a right margin of ScaleSize(4).
 */
const ICON_GAP = 25;

/**
 * The height is needed because PictureShow fills its frame by percentages. With no images the
 * banner remains as an empty frame of that height.
 */
export const BannerImageComponent = ({ bannerImages, title }: { bannerImages?: string[]; title?: string }) => (
  <PictureShow pictures={bannerImages} label={title} style={[styles.banner, { height: ScaleSize(200) }]} />
);

/**
 * The small upper line is the popup's own wording from shopText, the large one the shop's name. A
 * missing description drops its line, while a missing name still goes through asText.
 */
export function TitleComponent({ logo, title, description }: Partial<Shop> & { description?: string }): ReactNode {
  // One value for width and height keeps the logo square at whatever scale ScaleSize gives.
  const side = ScaleSize(80);
  return (
    <View style={styles.head}>
      <View>
        <PlaceHolderFastImage
          source={logo}
          placeholder={PLACE_HOLDERS.IMAGE_D}
          resizeMode="cover"
          style={[styles.logo, { width: side, height: side }]}
        />
        <Image source={APP_IMAGES.KIVOSTORE_LABEL as ImageSourcePropType} style={styles.label} />
      </View>
      <View style={styles.names}>
        <StyledText style={[systemWeights.semibold, { fontSize: ScaleSize(15) }]}>{shopText('title')}</StyledText>
        <StyledText style={[systemWeights.bold, { fontSize: ScaleSize(20) }]}>{asText(title)}</StyledText>
        {isValidString(description) && (
          <StyledText style={[styles.light, { fontSize: ScaleSize(13) }]}>{asText(description)}</StyledText>
        )}
      </View>
    </View>
  );
}

/**
 * Worked out once, when the module loads, unlike the sizes inside the components, which are worked
 * out at each render.
 */
const linkText = { color: LINK_GREEN, fontSize: ScaleSize(16) };

/**
 * Puts a remark in brackets: 'last order 20:30' becomes '(last order 20:30)'. For anything but a
 * valid string it gives false, which React draws as nothing.
 */
const note = (text: unknown) => isValidString(text) && <StyledText style={linkText}>{`(${asText(text)})`}</StyledText>;

/**
 * Either part may be missing. With several entries, openingHours moves the first one's note here
 * without its hours, so that entry has only "other", while a later one may have only "default".
 */
const furtherHours = (entry: Hours, index: number) => (
  // An entry is its place.
  <View key={index} style={styles.further}>
    {isValidString(entry.default) && <StyledText style={linkText}>{asText(entry.default)}</StyledText>}
    {note(entry.other)}
  </View>
);

type BodyProps = { infosArray?: Infos; onClickLink: (url: string) => void };

/**
 * Lists the rows that shopRows sorts out: hours and links one below the other, then the social
 * channels side by side. The channels are laid out for three to a line: a separator stands before
 * each one except at index 0, 3, 6 and so on, so five channels get separators before indexes 1, 2
 * and 4. Links are not opened here but handed to onClickLink.
 */
export function BodyComponent({ infosArray, onClickLink }: BodyProps): ReactNode {
  // One flag is enough, since only the first row can unfold.
  const [isExpanded, setExpanded] = useState(false);
  // In top the opening hours come before the links, which is why the code below looks at index 0
  // for the row that unfolds.
  const { top, further, socials } = shopRows(infosArray);
  // The type of a row doubles as the name of its glyph, so a new type in KivostoreInfoType needs a
  // glyph of the same name.
  const icon = (name: string) => getIconItem({ icon: name, iconColor: LINK_GREEN, iconSize: 20 }).iconComponent;
  // Several home pages share one icon. For the types time, home, home, shortcut this is 1, so the
  // row at index 2 goes without an icon and is indented by ICON_GAP instead. Without a home page
  // it is -1, which matches no row.
  const firstHome = top.findIndex(({ type }) => type === KivostoreInfoType.HOME);
  // Markup that StyledText gets as part of the row's text, so the arrow follows the last word. The
  // glyph changes with the state.
  const arrow = ` [@ICOMOON=${ScaleSize(13)}~${isExpanded ? 'arrow_close' : 'arrow_spread'}]`;

  return (
    <View style={styles.body}>
      {top.map(({ type = KivostoreInfoType.TIME, url, text, default: hours, other }, index) => {
        // An hours row has no url of its own, so this also tells links from hours. The press
        // handler relies on it before it passes url on as a string.
        const isLink = isValiSnsdUrl(url);
        // True for the first row alone, and only if there is more to unfold. For 'Mon 8 - 21' with
        // a note and a second entry 'Sat 10 - 19', further holds two entries and the row gets its
        // arrow.
        const opens = index === 0 && further.length > 0;
        const hasIcon = type !== KivostoreInfoType.HOME || index === firstHome;
        const press = () => {
          // The other branch is reached only from the row that opens, because a row that is
          // neither a link nor opens is disabled.
          if (isLink) onClickLink(url);
          else setExpanded(!isExpanded);
        };
        // The outer View keeps the unfolded hours directly under their row and above the next
        // link. A link shows its text and an hours row its default hours. The fallback applies to
        // null or undefined, so an empty text stays empty.
        return (
          <View key={index}>
            <Touchable
              role={isLink ? 'link' : opens ? 'button' : undefined}
              aria-expanded={opens ? isExpanded : undefined}
              disabled={!isLink && !opens}
              onPress={() => ButtonPress(press)}
              style={styles.row}
            >
              {hasIcon && icon(type)}
              <View style={[styles.rowText, !hasIcon && { marginLeft: ICON_GAP }]}>
                <StyledText style={linkText}>{`${asText(text ?? hours)}${opens ? arrow : ''}`}</StyledText>
                {note(other)}
              </View>
            </Touchable>
            {opens && isExpanded && further.map(furtherHours)}
          </View>
        );
      })}
      <View style={styles.socials}>
        {socials.map(({ type = '', url, text }, index) => (
          <View key={index} style={[styles.row, { height: ScaleSize(28) }]}>
            {index % 3 !== 0 && <View style={styles.separator} />}
            <Touchable
              role="link"
              disabled={!isValiSnsdUrl(url)}
              onPress={() => ButtonPress(() => onClickLink(url ?? ''))}
              style={styles.row}
            >
              {icon(type)}
              <StyledText style={linkText}>{asText(text)}</StyledText>
            </Touchable>
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * The dot's top margin sets it beside the first line of the text, and rowText lets a long text
 * shrink and wrap next to it instead of running out of the popup.
 */
const hint = (text: string) => (
  <View style={styles.hint}>
    <View style={styles.dot} />
    <StyledText style={[styles.light, styles.rowText, { fontSize: ScaleSize(14) }]}>{text}</StyledText>
  </View>
);

/**
 * The zone types that have wording of their own. They are also keys of shopText, which is why the
 * tuple is const: find then gives a type that shopText accepts.
 */
const DISCOUNTS = ['start_discount', 'end_discount'] as const;

/**
 * The pictures decide about the whole block: without them neither the heading nor the discount
 * line nor the hints appear.
 */
export function ParkingZoneInfoComponent({ parking_zone_info: zone }: Pick<Partial<Shop>, 'parking_zone_info'>) {
  // Passing this check also means that zone exists, so the lines below read it without a question
  // mark.
  if (!isValidArray<string>(zone?.images)) return null;
  // 'start_discount' and 'end_discount' find their own text; another type, or none, gets that of
  // 'any_discount'.
  const discount = shopText(DISCOUNTS.find((type) => type === zone.type) ?? 'any_discount');
  // The %s is filled with the discount's text by Sprintf below, so a published guide needs that
  // mark to show it. Here the fallback is for null and undefined only, whereas wordsOf also
  // replaces a text that is not a valid string.
  const guide = GetScriptData('POPUP_VIEWS', 'kivoplace_popup', 'message', 'guide_1') ?? '파킹존에서 %s 시 할인 적용';
  // Serves twice: as the heading and as the label of the pictures.
  const title =
    GetScriptData('POPUP_VIEWS', 'kivoplace_popup', 'title', 'parking_zone') ?? `${shopText('title')} 파킹존`;
  return (
    <View style={styles.parking}>
      <View style={styles.row}>
        <Image source={APP_IMAGES.KIVOSTORE_PARKING as ImageSourcePropType} style={styles.parkingIcon} />
        <StyledText style={[systemWeights.bold, styles.rowText, { fontSize: ScaleSize(18) }]}>{title}</StyledText>
      </View>
      <View style={styles.row}>
        <StyledText style={[styles.value, { fontSize: ScaleSize(14) }]}>{asText(zone.display_value)}</StyledText>
        <View style={styles.separator} />
        <StyledText style={[systemWeights.medium, styles.rowText, { fontSize: ScaleSize(14) }]}>
          {Sprintf(guide, discount)}
        </StyledText>
      </View>
      <PictureShow pictures={zone.images} label={title} style={[styles.zonePictures, { height: ScaleSize(200) }]} />
      {hint(shopText('checkPlace'))}
      {hint(shopText('seeMap'))}
    </View>
  );
}

/**
 * Sizes that follow the scale are mostly set inline at render; the negative margin of socials is
 * worked out once, at load. The label hangs over the logo's edge by its negative top and right.
 */
const styles = StyleSheet.create({
  banner: { borderTopLeftRadius: 6, borderTopRightRadius: 6 },
  head: { flexDirection: 'row', gap: 12, marginTop: 20 },
  logo: { borderRadius: 4, overflow: 'hidden', ...lightAllBorder },
  label: { position: 'absolute', top: -10, right: -12, width: 24, height: 20 },
  // Clear of the label that sticks out of the logo.
  names: { flex: 1, gap: 2, paddingLeft: 6 },
  light: { color: APP_COLOR.appLightText },
  body: { marginTop: 16, gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center' },
  rowText: { flexShrink: 1 },
  further: { marginLeft: 24, marginTop: 4 },
  // Its rows are higher than their texts, which stand as far apart as those above.
  socials: { flexDirection: 'row', flexWrap: 'wrap', marginTop: -ScaleSize(4.5) },
  separator: { width: 1, height: 14, marginHorizontal: 6, backgroundColor: APP_COLOR.normalBorder },
  parking: { marginTop: 24, paddingTop: 24, gap: 8, ...lightTopBorder },
  parkingIcon: { width: 24, height: 20, marginRight: 6 },
  value: { color: PARTNER_GREEN, ...systemWeights.bold },
  zonePictures: { marginVertical: 12, borderRadius: 8 },
  hint: { flexDirection: 'row', alignItems: 'flex-start', gap: 6 },
  dot: { width: 4, height: 4, borderRadius: 2, marginTop: 8, backgroundColor: APP_COLOR.appLightText },
});
