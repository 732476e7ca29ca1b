/** What the guides say that riders open from the menu, the map and the ride. */
import { HUNDRED_METRES, LOCKED_MINUTE, MINUTE, money, RETURN_FEE, STANDARD_PLAN, UNLOCK } from './fares';
import { FAQ } from './faq';
import type { Country } from './places';
import { LEVELS } from './riders';
import { say } from './say';
import {
  amounts,
  card,
  heading,
  hint,
  lead,
  menu,
  paragraph,
  picture,
  points,
  question,
  row,
  warnings,
  webPage,
} from './sheet';

/** Where a page is asked for: the country decides about money, and addresses begin with the service's own. */
export type Where = { country: Country; address: string };

export type Guide = { title: string; body: (place: Where) => string };

const many = <T>(make: (entry: T) => string, entries: T[]) => entries.map(make).join('');

/** Korea has some offers that the others have not. */
const inKorea = (country: Country, content: string) => (country === 'kr' ? content : '');

const ACCIDENT_PAGE = '/webviews/torvan-kivoter-api-server/introduces/en/insurance_popup.html';

export const serviceGuide: Guide = {
  title: say('Service Guide'),
  body: ({ country }) =>
    [
      lead(say('From the map to the receipt'), say('Four steps, and you are on your way.')),
      many(card, [
        {
          picture: '/app/map_button_icon@2x.png',
          title: say('1. Find'),
          words: say('Open the map and choose a vehicle near you.'),
        },
        {
          picture: '/app/new_qrscan_button_icon@2x.png',
          title: say('2. Scan'),
          words: say('Scan the QR code on the handlebar, or type its six digits.'),
        },
        {
          picture: '/app/onboarding_4@2x.png',
          title: say('3. Ride'),
          words: say('Put on the helmet, push off with your foot, then press the accelerator.'),
        },
        {
          picture: '/app/onboarding_6@2x.png',
          title: say('4. Park'),
          words: say('Leave room for others, press “End” and take a photo. The receipt comes at once.'),
        },
      ]),
      heading(say('Good to know')),
      row(say('Fare'), menu('UserGuide_Price')),
      row(say('Parking guide'), menu('UserGuide_Parking')),
      row(say('Safe mode'), menu('UserGuide_SafeMode')),
      inKorea(country, row(say('Kivo Care'), menu('UserGuide_Insurance'))),
      heading(say('More')),
      row(say('How to ride'), menu('UserGuide_Riding')),
      row(say('Safety guide'), menu('UserGuide_Safe')),
      row(say('Vehicles'), menu('UserGuide_Kivoter')),
      row(say('Temporary lock'), menu('UserGuide_Pause')),
      inKorea(country, row(say('Transfer benefit'), menu('UserGuide_Transfer'))),
      row(say('Membership'), menu('UserGuide_Membership')),
      row(say('Regulations'), menu('UserGuide_Regulation')),
      row(say('Frequently asked questions'), menu('UserGuide_FAQ')),
    ].join(''),
};

const riding: Guide = {
  title: say('How to ride'),
  body: () =>
    lead(say('Your first ride')) +
    many(card, [
      {
        picture: '/app/onboarding_3@2x.png',
        title: say('Put on the helmet'),
        words: say('It hangs on the vehicle. Hang it back after the ride.'),
      },
      {
        picture: '/app/onboarding_4@2x.png',
        title: say('Push off'),
        words: say('Push two or three times with your foot, then press the accelerator. On an e-bike you just pedal.'),
      },
      {
        picture: '/default/Accelerator.png',
        title: say('Try the brake'),
        words: say('Squeeze it once before you join the traffic.'),
      },
      {
        picture: '/app/onboarding_5@2x.png',
        title: say('Park'),
        words: say('Choose a place where others can pass, such as beside a bicycle rack.'),
      },
      {
        picture: '/app/onboarding_6@2x.png',
        title: say('Take the photo'),
        words: say('It shows that you parked properly.'),
      },
    ]),
};

const safety: Guide = {
  title: say('Safety guide'),
  body: ({ address }) =>
    [
      lead(say('Get there safely')),
      picture('/app/onboarding_1@2x.png', 'round'),
      points([
        say('Wear a helmet, also on short rides.'),
        say('Use bicycle lanes or the right edge of the road.'),
        say('Keep both hands on the handlebar and your phone in your pocket.'),
        say('Slow down in the rain and before crossings.'),
      ]),
      heading(say('Never')),
      warnings([say('Ride after drinking.'), say('Ride with two people on one vehicle.'), say('Ride on sidewalks.')]),
      heading(say('Good to know')),
      row(say('After an accident'), webPage(say('After an accident'), address + ACCIDENT_PAGE)),
    ].join(''),
};

const parking: Guide = {
  title: say('Parking guide'),
  body: ({ address, country }) =>
    [
      lead(say('Park where others can pass'), say('These are good places.')),
      many(
        ([number, words]) => picture(`/goodparking/goodparking-${number}.png`) + paragraph(words),
        [
          ['1', say('Beside a bicycle rack')],
          ['2', say('Along a wall where nobody has to walk around it')],
          ['3', say('Along the fence between sidewalk and road')],
          ['4', say('Between trees and benches')],
        ],
      ),
      heading(say('Not here')),
      warnings([
        say('At crossings, bus stops and station exits'),
        say('In front of driveways and shops'),
        say('On tactile paving and wheelchair ramps'),
      ]),
      heading(say('The colors of the map')),
      many(card, [
        { colour: '#FFFFFF', title: say('Light'), words: say('In the light areas of the map you can end your ride.') },
        { colour: '#FF9C99', title: say('Red'), words: say('In the red areas parking is not allowed.') },
        { colour: '#98A0B3', title: say('Dark'), words: say('In the dark areas a return fee is charged.') },
      ]),
      inKorea(country, row(say('Tow guide'), webPage(say('Tow guide'), `${address}/webView/en/tow-guide-wos.html`))),
    ].join(''),
};

const vehicles: Guide = {
  title: say('Vehicles'),
  body: () =>
    lead(say('Two ways to ride')) +
    many(card, [
      {
        picture: '/default/default_sct.png',
        title: say('E-scooter'),
        words: say("For short ways through town. You need a driver's license."),
      },
      {
        picture: '/default/default_byc.png',
        title: say('E-bike'),
        words: say('Helps you pedal, also uphill. You can ride it without a license.'),
      },
    ]) +
    hint(say('The map shows how far each vehicle can still go.')),
};

export const fare: Guide = {
  title: say('Fare'),
  body: ({ country }) => {
    const show = (won: number) => money(won, country).display_value;
    return [
      lead(say('You pay for what you ride'), say('Choose time or distance before you start.')),
      amounts([
        [say('Unlock'), show(UNLOCK)],
        [say('Time fare'), say('%s/min', show(MINUTE))],
        [say('Or distance fare'), say('%s/100 m', show(HUNDRED_METRES))],
        [say('Temporary lock'), say('%s/min', show(LOCKED_MINUTE))],
      ]),
      heading(say('Only if you need it')),
      amounts([
        [say('Kivo Care, Standard plan'), show(STANDARD_PLAN)],
        [say('Return outside the service area'), show(RETURN_FEE)],
      ]),
      hint(say('A ride of ten minutes costs %s by time.', show(UNLOCK + 10 * MINUTE))),
    ].join('');
  },
};

const LEVEL_COLOURS: Record<string, string> = { white: '#FFFFFF', green: '#0CB950', blue: '#4270ED' };

const membership: Guide = {
  title: say('Membership'),
  body: () =>
    [
      lead(
        say('The more you ride, the less you pay'),
        say('Every ride earns eco points, and points raise your level.'),
      ),
      many(
        card,
        LEVELS.map(({ level, points_required, benefits }) => ({
          colour: LEVEL_COLOURS[level],
          title: level.toUpperCase(),
          words:
            points_required === 0
              ? say('Where everybody starts')
              : say('From %s points: %s', points_required.toLocaleString('en-US'), benefits),
        })),
      ),
      hint(say('You can see your points and your level on the home screen.')),
    ].join(''),
};

const transfer: Guide = {
  title: say('Transfer benefit'),
  body: () =>
    [
      lead(say('Change vehicles, and the next unlock is free')),
      picture('/default/transfer.png', 'round'),
      points([
        say('Return your vehicle as usual.'),
        say('Start the next ride before the time on the home screen runs out.'),
        say('The benefit is applied automatically.'),
      ]),
    ].join(''),
};

const lock: Guide = {
  title: say('Temporary lock'),
  body: () =>
    [
      lead(say('Stop for a coffee and keep your vehicle')),
      points([
        say('Press “Lock” on the riding screen. Nobody else can take the vehicle.'),
        say('Press it again to ride on.'),
        say('A temporary lock is charged by the minute.'),
      ]),
      hint(say('Please park properly for a short stop, too.')),
    ].join(''),
};

const safeMode: Guide = {
  title: say('Safe mode'),
  body: () =>
    [
      lead(say('Take it easy at first')),
      picture('/blog/8.png'),
      points([
        say('In safe mode an e-scooter is slower, and an e-bike accelerates gently.'),
        say('Switch it on before you start, or on the riding screen while you ride.'),
      ]),
      hint(say('Good for your first rides, for rain and for crowded streets.')),
    ].join(''),
};

const COVERED =
  heading(say('What is covered')) +
  points([say('Injuries to you and others, with every plan'), say('Damage to the vehicle, with the Standard plan')]) +
  hint(say('Rides against the law, such as after drinking or with two people, are not covered.'));

const care: Guide = {
  title: say('Kivo Care'),
  body: ({ country, address }) =>
    [
      lead(say('Ride with peace of mind'), say('Kivo Care is insurance for your ride.')),
      amounts([
        [say('Lite'), say('Free')],
        [say('Standard'), money(STANDARD_PLAN, country).display_value],
      ]),
      COVERED,
      heading(say('Good to know')),
      row(say('After an accident'), webPage(say('After an accident'), address + ACCIDENT_PAGE)),
    ].join(''),
};

const regulations: Guide = {
  title: say('Regulations'),
  body: () =>
    [
      lead(say('Rules that keep everybody moving')),
      points([
        say("An e-scooter may be ridden from the age of 16 and with a driver's license."),
        say('Your account is for you alone. Please do not unlock vehicles for others.'),
        say('If you park badly, you pay the fine and the towing.'),
        say('Please report damage before you start, so that nobody thinks it was you.'),
      ]),
    ].join(''),
};

const faq: Guide = {
  title: say('Frequently asked questions'),
  body: () =>
    FAQ.map(
      ({ title, questions }) => heading(title) + many(({ asked, answer }) => question(asked, answer), questions),
    ).join(''),
};

export const accident: Guide = {
  title: say('After an accident'),
  body: () =>
    lead(say('After an accident')) +
    points([
      say('Stop in a safe place and see whether anybody is hurt. If so, call an ambulance first.'),
      say('Take photos of the place and the vehicle.'),
      say('Then call us. We will tell you what the insurer needs.'),
    ]) +
    COVERED,
};

export const distanceFare: Guide = {
  title: say('Distance fare'),
  body: ({ country }) =>
    lead(say('You pay per 100 m, rounded up, however long it takes.')) +
    amounts([
      [say('Unlock'), money(UNLOCK, country).display_value],
      [say('Distance fare'), say('%s/100 m', money(HUNDRED_METRES, country).display_value)],
    ]) +
    hint(say('Good for busy streets with many red lights.')),
};

/** By the name that their addresses end with: "/th/service/fare". */
export const COUNTRY_GUIDES: Record<string, Guide> = {
  'boarding-and-parking': riding,
  map: parking,
  fare,
  membership,
  model: vehicles,
  regulations,
  transfer,
  faq,
  'temporary-lock': lock,
  'safe-mode': safeMode,
  'safety-mode': safeMode,
  'kivo-care': care,
};

/** The same ones below a header of the app's own: "/service/th/05". */
export const NUMBERED_GUIDES: Record<string, Guide> = {
  '01': safety,
  '02': riding,
  '03': parking,
  '04': vehicles,
  '05': fare,
  '06': membership,
  '08': lock,
  faq,
};
