/*
 * Calls handle directly with hand-built requests, so routes are tried without a server or a
 * socket. Tests begin with a fresh world whose clock stands still until wait moves it, and what a
 * test does then builds up in that world. send speaks as the app does and returns the parsed
 * envelope, while control speaks as a tester and returns the raw body. startRide must come before
 * endRide, since the order id from the first goes into the path of the second. Delayed work runs
 * on jest's fake timers, which are apart from the world's clock.
 */
import type { Envelope } from '../src/api/answers';
import { decipherText } from '../src/foundation/cipher';
import { TEST_CRYPTO_KEY } from '../src/foundation/settings';
import { md5 } from './digest';
import { handle } from './handle';
import { createWorld } from './newWorld';
import type { World } from './world';

/**
 * In seconds, and fixed, so that no result depends on the day the tests run.
 */
const START = 1_800_000_000;
const HOME = { lat: 37.49737, lng: 127.027722 };

/**
 * The any lets one helper serve answers of very different shapes; a misspelt field therefore shows
 * as undefined at run time and not as a type error.
 */
type Answered = Envelope<any>;

/**
 * The world reads the clock through a closure, so wait(60) is seen by the next request at once.
 * The seconds are multiplied by 1000 because createWorld is given a clock in milliseconds.
 */
function newWorld() {
  const clock = { seconds: START };
  const world = createWorld(() => clock.seconds * 1000);
  return { world, wait: (seconds: number) => (clock.seconds += seconds) };
}

/**
 * Without a rider no login headers are sent at all. With one, the signature is the md5 of number
 * and uuid joined as text: rider 17 on the default device signs '17phone'.
 */
function send(
  world: World,
  line: string,
  values: Record<string, unknown> = {},
  rider?: number,
  { uuid = 'phone', ...more }: { uuid?: string; locale?: string; 'idempotency-key'?: string } = {},
) {
  const [method, path] = line.split(' ');
  // Each value turns into text, as in a form: 1200 becomes '1200'. Lists and objects must be
  // passed through JSON.stringify by the caller, or they would arrive as '[object Object]'.
  const fields = Object.fromEntries(Object.entries(values).map(([key, value]) => [key, String(value)]));
  // GET and DELETE carry the values in the query, other methods in the fields. The request below
  // compares identity with fields to leave the other place empty.
  const query = method === 'GET' || method === 'DELETE' ? fields : {};
  const login: Record<string, string> =
    rider === undefined ? {} : { userid: String(rider), uuid, sign: md5(rider + uuid) };
  const request = {
    method,
    path,
    query,
    headers: { ...login, ...more },
    fields: query === fields ? {} : fields,
    files: [],
  };
  // Status and name are dropped here; a test that needs them calls handle itself.
  const answer = handle(request, world);
  return JSON.parse(String(answer.body)) as Answered;
}

/**
 * The body goes in as json, not as form fields. The answer stays unparsed because a refusal is
 * matched as text and a success is compared with '{}'.
 */
const control = (world: World, path: string, body: object) => {
  const call = { method: 'POST', path: `/tester/${path}`, query: {}, headers: {}, fields: {}, files: [] };
  return handle({ ...call, json: body }, world).body;
};

/**
 * The choices for the ride travel as one JSON string inside a form field, {} when none are given.
 */
const startRide = (world: World, rider: number, vehicle: number, options: Record<string, unknown> = {}) =>
  send(world, 'POST /api/v2/trips', { scooter_number: vehicle, riding_selector_ids: JSON.stringify(options) }, rider);

/**
 * Ends at HOME unless a way is given. Further fields, such as coupon_id, are spread in last.
 */
const endRide = (world: World, rider: number, order: number, way = [HOME], more = {}) =>
  send(world, `POST /api/v2/trips/${order}/complete`, { locations: JSON.stringify(way), ...more }, rider);

/** 950 m to the north. */
const WAY = [37.49767, 37.502, 37.506213].map((lat) => ({ lat, lng: 127.028122 }));

const BY_DISTANCE = { riding_fee_type: 2 };

// The time rows fit 1000 to unlock plus 200 for each started minute: 200 s make four minutes, so
// 1000 + 800 = 1800, and a 20% coupon leaves 1440. The care plan adds 300 to the 1400 of 61 s.
// Locked time costs less: 61 s of it add 300 to 1200. By distance, 950 m count as ten started
// hundreds at 40, so 1000 + 400 = 1400. The region rows take 500 off 1200 or add 5000 to it.
test.each([
  { ride: 'time, credit first, then the card', seconds: 200, total: 1800, paid: ['1500 Credit', '300 Card 1234'] },
  { ride: 'care plan', seconds: 61, options: { insurance_plan: 2 }, total: 1700 },
  { ride: 'a 20% coupon', seconds: 200, more: { coupon_id: 501 }, total: 1440, paid: ['1440 Credit'] },
  { ride: 'a locked time', seconds: 60, locked: 61, total: 1500 },
  { ride: 'by distance, all of it brought by the end', options: BY_DISTANCE, way: WAY, total: 1400 },
  { ride: 'by distance, a part of it uploaded before', options: BY_DISTANCE, way: WAY, uploaded: 2, total: 1400 },
  { ride: 'by distance, all of it uploaded before', options: BY_DISTANCE, way: WAY, uploaded: 3, total: 1400 },
  { ride: 'discount in region 1', vehicle: 123457, seconds: 60, total: 700 },
  {
    ride: 'no discount in region 2',
    vehicle: 123457,
    seconds: 60,
    way: [{ lat: 37.49, lng: 127.06 }],
    total: 1200,
  },
  { ride: 'return fee in the hole of region 2', seconds: 60, way: [{ lat: 37.506, lng: 127.057 }], total: 6200 },
])('a ride costs what it should: $ride', ({ vehicle, seconds, locked, options, way, uploaded, more, total, paid }) => {
  const { world, wait } = newWorld();
  const { order_id } = startRide(world, 17, vehicle ?? 123456, options).response;
  wait(seconds ?? 0);
  // The pause is sent after the riding time has passed, and nothing resumes the ride, so the
  // locked seconds last until its end.
  if (locked) {
    send(world, `PATCH /api/v1/trips/${order_id}/pause`, {}, 17);
    wait(locked);
  }
  // Uploads the first points with times of 1000, 2000 and so on. endRide later sends the full way
  // again, so the total also shows that points known already are not charged twice.
  if (way && uploaded) {
    const timeline = JSON.stringify(way.map((_, index) => 1000 * (index + 1)));
    const sample = { order_id, locations: JSON.stringify(way.slice(0, uploaded)), timeline };
    // Twice, as after a lost answer.
    for (let time = 0; time < 2; time++) send(world, 'POST /default/userupdate', sample, 17);
  }
  const { response } = endRide(world, 17, order_id, way, more);
  expect(response.total_pay_amount.value).toBe(total);
  const parts = response.pay_details as { title: string; amount: { value: number } }[];
  // Checks the order of payment too: 1500 of credit is used up before the card bears the remaining
  // 300 of 1800.
  if (paid) expect(parts.map((part) => `${part.amount.value} ${part.title}`)).toEqual(paid);
  expect(endRide(world, 17, order_id).developer_message.code).toBe('S0011');
  // Read after the refused second end, so a ride entered twice would show in this count.
  expect(send(world, 'GET /api/v2/trips', {}, 17).response.pagination.total).toBe(13);
});

// The start answers with the ride itself, while the current trip wraps it in riding; both must
// carry the tag of the chosen fare and not that of a ride by time.
test('a ride by distance names its own fare, also after a restart of the app', () => {
  const { world } = newWorld();
  const fare = ({ rate_system }: { rate_system: { tags: { value: string }[] } }) => rate_system.tags[0].value;
  expect(fare(startRide(world, 17, 123456, BY_DISTANCE).response)).toBe('₩40/100 m');
  expect(fare(send(world, 'GET /api/v2/trips/current', {}, 17).response.riding)).toBe('₩40/100 m');
});

// Rider 17 can start vehicle 123456 in other tests. The rows that pair this vehicle with another
// rider are thus refused because of the rider, and the rows of rider 17 because of the vehicle.
test.each([
  [19, 123456, 'U-0007'],
  [20, 123456, 'U-0006'],
  [18, 123458, 'R-0001'],
  [23, 123456, 'S0002'],
  [17, 123460, 'V-0002'],
  [17, 123462, 'V-0002'],
  [17, 100003, 'U-0006'],
  [17, 999999, 'V-0001'],
])('rider %i cannot start %i: %s', (rider, vehicle, code) => {
  const { world } = newWorld();
  const { result_code, developer_message } = startRide(world, rider, vehicle);
  expect([result_code, developer_message.code]).toEqual([1, code]);
});

// new_coupon stays at 2 after the second ride; coupons given again would have raised it. The start
// is an argument of endRide and so runs first, with no time passing in between.
test('the ride that reaches a level brings its coupons, and the next one brings none', () => {
  const { world } = newWorld();
  const ride = () => endRide(world, 21, startRide(world, 21, 123456).response.order_id).response;
  expect(ride()).toMatchObject({ membership: { level: 'blue' }, user_info: { new_coupon: 2 } });
  expect(ride().user_info.new_coupon).toBe(2);
});

// The debt is the fare of one minute, 1000 + 200 = 1200, and it shows as a negative deposit.
// Paying with the card that was refused fails as well, so another card has to become the primary
// one first.
test('a refused card leaves a debt that closes the way to the next ride until it is paid, and the receipt tells', () => {
  const { world, wait } = newWorld();
  const { order_id } = startRide(world, 22, 123456).response;
  wait(60);
  endRide(world, 22, order_id);
  expect(send(world, 'GET /api/v1/user', {}, 22).response.available_deposit.value).toBe(-1200);
  expect(startRide(world, 22, 123456).developer_message.code).toBe('U-0007');
  const pay = () => send(world, 'POST /api/v1/user/unpaid-amount', { pay_amount: 1200 }, 22).result_code;
  expect(pay()).toBe(1);
  send(world, 'POST /api/v1/user/payment-methods/cards', { card_number: '4111111111111234' }, 22);
  // The card just added is expected second in the list, hence index 1 in the next request.
  const methods = send(world, 'GET /api/v1/user/payment-methods', {}, 22).response.user_payment_methods;
  send(world, `POST /api/v1/user/payment-methods/${methods[1].id}/change-primary`, {}, 22);
  // Asks for the history anew on each call, so the same ride can be seen to turn from 'Not paid'
  // to the card that settled it.
  const paidBy = () => send(world, 'GET /api/v2/trips', {}, 22).response.data[0].pay_details[0].title;
  expect(paidBy()).toBe('Not paid');
  expect(pay()).toBe(0);
  expect(paidBy()).toBe('Card 1234');
  expect(startRide(world, 22, 123456).result_code).toBe(0);
});

// The ride and the report are written once and then read in three languages, which fails if
// finished sentences are stored. The 200 s matter: they cost 1800, more than the 1500 of credit,
// so that pay_details has a card in second place.
test('what the service says comes in the language of whoever asks, however long ago it was written', () => {
  const { world, wait } = newWorld();
  const { order_id } = startRide(world, 17, 123456).response;
  wait(200);
  endRide(world, 17, order_id);
  send(world, 'POST /api/v1/breakdowns', { breakdown_type: '10,3', content: 'Coupon' }, 17);
  // The rider's own content must come back as typed in each language, even though 'Coupon' could
  // be taken for a word of the service.
  const read = (locale: string) => {
    const ask = (path: string) => send(world, `GET ${path}`, {}, 17, { locale }).response.data;
    const [{ problems, content }] = ask('/api/v1/breakdowns');
    const [{ order_details, pay_details }] = ask('/api/v2/trips');
    return [order_details[0].title, pay_details[1].title, ...problems, content];
  };
  expect(read('en')).toEqual(['Unlock', 'Card 1234', 'Accelerator/Pedals', 'Brake', 'Coupon']);
  expect(read('ko')).toEqual(['잠금해제', '카드 1234', '가속 레버/페달', '브레이크', 'Coupon']);
  expect(read('th')).toEqual(['ปลดล็อก', 'บัตร 1234', 'คันเร่ง/บันไดปั่น', 'เบรก', 'Coupon']);
});

// Credit follows the rider's country and the fare follows the vehicle: the rider from the United
// States reads 10C for a pack but pays ₩1,200 in Seoul.
test.each([
  { rider: 17, country: 'Korea', pack: '10,000C credit', gift: '2,000C', fare: '₩1,200' },
  { rider: 24, country: 'the United States', pack: '10C credit', gift: '2C', fare: '₩1,200' },
  { rider: 25, country: 'Thailand', pack: '200C credit', gift: '40C', vehicle: 300002, fare: '฿24' },
])('a rider from $country reads credit as he gets it, and fares as the vehicle shows them', (row) => {
  const { world, wait } = newWorld();
  const ask = (path: string) => send(world, `GET ${path}`, {}, row.rider).response;
  expect(ask('/api/v1/boosters').data[1].summary).toBe(row.pack);
  // The word before the amount and the comma after it pin the whole number, so 2C cannot pass for
  // part of a longer one.
  expect(ask('/api/v1/invite-friends').message.description).toContain(`gets ${row.gift},`);
  const { order_id } = startRide(world, row.rider, row.vehicle ?? 123456).response;
  wait(60);
  // The vehicle of the Thai row is returned in Bangkok, the others at HOME.
  const place = row.vehicle ? { lat: 13.756, lng: 100.502 } : HOME;
  expect(endRide(world, row.rider, order_id, [place]).response.total_pay_amount.display_value).toBe(row.fare);
});

test('only a login that is right opens what is personal', () => {
  const { world } = newWorld();
  const account = 'GET /api/v1/user';
  // An undefined uuid falls back to 'phone' in send. The signature is always computed to fit the
  // uuid, so the refusals of 'logouted' and 'another phone' do not come from a wrong signature.
  const code = (rider?: number, uuid?: string) => send(world, account, {}, rider, { uuid }).result_code;
  expect(code()).toBe(99);
  expect(code(17, 'logouted')).toBe(99);
  expect(code(17)).toBe(0);
  expect(code(17, 'another phone')).toBe(99);
  // Here the signature is well formed but belongs to rider 18, while the header names rider 17.
  const forged = { userid: '17', uuid: 'phone', sign: md5('18phone') };
  const request = { method: 'GET', path: '/api/v1/locations', query: {}, headers: forged, fields: {}, files: [] };
  expect(JSON.parse(String(handle(request, world).body)).result_code).toBe(99);
  send(world, 'POST /api/v1/user/logout', {}, 17);
  expect(code(17)).toBe(99);
});

// The token given to verify equals the uuid that send uses by default; that is why the same
// account request gets through afterwards.
test('a tester ends a login that no device has used yet; it then has to be begun anew', () => {
  const { world } = newWorld();
  const account = () => send(world, 'GET /api/v1/user', {}, 17).result_code;
  expect(control(world, 'riders/01012345678', { expired: true })).toBe('{}');
  expect(account()).toBe(99);
  send(world, 'POST /api/v1/user/verify', { mobile: '01012345678', token: 'phone' });
  expect(account()).toBe(0);
});

describe('a change that comes twice', () => {
  const PACK = { booster_id: 2, terms_conditions: '{}' };
  // The mark is what makes two purchases the same one; the body is equal in all of them.
  const buy = (world: World, mark: string, rider = 17) =>
    send(world, 'POST /api/v1/boosters/purchase', PACK, rider, { 'idempotency-key': mark });
  const bought = (world: World, rider = 17) =>
    send(world, 'GET /api/v1/boosters/orders', {}, rider).response.pagination.total;

  // Array elements are evaluated from left to right, so each count is taken after the purchase
  // beside it. Mark 'a' is used by two riders and counts for each apart. With a wrong signature, a
  // mark already used yields 99 and not the remembered answer.
  test('is done once and answered like the first time, unless it is another one or another rider', () => {
    const { world } = newWorld();
    const first = buy(world, 'a');
    expect([buy(world, 'a'), bought(world)]).toEqual([first, 1]);
    expect([buy(world, 'b').result_code, bought(world)]).toEqual([0, 2]);
    expect([buy(world, 'a', 21).result_code, bought(world, 21)]).toEqual([0, 1]);
    const forged = { userid: '17', uuid: 'phone', sign: 'guessed', 'idempotency-key': 'a' };
    const call = { method: 'POST', path: '/api/v1/boosters/purchase', query: {}, files: [] };
    const fields = { booster_id: '2', terms_conditions: '{}' };
    expect(JSON.parse(String(handle({ ...call, fields, headers: forged }, world).body)).result_code).toBe(99);
  });

  // Nothing is owed at first, so 'a' is refused. Once the debt exists, 'a' still repeats its
  // refusal, and the new mark 'b' pays.
  test('is refused again where it was refused, whatever has changed since', () => {
    const { world } = newWorld();
    const pay = (mark: string) =>
      send(world, 'POST /api/v1/user/unpaid-amount', { pay_amount: 1200 }, 17, { 'idempotency-key': mark });
    expect(pay('a').result_code).toBe(1);
    control(world, 'riders/01012345678', { debt: { scooter: '123456', start: 1, end: 61, fare: 1200, returnCost: 0 } });
    expect([pay('a').result_code, pay('b').result_code]).toEqual([1, 0]);
  });

  // The second purchase overtakes the first, which is still waiting on a timer. When that timer
  // fires, the work must find its mark used and leave the count at 1. The fake timers have to be
  // in place before the fault sets its own.
  test('is done once also when the first one is held up on its way', () => {
    jest.useFakeTimers();
    const { world } = newWorld();
    control(world, 'faults', { name: 'PURCHASE_BOOSTER', drop: 'late' });
    buy(world, 'a');
    expect([buy(world, 'a').result_code, bought(world)]).toEqual([0, 1]);
    jest.runAllTimers();
    expect(bought(world)).toBe(1);
    jest.useRealTimers();
  });
});

test('a ride whose line breaks at once begins some seconds later', () => {
  jest.useFakeTimers();
  const { world } = newWorld();
  const rides = () => world.state.running.filter(({ rider }) => rider === 17).length;
  const lose = (fault: object) => {
    control(world, 'faults', { name: 'START_RIDING', drop: 'late', ...fault });
    expect(startRide(world, 17, 123456)).not.toHaveProperty('response.order_id');
  };
  // With no delay given, the ride begins between 3900 and 4100 ms after the request.
  lose({});
  jest.advanceTimersByTime(3900);
  expect(rides()).toBe(0);
  jest.advanceTimersByTime(200);
  expect(rides()).toBe(1);

  // Clears the ride of the first half, which would otherwise be counted again. The second reset
  // comes while a request is still held up, and that request must not start a ride in the world
  // that follows.
  control(world, 'reset', {});
  lose({ delay: 9000 });
  control(world, 'reset', {});
  jest.runAllTimers();
  expect(rides()).toBe(0);
  jest.useRealTimers();
});

// Each body holds one mistake, and the message must name it, so that a typing error is not passed
// over in silence.
test.each([
  ['clok', { add: 5 }, /no control "clok"; there are: faults,/],
  ['clock', { ad: 5 }, /"ad" is not known here; known: add, stopped/],
  ['clock', { add: '5' }, /"add" must be a number/],
  ['faults', { name: 'START_RIDNG' }, /No request is called "START_RIDNG"/],
  ['faults', { name: 'START_RIDING', drop: 'later' }, /"drop" must be "before", "after" or "late"/],
  ['spots', { kind: 'towing', lat: 37.5 }, /A spot needs kind, lat and lng/],
  ['riders/01012345678', { credits: 5 }, /"credits" is not known here/],
  ['riders/123', { credit: 5 }, /No rider has the number 123/],
  ['vehicles/123456', { batery: 5 }, /"batery" is not known here/],
  ['device', { permissions: { location: 'maybe' } }, /"permissions" must be a record of location \("granted", /],
  ['push', { message: {} }, /"when" is missing/],
])('the control "%s" refuses %j', (path, body, answer) => {
  const { world } = newWorld();
  // The whole state is compared as text before and after, so a control that fails halfway may not
  // leave a part of its change behind.
  const before = JSON.stringify(world.state);
  expect(control(world, path, body)).toMatch(answer);
  expect(JSON.stringify(world.state)).toBe(before);
});

test('a new number signs up by two codes, of which five are sent at most', () => {
  const { world, wait } = newWorld();
  const who = { mobile: '01055550001', token: 'new phone', country_code: 'kr' };
  const verified = send(world, 'POST /api/v1/user/verify', who).response;
  expect(verified).toMatchObject({ already_registered: false, register_method: 'sms' });

  const first = send(world, 'POST /api/v1/certify/sms', who).response;
  expect(first.remaining_count).toBe(4);
  // Sent with a space and capitals, yet registered below in small letters: both spellings must
  // lead to the same code.
  send(world, 'POST /api/v1/certify/email', { email: ' New@Example.com' });
  const codes = { ...who, email: 'new@example.com', email_certify_code: '1234' };
  const register = (certify_code: string) =>
    send(world, 'POST /api/v2/user/register/sms', { ...codes, certify_code }).result_code;
  expect(register('0000')).toBe(3);
  // After 181 s even the right code gets the same result as a wrong one.
  wait(181);
  expect(register('1234')).toBe(3);
  // The first code was typed in time; whoever types slowly then has the whole time of the second one.
  send(world, 'POST /api/v1/certify/sms', who);
  // At the registration the SMS code is 340 s old and the one by email 170 s.
  wait(170);
  send(world, 'POST /api/v1/certify/email', { email: 'new@example.com' });
  wait(170);
  expect(register('1234')).toBe(0);
  expect(send(world, 'POST /api/v1/user/verify', who).response.user.email).toBe('new@example.com');
  const elsewhere = { ...who, token: 'other phone' };
  expect(send(world, 'POST /api/v1/user/verify', elsewhere).response.user.user_id).toBeUndefined();

  // Two messages went out earlier in this test, yet five more pass before the sixth is refused, so
  // the count has begun anew by now.
  const sent = Array.from({ length: 6 }, () => send(world, 'POST /api/v1/certify/sms', who).result_code);
  expect(sent).toEqual([0, 0, 0, 0, 0, 1]);
});

test("the app can open a vehicle's Bluetooth address with the code that it sent", () => {
  const { world } = newWorld();
  const { bluetooth_info } = send(world, 'GET /api/v2/scooters/123456', { otp: 'a1B2' }, 17).response;
  // The initial vector is made of 16 hexadecimal characters of the md5, leaving out the first one,
  // and is handed over in base64. A different slice would decipher to something that fails the
  // pattern below.
  const iv = btoa(md5('a1B2').slice(1, 17));
  const address = decipherText(bluetooth_info.mac_address, { iv, key: TEST_CRYPTO_KEY, size: '128' });
  expect(address).toMatch(/^([0-9A-F]{2}:){5}[0-9A-F]{2}$/);
});

// In the second link the part before the @ is user information and the host is other.test; in the
// third the known name is a mere path. Comparing the start of the link or searching it for the
// name would let these through.
test.each([
  ['http://kivo.test/action?type=NONE', 200],
  ['http://kivo.test@other.test/action', 400],
  ['http://other.test/kivo.test', 400],
  [undefined, 400],
])('a short link leads to no other host: %s', (link, status) => {
  const request = { method: 'POST', path: '/links', query: {}, headers: { host: 'kivo.test' }, fields: {}, files: [] };
  expect(handle({ ...request, json: { link } }, newWorld().world).status).toBe(status);
});

// Origin and host must agree, but that alone is not enough: the last row agrees and is still
// refused, while localhost and literal IP addresses pass.
test.each([
  ['http://localhost:4010', 'localhost:4010', 200],
  ['http://192.168.0.12:4010', '192.168.0.12:4010', 200],
  ['http://[::1]:4010', '[::1]:4010', 200],
  ['https://evil.example', 'localhost:4010', 403],
  // A name that leads to this computer.
  ['http://evil.example:4010', 'evil.example:4010', 403],
])('a page of %s at the host %s gets %i for a control', (origin, host, status) => {
  const call = { method: 'POST', path: '/tester/clock', query: {}, headers: { origin, host }, fields: {}, files: [] };
  expect(handle({ ...call, json: {} }, newWorld().world).status).toBe(status);
});
