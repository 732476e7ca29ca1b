import type { Report, Ride } from '../src/api/answers';
import { money } from './fares';
import type { Country } from './places';
import { card, coupon, marketing, newRider, TWENTY_PERCENT, type Rider } from './riders';
import { partName, say } from './say';
import { DAY } from './world';

function pastRides(count: number, first: number, time: number, country: Country): Ride[] {
  return Array.from({ length: count }, (_, index) => {
    const minutes = 5 + (index % 6) * 3;
    const end = time - (count - index) * 2 * DAY - index * 977;
    const fare = money(1000 + minutes * 200, country);
    return {
      id: first + index,
      scooter_number: index % 3 === 0 ? '123457' : '123456',
      start_time: end - minutes * 60,
      end_time: end,
      riding_distance: minutes * 210,
      total_riding_pause_seconds: 0,
      total_pay_amount: fare,
      order_details: [
        { title: say('Unlock'), amount: money(1000, country), sub_details: [] },
        { title: say('Time fare'), amount: money(minutes * 200, country), sub_details: [] },
      ],
      pay_details: [{ title: say('Card %s', '1234'), amount: fare, sub_details: [] }],
    };
  });
}

const problems = (time: number): Report[] => [
  {
    id: 31,
    add_time: time - 20 * DAY,
    scooter_number: '123457',
    report_type: 'return',
    problems: [say('The vehicle could not be returned')],
    content: say('The app showed an error when I ended the ride.'),
    images: [],
    reply: say('Thank you for telling us. The ride was corrected and the difference was refunded.'),
  },
  {
    id: 32,
    add_time: time - 2 * DAY,
    scooter_number: '123456',
    report_type: 'broken',
    problems: [partName('3'), partName('2')],
    content: say('The brake squeaks and the bell does not ring.'),
    images: [],
  },
];

/** One for each calling code who can ride at once, for whoever starts the service. */
export const READY_RIDERS = '+82 01012345678, +1 2145550100 or +66 0812345678';

/** The riders of a new world. The first ride number that is free is 2001. */
export function firstRiders(time: number): Rider[] {
  const rider = (id: number, mobile: string, fields: Partial<Rider>, country: Country = 'kr'): Rider => ({
    ...newRider(id, mobile, country, time),
    ...fields,
  });
  const cards = (...digits: string[]): Pick<Rider, 'methods' | 'primary'> => ({
    methods: digits.map((last, index) => card(index + 1, last, time - (30 - index) * DAY)),
    primary: 1,
  });

  return [
    rider(17, '01012345678', {
      email: 'mina@example.com',
      nickname: 'Mina',
      real_name: 'Kim Mina',
      has_driver_license: true,
      eco_point: 2500,
      credit: 1500,
      coupons: [
        coupon(501, time, { ...TWENTY_PERCENT, code: 'welcome', title: say('Welcome coupon') }),
        coupon(502, time, {
          title: say('Thank you'),
          description: say('%s off one ride', '₩500'),
          number: 500,
          unit: '₩',
          shown: '₩500',
        }),
        coupon(503, time, {
          code: 'kivo-station',
          title: `${say('Han Cafe')}|${say('Free americano')}`,
          description: say('One cup for riders who park at the shop'),
          shown: say('Free'),
        }),
        { ...coupon(490, time - 90 * DAY, TWENTY_PERCENT), used_time: time - 80 * DAY },
      ],
      ...cards('1234', '5678'),
      rides: pastRides(12, 1001, time, 'kr'),
      reports: { problems: problems(time), parkings: [] },
      notifications: marketing(true, time - 100 * DAY),
      unreadBells: 3,
    }),
    rider(18, '01000000001', { email: 'tester@example.com', nickname: 'Tester', ...cards('1818') }),
    rider(19, '01000000002', {
      email: 'owing@example.com',
      nickname: 'Owen',
      has_driver_license: true,
      ...cards('1111', '2222'),
      debt: { scooter: '123456', start: time - DAY, end: time - DAY + 60, fare: 1200, returnCost: 2000 },
    }),
    rider(20, '01000000003', { email: 'new@example.com', nickname: 'Newton', has_driver_license: true }),
    rider(21, '01000000004', {
      email: 'green@example.com',
      nickname: 'Greta',
      has_driver_license: true,
      eco_point: 2950,
      ...cards('4001', '4002', '4003', '4004', '4005', '4006', '4007', '4008', '4009', '4010'),
    }),
    rider(22, '01000000005', {
      email: 'refused@example.com',
      nickname: 'Rufus',
      has_driver_license: true,
      methods: [card(1, '0002', time, true)],
      primary: 1,
    }),
    rider(23, '01000000006', {
      email: 'paused@example.com',
      nickname: 'Paula',
      has_driver_license: true,
      ...cards('2323'),
    }),
    rider(24, '2145550100', { email: 'dallas@example.com', nickname: 'Dale', ...cards('2424') }, 'us'),
    rider(25, '0812345678', { email: 'bangkok@example.com', nickname: 'Bua', ...cards('2525') }, 'th'),
  ];
}
