/*
 * Draws one pass as a card, with an optional row of dates above it and a description that folds
 * out below. The class holds two switches, selected and unfolded, and hands them with the record
 * to RenderBooster, which keeps no state of its own. The dots on the card go through
 * toggleDetailInfo, while a press on the card goes to onSelectItem and changes nothing here. The
 * class also writes its two operations into the record itself, so code that holds only the record
 * can steer the card.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { PlaceHolderFastImage } from '../../../OvRNLibrary/src/common/images/PlaceHolderFastImage';
import { RenderVectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import type { Booster } from '../../api/answers';
import { ExcuteFunction } from '../../foundation/extension';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES } from '../../foundation/looks/images';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { GetScriptData } from '../../foundation/scriptDocument';
import { isValidArray, isValidFunction, isValidString, type AnyRecord } from '../../foundation/values';
import { TimeStampToString } from '../../foundation/words/formats';
import { APP_TEXT } from '../../foundation/words/texts';
import { StartAnimation } from '../../script/view/controls';

/**
 * A minimum for the card, not a fixed height: an unfolded description makes it taller.
 */
export const BOOSTER_ITEM_HEIGHT = 154;
export const BOOSTER_IMAGE_HEIGHT = 154;
/**
 * Takes up room only with showIssuedDate, when the row of dates stands above the card.
 */
export const BOOSTER_DATE_HEIGHT = 32;
export const BOOSTER_ITEM_MARGIN_HORIZONTAL = 16;
/**
 * The card sets no top margin itself; BoosterList uses this as the inset above its first card.
 */
export const BOOSTER_ITEM_MARGIN_TOP = 16;
export const BOOSTER_ITEM_MARGIN_BOTTOM = 16;

const GREEN = '#00A843';
const UNFOLDING = 100;

/** What the card says of its agreements, such as an insurance that comes with the pass. */
function agreementMarks({ ok_agreements: keys }: Partial<Booster>): string {
  // A pass without agreements leaves the place of the marks empty.
  if (!isValidArray<string>(keys)) return '';
  // Without agreements in the script document each lookup misses, and the result is an empty
  // string rather than an error.
  const agreements = GetScriptData<AnyRecord>('SERVER_INFO', 'booster_info', 'agreements') ?? {};
  // Titles follow the order of the keys and are joined with nothing between them: "A" and "B" give
  // "AB". A key that has no record or no title adds nothing.
  return keys.map((key) => agreements[key]?.agreement_title ?? '').join('');
}

/**
 * Gets the whole record spread into its props and shows the amounts as they come, without
 * calculating. The upper block appears when there is a discount or an original price, and each of
 * the two is left out on its own. The price to pay has its line in any case, empty if missing.
 */
function Price({ discount, original_price: original, discount_price: price }: Partial<Booster>) {
  const hasDiscount = isValidString(discount);
  return (
    <View style={styles.prices}>
      {(hasDiscount || isValidString(original)) && (
        <View style={styles.before}>
          {hasDiscount && (
            <View style={styles.tag}>
              <StyledText style={styles.discount}>{discount}</StyledText>
              <View style={styles.notch} />
            </View>
          )}
          {isValidString(original) && (
            <StyledText numberOfLines={1} style={styles.original}>
              {original}
            </StyledText>
          )}
        </View>
      )}
      <StyledText numberOfLines={1} style={[styles.price, { fontSize: ScaleSize(20) }]}>
        {price ?? ''}
      </StyledText>
    </View>
  );
}

/**
 * The callbacks also decide the look: without onSelectItemFn the card is no button and has no
 * arrow.
 */
type BoosterProps = {
  item: Partial<Booster>;
  selected?: boolean;
  showDetailInfo?: boolean;
  onSelectItemFn?: (item: Partial<Booster>) => void;
  toggleDetailInfoFn?: () => void;
  backgroundColor?: string;
};

/**
 * A plain function without hooks, so it may be called directly inside a render method, as
 * BoosterItemCard does. The caller keeps selected and showDetailInfo and passes them in anew each
 * time.
 */
export function RenderBooster(props: BoosterProps): ReactNode {
  const { item, selected = false, showDetailInfo = false, onSelectItemFn, toggleDetailInfoFn } = props;
  const { title, summary, description, image_url: picture } = item;
  const canSelect = isValidFunction(onSelectItemFn);
  // Both the dots and the unfolded part depend on this, so showDetailInfo has no visible effect on
  // a pass without a description.
  const hasDetails = isValidString(description);
  const content = (
    <>
      <View style={styles.top}>
        <StyledText numberOfLines={1} style={[styles.title, { fontSize: ScaleSize(16) }]}>
          {title ?? ''}
        </StyledText>
        <StyledText numberOfLines={1} style={styles.marks}>
          {agreementMarks(item)}
        </StyledText>
      </View>
      <View style={styles.middle}>
        {isValidString(picture) ? (
          <PlaceHolderFastImage source={picture} resizeMode="contain" style={styles.picture} />
        ) : (
          <Image source={APP_IMAGES.BOOSTER_DEFAULT_ICON as ImageSourcePropType} style={styles.picture} />
        )}
        <View style={styles.texts}>
          <StyledText numberOfLines={2} style={{ fontSize: ScaleSize(13), color: APP_COLOR.appLightText }}>
            {summary ?? ''}
          </StyledText>
          <Price {...item} />
        </View>
      </View>
    </>
  );
  // The arrow and the dots are siblings of the pressable content and lie over it. A press on the
  // dots therefore unfolds the card without selecting it, and the arrow lets touches through to
  // the content beneath.
  return (
    <View
      style={[styles.card, { backgroundColor: props.backgroundColor ?? '#ffffff' }, selected && { borderColor: GREEN }]}
    >
      {canSelect ? (
        <Touchable role="button" hitSlop={8} style={styles.pressable} onPress={() => ButtonPress(onSelectItemFn, item)}>
          {content}
        </Touchable>
      ) : (
        <View>{content}</View>
      )}
      {canSelect && (
        <View style={styles.arrow}>
          {RenderVectorIcon({ vectorIconNames: { customIconName: 'arrow_next' }, iconStyle: { color: '#BDBDBD' } })}
        </View>
      )}
      {hasDetails && (
        <Touchable
          role="button"
          aria-label={`${title}, ${APP_TEXT('APP_COMMON', 'BUTTON', 'DETAIL')}`}
          aria-expanded={showDetailInfo}
          style={styles.options}
          onPress={() => ButtonPress(toggleDetailInfoFn)}
        >
          {RenderVectorIcon({
            vectorIconNames: { simpleLineIconName: 'options' },
            iconStyle: { color: showDetailInfo ? '#616161' : '#BDBDBD' },
          })}
        </Touchable>
      )}
      {showDetailInfo && hasDetails && (
        <View style={styles.details}>
          <StyledText style={{ fontSize: ScaleSize(13), lineHeight: ScaleSize(20) }}>{description}</StyledText>
        </View>
      )}
    </View>
  );
}

/** Each card writes them into its record, for whoever has only that. Without a value they turn round how it stands. */
export type CardOperations = {
  selectBoosterItem?: (value?: boolean) => void;
  toggleDetailInfo?: (value?: boolean) => void;
};

type CardProps = {
  /**
   * The caller's own object, which the card extends with its operations; it must not be frozen, or
   * Object.assign throws.
   */
  item?: Booster & CardOperations;
  showIssuedDate?: boolean;
  available?: boolean;
  backgroundColor?: string;
  onSelectItem?: (item: Partial<Booster>) => void;
  /**
   * Told when the details open, not when they close.
   */
  showDetailInfoFn?: (item: Partial<Booster>) => void;
};

/** A pass in a list. */
export class BoosterItemCard extends SafeMountComponent<CardProps, { selected: boolean; showDetailInfo: boolean }> {
  static componentName = 'BoosterItemCard';

  state = { selected: false, showDetailInfo: false };

  constructor(props: CardProps) {
    super(props);
    // Has to come after super: the two operations are arrow function fields, which exist only once
    // super has returned. From here on the record can be used to steer the card, even before the
    // first render.
    this.lendOperations();
  }

  componentDidUpdate({ item: before }: CardProps): void {
    // A different object has not been given the operations yet, even if it describes the same
    // pass. The same object still carries them, so nothing is written again.
    if (this.props.item !== before) this.lendOperations();
  }

  /**
   * The operations are bound to this card, so they work when called from the record. If two cards
   * share one record, the card that wrote last is the one that answers.
   */
  private lendOperations(): void {
    const { selectBoosterItem, toggleDetailInfo } = this;
    if (this.props.item) Object.assign(this.props.item, { selectBoosterItem, toggleDetailInfo });
  }

  /**
   * The default is worked out at each call: on an unselected card a call without a value means
   * true, and the next one means false. A call with the value it already has ends early, without
   * an animation.
   */
  selectBoosterItem = (selected = !this.state.selected): void => {
    if (selected === this.state.selected) return;
    StartAnimation(UNFOLDING);
    // Folds the details in both directions, on selecting and on deselecting.
    this.setState({ selected, showDetailInfo: false });
  };

  toggleDetailInfo = (showDetailInfo = !this.state.showDetailInfo): void => {
    if (showDetailInfo === this.state.showDetailInfo) return;
    StartAnimation(UNFOLDING);
    this.setState({ showDetailInfo });
    // Uses the argument and not the state, since setState may not have taken effect yet. For the
    // same reason the callback should not count on the card being unfolded already.
    if (showDetailInfo && this.props.item) ExcuteFunction(this.props.showDetailInfoFn, this.props.item);
  };

  /**
   * The state is spread into RenderBooster, so its field names must stay the same as those in
   * BoosterProps.
   */
  render(): ReactNode {
    const { item, showIssuedDate, backgroundColor, onSelectItem } = this.props;
    if (!item) return <View />;
    return (
      <View style={[styles.item, { backgroundColor }]}>
        {showIssuedDate && (
          <View style={styles.dates}>
            <StyledText style={styles.date}>{`구매일 : ${TimeStampToString(item.start_time, 'll')}`}</StyledText>
            <StyledText style={styles.date}>{` - ${TimeStampToString(item.end_time, 'll')}`}</StyledText>
          </View>
        )}
        {RenderBooster({
          item,
          ...this.state,
          onSelectItemFn: onSelectItem,
          // Wrapped so that no argument of the press can be taken for the new value; each press
          // simply turns the state round.
          toggleDetailInfoFn: () => this.toggleDetailInfo(),
        })}
      </View>
    );
  }
}

/**
 * The arrow and the dots are placed from the top of the card, so they stay put when it unfolds.
 * The dots end at 100 + 48 = 148, within the minimum height of 154. The negative margin of the
 * details undoes the card's padding of 16, so their tint reaches the edges. The notch is a slanted
 * bar in the card's default white that cuts off the end of the discount tag; a card in another
 * color would need it changed too.
 */
const styles = StyleSheet.create({
  item: { marginHorizontal: BOOSTER_ITEM_MARGIN_HORIZONTAL, marginBottom: BOOSTER_ITEM_MARGIN_BOTTOM },
  dates: { height: BOOSTER_DATE_HEIGHT, flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  date: { fontSize: 13, color: APP_COLOR.appLightText },
  card: {
    minHeight: BOOSTER_ITEM_HEIGHT,
    padding: 16,
    borderWidth: 1,
    borderColor: '#D3D3D2',
    borderRadius: 8,
    overflow: 'hidden',
  },
  // The keyboard's focus is drawn around it, clear of the texts.
  pressable: { margin: -8, padding: 8 },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  title: { color: GREEN, flexShrink: 1, ...systemWeights.bold },
  marks: { fontSize: 12, color: APP_COLOR.appLightText },
  middle: { height: 102, flexDirection: 'row', alignItems: 'center', gap: 12, paddingRight: 28 },
  picture: { width: 62, height: 62 },
  texts: { flex: 1, gap: 6 },
  prices: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  before: { gap: 2 },
  tag: {
    flexDirection: 'row',
    alignSelf: 'flex-start',
    backgroundColor: '#E35141',
    paddingLeft: 6,
    paddingRight: 12,
    overflow: 'hidden',
  },
  discount: { color: '#ffffff', fontSize: 11, lineHeight: 16 },
  notch: {
    position: 'absolute',
    right: -6,
    top: 0,
    width: 10,
    height: 20,
    backgroundColor: '#ffffff',
    transform: [{ skewX: '-20deg' }],
  },
  original: { fontSize: 12, color: APP_COLOR.appLightText, textDecorationLine: 'line-through' },
  price: { ...systemWeights.bold, flexShrink: 1 },
  arrow: { position: 'absolute', right: 12, top: 60, pointerEvents: 'none' },
  options: {
    position: 'absolute',
    right: 0,
    top: 100,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
  details: { margin: -16, marginTop: 0, padding: 16, backgroundColor: '#E7F9EE' },
});
