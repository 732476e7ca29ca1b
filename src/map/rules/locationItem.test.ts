/*
 * Checks how a raw record from the service is completed in place. Each row of the table gives a
 * record as sent and only those fields that matter for its case; the record is completed and then
 * read itself. The last test covers what the table cannot: a second call on the same record, and
 * the rows of the script document that many records share.
 */
import { APP_IMAGES } from '../../foundation/looks/images';
import { SetScriptDocument } from '../../foundation/scriptDocument';
import type { AnyRecord } from '../../foundation/values';
import { SCOOTER_MODEL_IDS, ZONE_IDS } from '../../script-data/mapInfo';
import { GetLocationItemInfo } from './locationItem';

const { MAX, K, BICYCLE_KIVO } = SCOOTER_MODEL_IDS;
const bicycle = {
  id: BICYCLE_KIVO,
  name: 'Kivo bike',
  marker: { default: { width: 38 } },
  images: { default_image: 'byc.png' },
};
/**
 * The text "undefined" as a picture must lead to the packaged one. K is left out of the rows, so
 * its case shows that the id comes from the record alone.
 */
const models = [{ id: MAX, name: 'Kivo max', images: { default_image: 'undefined' } }, bicycle];
const zones = [{ id: ZONE_IDS.KIVOSTORE_ZONE, name: 'Shop', popupComponent: 'ShopPopup' }];

// Set anew before each test, because the last one puts another document in its place.
beforeEach(() => SetScriptDocument({ MAP_INFO: { model_infos: models, zone_infos: zones } }));

/**
 * Builds the nesting in which the plans of a vehicle arrive.
 */
const plans = (...data: object[]) => ({ riding_selector: { insurance_plan: { data } } });

test.each<[what: string, sent: AnyRecord, completed: AnyRecord]>([
  ['a free vehicle', { model_info: { id: K }, kivoter_status: 'READY' }, { marker_status: 'normal', modelId: K }],
  [
    'a paused vehicle with a discount',
    { model_info: { id: MAX }, kivoter_status: 'PAUSE', is_discount_scooter: true },
    { marker_status: 'paused', isDiscountScooter: true },
  ],
  ['a discounted vehicle', { model_info: {}, is_discount_scooter: true }, { marker_status: 'discount' }],
  ['the name of the model', { model_info: { id: MAX } }, { modelName: 'Kivo max' }],
  ['the name that the service gives', { model_info: { id: MAX, name: 'Ours' } }, { modelName: 'Ours' }],
  ['the name of the record', { modelName: 'Own', model_info: { id: MAX, name: 'Ours' } }, { modelName: 'Own' }],
  ['a picture that is none', { model_info: { id: MAX } }, { defaultParkingImage: APP_IMAGES.KIVOTER_PRO }],
  ['an unknown model', { model_info: { id: 5 } }, { defaultParkingImage: APP_IMAGES.KIVOTER, modelName: undefined }],
  ['a picture of the table', { model_info: { id: BICYCLE_KIVO } }, { defaultParkingImage: 'byc.png' }],
  [
    'the first transfer plan',
    { model_info: {}, ...plans({ id: 1 }, { id: 3, is_transfer_plan: true }, { id: 4, is_transfer_plan: true }) },
    { isTransferScooter: true, default_insurance_plan_id: 3 },
  ],
  [
    'no transfer plan',
    { model_info: {}, ...plans({ id: 1 }) },
    { isTransferScooter: false, default_insurance_plan_id: 0 },
  ],
  ['a fare by distance', { rate_system: { type: 'odometer' } }, { isOdoMeterScooter: true, modelId: undefined }],
  [
    'a shop',
    { zone_info: { id: ZONE_IDS.KIVOSTORE_ZONE } },
    {
      zoneName: 'Shop',
      defaultParkingImage: APP_IMAGES.MAP_MARKER_PARKING,
      zone_info: { popupComponent: 'ShopPopup' },
    },
  ],
  [
    'a parking zone',
    { zone_info: { id: ZONE_IDS.PARKING_ZONE }, is_discount_scooter: true },
    { defaultParkingImage: undefined, isDiscountScooter: false },
  ],
  ['a position in texts', { lat: '37.5', lng: '127.0' }, { location: { latitude: 37.5, longitude: 127 } }],
  [
    'a usable position',
    { lat: 1, lng: 1, location: { latitude: 2, longitude: 2 } },
    { location: { latitude: 2, longitude: 2 } },
  ],
  ['a position that is none', { lat: 'north', lng: 127 }, { location: undefined }],
])('%s', (_what, sent, completed) => {
  // The returned summary is not used: fields such as marker_status and location stand only on the
  // record.
  GetLocationItemInfo(sent);
  // Picks the expected keys, also those whose value is undefined, so that a field which must stay
  // empty is compared too. Inside zone_info only the named fields have to match.
  expect(Object.fromEntries(Object.keys(completed).map((key) => [key, sent[key]]))).toMatchObject(completed);
});

test('a record is completed once, and the rows that all vehicles share stay as they are', () => {
  // A snapshot as text, since a merge that wrote into the shared rows would change the array in
  // place.
  const before = JSON.stringify(models);
  // The record's own images force a merge inside the nested object, where a shared row could be
  // changed by mistake.
  const item: AnyRecord = { model_info: { id: BICYCLE_KIVO, images: { own: 1 } } };
  const first = GetLocationItemInfo(item);
  // Both the status and the document change after the first call. The mark on the record keeps the
  // second call from reading either, so the marker stays normal and the old name remains.
  Object.assign(item, { kivoter_status: 'RIDING' });
  SetScriptDocument({ MAP_INFO: { model_infos: [{ id: BICYCLE_KIVO, name: 'New name' }] } });
  expect(GetLocationItemInfo(item)).toEqual(first);
  expect(item.marker_status).toBe('normal');
  expect(item.model_info?.name).toBe('Kivo bike');
  expect(JSON.stringify(models)).toBe(before);
  expect(GetLocationItemInfo(undefined)).toBeUndefined();
});
