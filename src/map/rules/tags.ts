/** The small coloured tags of a vehicle: the service says which apply, the script data what they look like and do. */
import { CARE_SELECTOR_KEY, COUPON_SELECTOR_KEY, GetCurOperatingOption } from '../../api/operatingOptions';
import { ExcuteFunction } from '../../foundation/extension';
import { IsCurrentRiding } from '../../foundation/rideStore';
import { getValidObject, isRecord, isValidString, Sprintf } from '../../foundation/values';
import { button, icon, image, label, view } from '../../script-data/vocabulary';
import { GetScript } from '../../script/engine/scripts';
import type { FunctionBlock, ScriptNode, ScriptRecord, StyleRecord } from '../../script/engine/types';
import type { LocationItem } from '../types';

type Glyph = { iconNames: ScriptRecord; size?: number; style?: StyleRecord };
type Picture = { source: unknown; size?: number; style?: StyleRecord };
/**
 * A function is run when the tag is drawn, not when the script data is read.
 */
type Color = string | (() => string);

export interface Tag {
  /** The coupon of a ride has none. */
  key?: string;
  text: string;
  textKey?: string;
  tagColor?: Color;
  textColor?: Color;
  preImage?: Picture;
  preIcon?: Glyph;
  icon?: Glyph;
  image?: Picture;
  /** Makes the tag a button. */
  action?: FunctionBlock & { key?: string };
  props?: ScriptRecord;
  style?: StyleRecord;
}

/**
 * Partial, because the service may send keys that the script data has no look for.
 */
type Templates = Partial<Record<string, Tag>>;

/** The vehicle's fare is not known yet; an empty list says that it has no tags. */
const NOT_LOADED = [{ key: 'defaultTag', value: 'true' }];

/**
 * The option that the rider picked, or undefined. Without an option the id becomes NaN, which is
 * not above 0 either.
 */
const chosen = (selector: string) => {
  const option = GetCurOperatingOption(selector);
  return Number(option?.id) > 0 ? option : undefined;
};

/**
 * Keeps the order in which the service sent the tags and lets through those with a template, a
 * value that applies and a text. A list that is no array is replaced by the one default tag, which
 * shows only if the current set has a template for it.
 */
export function GetLocationItemAllTag({
  locationItem,
  excludeTags = [],
}: {
  locationItem?: LocationItem | null;
  excludeTags?: string[];
}): Tag[] {
  if (!locationItem) return [];
  const isRiding = IsCurrentRiding();
  const templates: Templates = GetScript('ItemCard', isRiding ? 'operatingTypeTags' : 'notOperatingTypeTags');
  const sent = getValidObject<unknown[]>(locationItem, 'rate_system', 'tags');
  const tags = (Array.isArray(sent) ? sent.filter(isRecord) : NOT_LOADED).flatMap(({ key, value }): Tag[] => {
    // Excluded keys take the same way out as unknown ones.
    const template = excludeTags.includes(key) ? undefined : getValidObject<Tag>(templates, key);
    if (!template || !isValidString(value) || value === 'false') return [];
    const text = textOf(template, key, value, isRiding);
    // The template is spread into a new object, so the text of one vehicle does not get into the
    // shared script data.
    return text === '' ? [] : [{ ...template, key, text }];
  });
  // The coupon does not come from the sent list, so `excludeTags` has no hold on it.
  const coupon = isRiding ? couponTag(templates) : undefined;
  return coupon ? [coupon, ...tags] : tags;
}

/**
 * The fee shows the sent value itself. For other tags the value only says that they apply, and the
 * words come from the template or the chosen plan.
 */
function textOf({ text }: Tag, key: string, value: string, isRiding: boolean): string {
  if (key === 'feeForRiding') return value;
  // Its text may be no more than the place for the plan's name.
  if (key === 'kivoterCare' && isRiding) return chosen(CARE_SELECTOR_KEY)?.title ?? Sprintf(text);
  return text;
}

/**
 * Without a chosen coupon this is the invitation to apply one. With one, a template text of "-%s"
 * and a display value of "1,000" give "-1,000". If the template is absent, there is no coupon tag.
 */
function couponTag({ appliedCoupon, applyCoupon }: Templates): Tag | undefined {
  const coupon = chosen(COUPON_SELECTOR_KEY);
  if (!coupon) return applyCoupon;
  return appliedCoupon && { ...appliedCoupon, text: Sprintf(appliedCoupon.text, coupon.display_value) };
}

const HEIGHT = 28;
const ICON_SIZE = 15;
/** It is lower than a thumb. */
const BESIDE = { top: 8, bottom: 8 };

const colorOf = (color: Color | undefined): string | undefined =>
  typeof color === 'function' ? (ExcuteFunction(color) as string) : color;

/** The script node that draws a tag. */
export function MakeTagScript(tag: Tag): ScriptNode {
  const { key, preImage, preIcon, icon: postIcon, image: postImage, action, props } = tag;
  const color = colorOf(tag.textColor);
  // The glyph's own style comes last and may override both the margin and the text colour.
  const glyph = ({ iconNames, size = ICON_SIZE, style }: Glyph, margin: StyleRecord) =>
    icon(iconNames, size, { ...margin, color, ...style });
  // The order here is the order on the screen; parts that the tag lacks are undefined and must go
  // before the list becomes children.
  const children = [
    preImage && image(preImage.source, { marginRight: 4, ...preImage.style }),
    preIcon && glyph(preIcon, { marginRight: 4 }),
    label(tag.text, { textAlign: 'center', color, fontSize: 12, fontWeight: '600' }, { key: tag.textKey }),
    postIcon && glyph(postIcon, { marginLeft: 6 }),
    postImage && pictureAfter(postImage),
  ].filter((child) => child !== undefined);
  // A side with a picture gets less padding than the 8 of a bare side. The tag's style comes last,
  // so it can replace any of these values.
  const frame = {
    height: HEIGHT,
    borderRadius: 6,
    backgroundColor: colorOf(tag.tagColor),
    marginRight: 8,
    marginTop: 8,
    alignItems: 'center',
    paddingLeft: preImage || preIcon ? 6 : 8,
    paddingRight: postImage || postIcon ? 4 : 8,
    ...tag.style,
  };
  if (!action) return view({ flexDirection: 'row', ...frame }, children, { props });
  // With `BESIDE` a tag of the standard height can be touched over 8 + 28 + 8 = 44 points, unless
  // its own props bring another `hitSlop`.
  return button(
    { style: frame, props: { hitSlop: BESIDE, ...props }, analyticsKey: key && `ItemTag_${key}` },
    action,
    children,
  );
}

const pictureAfter = ({ source, size = ICON_SIZE, style }: Picture) =>
  image(source, { width: size, height: size, marginLeft: 6, ...style });
