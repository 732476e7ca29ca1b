/*
 * Builds the form of ride options as script data, fed from one object,
 * locationItem.riding_selector. Each option has a name there, and the same name serves as field
 * key, as data path through selector and, for rows that may be absent, as the visibility test
 * through exists. The two fee rows only display; speed mode, insurance, fare type and coupon are
 * named in validateInputs, where they start as valid, so the form can be complete without a touch.
 * The sliders find their icons and pictures by a text path back into the exported form.
 */
import { APP_COLOR } from '../../foundation/looks/colors';
import type { ScriptNode, ScriptRecord } from '../../script/engine/types';
import { t } from '../../texts/leaf';
import { bound, button, icon, image, label, node, openMenu, remote, run, text, view } from '../vocabulary';
import { SPEED_MODE_SWITCH } from '../views/speedModeSwitch';

import { type FormRow, type FormScript, NOT_SET } from './parts';

const { GREEN, GREY, WHITE } = APP_COLOR.KIVOTER;

/**
 * Binds to one option of the current vehicle: selector('riding_fee_type') reads
 * locationItem^riding_selector^riding_fee_type. A longer path works as well, as in the fee rows,
 * which append ^data^0^title.
 */
const selector = (name: string) => bound(`locationItem^riding_selector^${name}`);

/**
 * Adds a test to the same binding, so that a row shows only when its option is present in the
 * data. The comparison is with undefined alone: an option that is null, 0 or an empty string still
 * counts as present.
 */
const exists = (name: string) => ({ ...selector(name), functionString: 'return value !== undefined' });

const infoIcon = icon('info', 20, { color: GREY[600] });

/**
 * The three calls differ in the analytics key, the menu that opens and where the icon sits in its
 * box: at the left edge beside the speed switch, centred beside a fee title.
 */
const infoButton = (analyticsKey: string, menuKey: string, justifyContent: string) => {
  // hitSlop reaches 8 beyond each side, so the 32 by 32 box takes touches over 48 by 48 without
  // taking more room in the row.
  const props = { buttonStyle: { alignItems: 'center', justifyContent }, hitSlop: 8 };
  return button({ analyticsKey, style: { width: 32, height: 32 }, props }, openMenu(menuKey), [infoIcon]);
};

/**
 * These texts live under ItemCard, not under FormFields as those from formText do.
 * guideText('riding_fee_type^coachmarks^tip') reads
 * SCRIPT_TEXT^ItemCard^RidingFeeSelectView^riding_fee_type^coachmarks^tip.
 */
const guideText = (path: string) => text(`SCRIPT_TEXT^ItemCard^RidingFeeSelectView^${path}`);

const coachWords = (path: string) =>
  label(guideText(path), { color: WHITE, fontSize: 16, lineHeight: 24, fontWeight: '700' });

const cover = { resizeMode: 'cover' };

// Positions such as "mask_rect_top^-16" stand for an edge of the clear window that the guide leaves, and a distance.

const safeModeTooltip = {
  key: 'Tooltip_SafeMode',
  action: 'None',
  message: guideText('riding_speed_mode^tooltip^message'),
  messageStyle: { fontSize: 14, lineHeight: 18 },
  dimView: false,
  disableTouch: false,
  forceTop: true,
  mask: {
    coachmarks: [
      {
        style: {
          position: 'absolute',
          flexDirection: 'column',
          alignItems: 'center',
          bottom: 'mask_rect_center_y^0',
          right: 30,
        },
        scripts: [
          coachWords('riding_speed_mode^coachmarks^text'),
          image('COACHMARK_ARROW_01', { marginTop: 8, width: 39, height: 43 }, cover),
        ],
      },
    ],
  },
};

/**
 * The visibility test stands on the inner view and not on the form row, because the vehicle title
 * shares that row and has to stay when the vehicle offers no speed mode. SPEED_MODE_SWITCH is
 * spread last, so its members win over selector and tooltip if they ever share a name.
 */
const vehicleAndSpeedMode: ScriptNode[] = [
  node(
    'LocationItemTitle',
    {},
    { props: { style: {}, showAvailableDistance: false, locationItem: bound('locationItem') } },
  ),
  view(
    { height: 44, flexDirection: 'row', alignItems: 'flex-start' },
    [
      infoButton('speed_mode_link', 'UserGuide_SafeMode', 'flex-start'),
      node(
        'SwitchField',
        {},
        {
          props: {
            selector: selector('riding_speed_mode'),
            tooltip: safeModeTooltip,
            ...SPEED_MODE_SWITCH,
          },
        },
      ),
    ],
    { visibility: exists('riding_speed_mode') },
  ),
];

/** Shown only; nothing is chosen here. */
const fee = (name: 'unlock_fee' | 'riding_fee', style: ScriptRecord): FormRow => ({
  viewStyle: {},
  visibility: exists(name),
  fields: [
    {
      key: name,
      type: 'DynamicComponent',
      props: {
        style: { flex: 1, flexDirection: 'row', alignItems: 'center', ...style },
        scripts: [
          label(selector(`${name}^data^0^title`), { color: GREY[1100], fontSize: 15, fontWeight: '600' }),
          infoButton('unlock_fee_link', 'UserGuide_Price', 'center'),
          view({ flexGrow: 1 }),
          label(selector(`${name}^data^0^price`), { color: GREY[800], fontSize: 15, fontWeight: '400' }),
        ],
      },
    },
  ],
});

/**
 * Holds what the insurance and fare sliders have in common. The look is spread last and replaces
 * whole members, not single style values: passing a style there would drop the background and the
 * border set here. The two script keys are paths written as text, so renaming the form,
 * iconScripts or imageScripts breaks the lookup without a type error. NOT_SET on flexGrow removes
 * an inherited value instead of setting one.
 */
const slider = (name: string, menuKey: string, look: ScriptRecord) => ({
  selector: selector(name),
  selectorPadding: 4,
  titleStyle: { fontSize: 15, fontWeight: '600', color: GREY[1000], marginVertical: 2 },
  iconScriptsKey: 'FormFields^RidingFeeSelectView^iconScripts',
  imageScriptsKey: 'FormFields^RidingFeeSelectView^imageScripts',
  titleLink: {
    style: {
      iconName: { customIconName: 'info' },
      viewStyle: { width: 40, height: 40 },
      iconStyle: { fontSize: 20, color: GREY[600], marginBottom: 3, marginLeft: -6 },
    },
    ...openMenu(menuKey),
  },
  detailText: { key: 'price' },
  detailTextStyle: { flex: 1, flexGrow: NOT_SET },
  style: { backgroundColor: GREY[200], borderRadius: 8, borderWidth: 1, borderColor: GREY[300] },
  ...look,
});

/**
 * The underline is placed absolutely, so it adds no height to the column. At 44 high with a bottom
 * of -26, it starts 18 above the lower edge of the words and hangs 26 below it.
 */
const tip = view({ alignItems: 'center' }, [
  view(
    {
      backgroundColor: GREEN[200],
      borderRadius: 100,
      width: 44,
      height: 28,
      alignItems: 'center',
      justifyContent: 'center',
      marginBottom: 16,
    },
    [label('TIP', { color: WHITE, fontSize: 16, fontWeight: '700' })],
  ),
  coachWords('riding_fee_type^coachmarks^tip'),
  image(
    'COACHMARK_UNDERLINE',
    { position: 'absolute', width: 172, height: 44, left: -12, bottom: -26 },
    { resizeMode: 'stretch' },
  ),
]);

/**
 * Two notes frame the clear window around the fare slider. The first is anchored by its bottom to
 * the window's top edge, so longer words grow upwards and away from the slider; the second is
 * anchored by its top to the lower edge and grows downwards. With left and right both 0, the
 * second spans the full width, which is what lets alignItems centre the tip.
 */
const fareTooltip = {
  key: 'Tooltip_RidingFee',
  action: 'None',
  style: { flex: 1, flexGrow: 1 },
  mask: {
    rect: { inset: { width: 12, height: 8 }, offset: 2 },
    radius: 8,
    coachmarks: [
      {
        style: { position: 'absolute', flexDirection: 'row', left: 24, bottom: 'mask_rect_top^-16' },
        scripts: [
          coachWords('riding_fee_type^coachmarks^text'),
          image('COACHMARK_ARROW_02', { marginLeft: -16, marginTop: 8, width: 42, height: 34 }, cover),
        ],
      },
      {
        style: {
          position: 'absolute',
          flexDirection: 'column',
          alignItems: 'center',
          top: 'mask_rect_bottom^32',
          left: 0,
          right: 0,
        },
        scripts: [tip],
      },
    ],
  },
};

/**
 * Draws a full box where form fields otherwise have an underline. The shared field style sets
 * borderBottomWidth 2 and a bottom colour, and a value for one side beats the general one, so both
 * are taken out with NOT_SET; then width 1 and GREY[500] hold on all four sides. In the value
 * text, row-reverse starts from the right, which puts the end time at the far end of the line.
 */
const couponField = {
  selector: selector('available_coupon'),
  titleStyle: { fontSize: 15, fontWeight: '600', color: GREY[1000], marginBottom: 10 },
  textStyle: { fontSize: 14, color: GREY[700], fontWeight: '600', marginLeft: 12, marginRight: 8 },
  borderStyle: {
    height: 44,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: GREY[500],
    borderBottomWidth: NOT_SET,
    borderBottomColor: NOT_SET,
  },
  dropdownStyle: {},
  itemStyle: { flexDirection: 'row' },
  highlightStyle: { buttonStyle: { backgroundColor: GREY[300] }, textStyle: { color: GREY[900] } },
  valueTextKey: 'title_with_value',
  valueText: {
    format: '%1$s',
    keys: ['title_with_value'],
    child: {
      style: {
        flexGrow: 1,
        flexDirection: 'row-reverse',
        justifyContent: 'space-between',
        alignItems: 'center',
        marginLeft: 12,
      },
      scripts: node(
        'TimeStampText',
        { color: GREY[800], fontSize: 12, fontWeight: '500' },
        { props: { timestamp: bound('end_time'), format: '~ MMM Do' } },
      ),
    },
  },
  getOptionDatas: run('GetAvaliableCoupon'),
  onOptionSelected: run('OnSelectCoupon'),
};

/**
 * Maps the key of a choice to the name of its glyph. The two sides are not always alike:
 * riding_plan_lite draws riding_plan_light, and riding_fare_odometer draws riding_fare_dist. A new
 * choice needs an entry here to get an icon and a picture.
 */
const CHOICE_ICONS = {
  riding_plan_lite: 'riding_plan_light',
  riding_plan_standard: 'riding_plan_standard',
  riding_plan_premium: 'riding_plan_premium',
  riding_fare_time: 'riding_fare_time',
  riding_fare_odometer: 'riding_fare_dist',
};

/**
 * One object serves every choice in imageScripts, so a change to it shows on all of them.
 */
const choicePicture = {
  style: { width: 32, height: 32 },
  source: remote('/default/item_card_riding_fare_dist_def.png'),
  sel_source: remote('/default/item_card_riding_fare_dist_sel.png'),
};

/**
 * Keeps the keys of CHOICE_ICONS and builds a new value for each from its glyph. For iconScripts,
 * riding_plan_lite becomes { iconNames: { customIconName: 'riding_plan_light' } }; for
 * imageScripts the glyph is ignored. Both tables therefore have the same keys.
 */
const forEachChoice = <T>(make: (glyph: string) => T) =>
  Object.fromEntries(Object.entries(CHOICE_ICONS).map(([key, glyph]) => [key, make(glyph)]));

/** The choices before a ride starts. The sheet around it holds the buttons. */
export const RidingFeeSelectView: FormScript & { iconScripts: ScriptRecord; imageScripts: ScriptRecord } = {
  analyticsKey: 'RidingFeeSelectView',
  style: { marginHorizontal: -22 },
  contentContainerStyle: { paddingHorizontal: 22 },
  formField: {
    datas: [
      {
        viewStyle: {},
        fields: [
          {
            key: 'riding_speed_mode',
            type: 'DynamicComponent',
            props: {
              style: {
                flex: 1,
                flexDirection: 'row',
                alignItems: 'center',
                paddingBottom: 16,
                borderBottomWidth: 1,
                borderBottomColor: GREY[400],
                marginBottom: 6,
              },
              scripts: vehicleAndSpeedMode,
            },
          },
        ],
      },
      fee('unlock_fee', { marginVertical: 8 }),
      fee('riding_fee', {}),
      {
        visibility: exists('insurance_plan'),
        fields: [
          {
            title: text('RIDING^VEHICLE_CARD^KIVOTER_CARE'),
            key: 'insurance_plan',
            type: 'SliderSelectButton',
            props: slider('insurance_plan', 'UserGuide_Insurance', {
              buttonStyle: { paddingVertical: 8 },
              textStyle: { marginBottom: 4 },
              iconStyle: { fontSize: 32, marginTop: 2 },
            }),
          },
        ],
      },
      {
        viewStyle: { marginTop: 12, marginBottom: 8 },
        visibility: exists('riding_fee_type'),
        fields: [
          {
            title: text('RIDING^VEHICLE_CARD^FEE'),
            key: 'riding_fee_type',
            type: 'SliderSelectButton',
            props: slider('riding_fee_type', 'UserGuide_Price', {
              buttonStyle: { flexDirection: 'row', paddingVertical: 8 },
              iconStyle: { fontSize: 32, marginRight: 8, marginLeft: -2 },
              textStyle: { marginVertical: 10 },
              descriptionText: {
                key: 'description',
                style: { color: GREEN[300], fontSize: 13, fontWeight: '600', textAlign: 'center', marginTop: 16 },
              },
              tooltip: fareTooltip,
            }),
          },
        ],
      },
      {
        viewStyle: { marginTop: 12, paddingTop: 16, borderTopWidth: 1, borderTopColor: GREY[400] },
        fields: [
          {
            title: { SELECT_LOCALE: t('쿠폰', 'Coupon', 'คูปอง') },
            key: 'available_coupon',
            type: 'DropdownMenuField',
            props: couponField,
          },
        ],
      },
    ],
    extentionProps: {
      validateInputs: { riding_speed_mode: true, insurance_plan: true, riding_fee_type: true, available_coupon: true },
      state: { focusedKey: NOT_SET },
      lastInputKey: NOT_SET,
    },
  },
  iconScripts: forEachChoice((customIconName) => ({ iconNames: { customIconName } })),
  imageScripts: forEachChoice(() => choicePicture),
};
