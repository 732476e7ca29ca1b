/** The kinds of riders: what they like, what they do and what they hold in their hands. Each life draws one. */
import type { Device, Question } from '../types';

/** How gladly he presses something, by the first that fits. */
type Likes = [words: RegExp, often: number][];
export type Kind = {
  likes: Likes;
  /** How often he meets an event, where that is not as usual. */
  often: Record<string, number>;
  /** Which requests fail for him. */
  requests: string[];
  mobiles: string[];
  phone: Partial<Device>;
  /** His life may begin on the road. */
  rides: boolean;
};

export const QUESTIONS: Question[] = ['place', 'camera', 'push'];

/** He calls for a vehicle and rides. */
const USUAL: Kind = {
  likes: [
    [/Log ?out|Delete|Withdraw/i, 0],
    [/^(QR Scan Ride|Start Ride|Take Photo|Home|Maybe next time)$/, 20],
    [/^(End|Lock|Unlock)$/, 6],
    [/^(OK|Agree|Confirm|Continue|Yes|Start|Enter Number|Got it)/, 5],
    [/^(Back|Cancel|Close|Exit|Open Map|Close Map)$/, 2],
    [/Chat|Call|Insurance|Guide|Notice|Customer Center|Menu/, 0.15],
    [/./, 0.6],
  ],
  often: {},
  requests: [
    'START_RIDING',
    'PAUSE_RIDING',
    'RESUME_RIDING',
    'END_RIDING',
    'GET_CURRENT_RIDING',
    'GET_VEHICLE_INFO',
    'GET_MY_RIDING_LIST',
    'GET_ACCOUNT_INFO',
    'ADD_PARKING',
    'CHANGE_SPEED_MODE',
  ],
  mobiles: ['01012345678', '01012345678', '01000000004'],
  phone: {},
  rides: true,
};

export const KINDS = {
  rides: USUAL,
  'opens everything': {
    ...USUAL,
    likes: [
      [/Delete|Withdraw|Deactivate/i, 0],
      [/Log ?out/i, 0.3],
      [/./, 2],
    ],
    often: { 'opens a page': 10 },
  },
  'refuses everything': {
    ...USUAL,
    phone: {
      refuses: QUESTIONS,
      permissions: { place: 'undetermined', camera: 'undetermined', push: 'undetermined' },
    },
  },
  'sees little': { ...USUAL, phone: { width: 320, height: 568, fontScale: 1.6 } },
  spends: {
    likes: [
      [/Select your country|^Call|Chat/, 0],
      [/^Deactivate|Withdraw|^Log ?out/i, 0.3],
      [/^(Purchase|Pay Off Balance|Register|Confirm staff|Submit|Save|OK|Yes|Agree.*|Continue|Edit)$/, 5],
      [/^(Credit pack 1|Ride pack T|Safe pack 퍼|Add New Card|Free americano)/, 5],
      [/동의|^Agree|delete your payment|set default payment/, 3],
      [/^(Back|Close|Exit|Cancel)/, 1.5],
      [/./, 0.6],
    ],
    often: {
      press: 40,
      'press twice': 6,
      type: 20,
      scan: 0,
      errand: 90,
      'opens a page': 10,
      'links a wallet': 8,
      'logs out': 6,
      'logs in': 25,
      'go back': 6,
      'come back': 25,
      'a request fails': 12,
    },
    requests: [
      'PURCHASE_BOOSTER',
      'PURCHASE_BOOSTER',
      'PURCHASE_BOOSTER',
      'CHARGE_CACHE',
      'CHARGE_CACHE',
      'REGISTER_CREDIT_CARD',
      'REGISTER_CREDIT_CARD',
      'DELETE_PAYMENT_METHOD',
      'SET_TO_PRIMARY_PAYMENT_METHOD',
      'MODIFY_PAYMENT_METHOD_NICKNAME',
      'REGISTER_COUPON',
      'USE_COUPON',
      'DOWNLOAD_COUPON',
      'GET_ACCOUNT_INFO',
      'GET_ACCOUNT_INFO',
      'FETCH_PAYMENT_METHODS_LIST',
      'GET_COUPON_LIST',
      'GET_BOOSTER_LIST',
      'GET_UNPAID_AMOUNT',
      'LOGOUT',
      'UPDATE_NICKNAME',
      'VERIFY_USER',
      'CONNECT_TO_SIMPLE_PAYMENT_METHOD',
    ],
    // The second owes for a ride, the third has no card yet, and the last one's card never pays.
    mobiles: ['01012345678', '01000000002', '01000000002', '01000000003', '01000000004', '01000000005'],
    phone: {},
    rides: false,
  },
} satisfies Record<string, Kind>;

export type KindName = keyof typeof KINDS;
