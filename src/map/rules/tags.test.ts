/*
 * Checks which tags GetLocationItemAllTag makes of the list that the service sends, and which node
 * MakeTagScript draws for one. The looks come from the script document, the coupon and the plan
 * from the operating options, and the ride store decides which of the two sets of templates
 * counts. All three are state outside the tests, so it is set anew before each test and the ride
 * is ended after it.
 */
import { ResetCurOperatingOption, SetCurOperatingOption } from '../../api/operatingOptions';
import { rideEnded, rideRestored } from '../../foundation/rideStore';
import { SetScriptDocument } from '../../foundation/scriptDocument';
import type { AnyRecord } from '../../foundation/values';
import { GetLocationItemAllTag, MakeTagScript } from './tags';

/**
 * Each text equals its key, so the expected lists show which template was used.
 */
const named = (...keys: string[]) => Object.fromEntries(keys.map((key) => [key, { text: key }]));
/**
 * `defaultTag` and `isLateNight` have no template for a ride, and the coupon and care tags have
 * none outside it.
 */
const ItemCard = {
  notOperatingTypeTags: named('defaultTag', 'feeForRiding', 'discountScooter', 'isLateNight'),
  operatingTypeTags: {
    ...named('feeForRiding', 'discountScooter', 'applyCoupon'),
    appliedCoupon: { text: '-%s' },
    kivoterCare: { text: '%s' },
  },
};

beforeEach(() => {
  SetScriptDocument({ VIEW_SCRIPTS: { ALL_SCRIPTS: { ItemCard } } });
  ResetCurOperatingOption();
});
// A ride left running would make the next test read `operatingTypeTags`.
afterEach(rideEnded);

const tagged = (tags: Record<string, unknown>): AnyRecord => ({
  rate_system: { tags: Object.entries(tags).map(([key, value]) => ({ key, value })) },
});
const texts = (locationItem?: AnyRecord, excludeTags?: string[]) =>
  GetLocationItemAllTag({ locationItem, excludeTags }).map(({ text }) => text);

// "0" counts as a value that applies, while "false", an empty string and the boolean true do not.
// `constructor` is among the unknown keys because plain objects inherit a property of that name,
// which must not pass for a template.
test.each<[string, AnyRecord | undefined, shown: string[]]>([
  ['nothing is selected', undefined, []],
  ['the fare is not known yet', { id: 1 }, ['defaultTag']],
  ['the vehicle has no tags', tagged({}), []],
  ['the list is none', { rate_system: { tags: 'all' } }, ['defaultTag']],
  ['a fee comes with its text', tagged({ feeForRiding: '₩200/min', isLateNight: '0' }), ['₩200/min', 'isLateNight']],
  ['some do not apply', tagged({ isLateNight: 'false', discountScooter: '', defaultTag: true }), []],
  ['the app does not know one', tagged({ newTag: 'true', constructor: 'true', isLateNight: 'true' }), ['isLateNight']],
])('before a ride, when %s', (_when, item, shown) => expect(texts(item)).toEqual(shown));

test('a screen can leave tags out', () => {
  expect(texts(tagged({ discountScooter: 'true', isLateNight: 'true' }), ['discountScooter'])).toEqual(['isLateNight']);
});

// An id of 0 means that nothing was chosen. The care tag then has only "%s" for a text, which
// comes out empty, and so it vanishes. The coupon's tag stands first although the service's list
// does not contain it.
test.each<[string, options: Record<string, object>, shown: string[]]>([
  ['nothing was chosen', {}, ['applyCoupon', 'fee']],
  [
    'the rider chose neither coupon nor plan',
    { available_coupon: { id: 0, display_value: '0' }, insurance_plan: { id: 0, title: 'None' } },
    ['applyCoupon', 'fee'],
  ],
  [
    'a coupon and a plan apply',
    { available_coupon: { id: 4, display_value: '1,000' }, insurance_plan: { id: 1, title: 'Lite' } },
    ['-1,000', 'Lite', 'fee'],
  ],
])('during a ride, when %s', (_when, options, shown) => {
  // This has to come before `texts`, since the set of templates is picked at the time of the call.
  rideRestored({ locationItem: {}, order: { order_id: 1 } });
  for (const [key, option] of Object.entries(options)) SetCurOperatingOption(key, option);
  expect(texts(tagged({ kivoterCare: 'true', feeForRiding: 'fee', defaultTag: 'true' }))).toEqual(shown);
});

test('a tag with an action is a button, with its pictures on the right sides', () => {
  const action = { key: 'ShowDiscountArea', appFunction: { functionName: 'ShowDiscountArea' } };
  const glyph = { iconNames: { customIconName: 'info' } };
  const tag = { key: 'discountScooter', text: 'Discounted', preImage: { source: 'DISCOUNT' }, icon: glyph };
  // Only the named fields are compared, but the children must match in number and order.
  expect(MakeTagScript(tag)).toMatchObject({
    component: 'View',
    children: [{ component: 'Image' }, { text: 'Discounted' }, { component: 'Icon' }],
  });
  expect(MakeTagScript({ ...tag, action })).toMatchObject({
    component: 'Button',
    analyticsKey: 'ItemTag_discountScooter',
    ...action,
  });
});
