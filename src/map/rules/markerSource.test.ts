/*
 * Checks which picture, size and stacking order a marker gets from its record and from whether it
 * is selected or disabled. The built-in map table serves as the script document, so known models
 * and zones resolve to files on the image host, while unknown ones fall back to packaged pictures
 * and sizes.
 */
import { APP_IMAGES } from '../../foundation/looks/images';
import { SetBuiltInScriptDocument } from '../../foundation/scriptDocument';
import { IMAGE_HOST } from '../../foundation/settings';
import { LOCAL_MAP_INFO, SCOOTER_MODEL_IDS, ZONE_IDS } from '../../script-data/mapInfo';
import { GetMarkerSource } from './markerSource';

// Once is enough, as no test here replaces the document.
beforeAll(() => SetBuiltInScriptDocument({ MAP_INFO: LOCAL_MAP_INFO }));

const SCOOTER = { id: SCOOTER_MODEL_IDS.MAX };
const BICYCLE = { id: SCOOTER_MODEL_IDS.BICYCLE_KIVO };
/** A model that the script document does not know takes the packaged pictures. */
const NEW_MODEL = { id: 77 };

/**
 * toEqual compares by content, so a new object with the same address matches.
 */
const onHost = (file: string) => ({ uri: `${IMAGE_HOST}/default/${file}` });

type Case = [string, item: object, state: { selected?: boolean; disabled?: boolean }, image: unknown];

// The battery cases stand on both sides of each limit: 30, 50 and 85 still belong to the lower
// level, while 31, 51 and 86 begin the next. A battery sent as text counts like a number, and an
// unknown one takes level 1 for a listed model but gives no picture for a new one. Selected wins
// over disabled. A ridden vehicle and one under repair have no picture, however full the battery
// is.
test.each<Case>([
  ['battery 30', { model_info: SCOOTER, battery: 30 }, {}, onHost('sct/marker_normal_level_1_def.png')],
  ['battery 31', { model_info: SCOOTER, battery: 31 }, {}, onHost('sct/marker_normal_level_2_def.png')],
  ['battery 50', { model_info: SCOOTER, battery: 50 }, {}, onHost('sct/marker_normal_level_2_def.png')],
  ['battery 51', { model_info: SCOOTER, battery: 51 }, {}, onHost('sct/marker_normal_level_3_def.png')],
  ['battery 85', { model_info: SCOOTER, battery: 85 }, {}, onHost('sct/marker_normal_level_3_def.png')],
  ['battery 86', { model_info: SCOOTER, battery: '86' }, {}, onHost('sct/marker_normal_level_4_def.png')],
  ['an unknown battery', { model_info: SCOOTER }, {}, onHost('sct/marker_normal_level_1_def.png')],
  [
    'a discount e-bike that is filtered out',
    { model_info: BICYCLE, battery: 40, is_discount_scooter: true },
    { disabled: true },
    onHost('byc/marker_discount_level_2_dis.png'),
  ],
  [
    'one that is filtered out but selected',
    { model_info: BICYCLE, battery: 40 },
    { disabled: true, selected: true },
    onHost('byc/marker_normal_level_2_sel.png'),
  ],
  ['a locked one', { model_info: SCOOTER, kivoter_status: 'PAUSE' }, {}, onHost('zone/marker_paused_other.png')],
  ['a ridden one', { model_info: SCOOTER, battery: 90, kivoter_status: 'RIDING' }, {}, undefined],
  ['one under repair', { model_info: SCOOTER, battery: 90, kivoter_status: 'REPAIR' }, {}, undefined],
  ['a new model', { model_info: NEW_MODEL, battery: 85 }, { selected: true }, APP_IMAGES.MAP_MARKER_NORMAL_LEVEL_3_SEL],
  ['a new model without battery', { model_info: NEW_MODEL }, {}, undefined],
  ['a parking zone', { zone_info: { id: ZONE_IDS.PARKING_ZONE } }, {}, onHost('zone/parking_zone.png')],
  ['the amount', { zone_info: { id: ZONE_IDS.AMOUNT_BY_SECTION } }, {}, APP_IMAGES.MAP_MARKER_PRICE_HOLDER],
  ['a new kind of zone', { zone_info: { id: 55 } }, {}, APP_IMAGES.MAP_PARKING_ZONE],
])('the picture of %s', (_what, item, { selected, disabled = false }, image) => {
  // Without a given state, selected is passed as undefined and disabled as false.
  expect(GetMarkerSource(item, selected, disabled).marker.image).toEqual(image);
});

// The new model has a battery here because without one it has no picture, and this test asks for
// both.
test.each([
  ['a new model', { model_info: NEW_MODEL, battery: 85 }, 38, 46],
  ['a vehicle without a model', { battery: 85 }, 38, 46],
  ['a new kind of zone', { zone_info: { id: 55 } }, 28, 37],
  ['the amount', { zone_info: { id: ZONE_IDS.AMOUNT_BY_SECTION } }, 64, 40],
])('%s has a size although the script document gives none', (_what, item, width, height) => {
  // expect.anything() accepts whatever is neither null nor undefined: which picture it is belongs
  // to the table above.
  expect(GetMarkerSource(item).marker).toMatchObject({ width, height, image: expect.anything() });
});

test('a selected vehicle and a discount lie above the others', () => {
  // The item is spread last, so a case could also bring its own model.
  const order = (item: object, selected = false) => GetMarkerSource({ model_info: SCOOTER, ...item }, selected).zIndex;
  // Selection and discount each lift a marker from 0 to 10, so neither lies above the other.
  expect([order({}), order({}, true), order({ is_discount_scooter: true })]).toEqual([0, 10, 10]);
});
