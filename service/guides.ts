import type { WORDS } from './words';

type Word = keyof typeof WORDS;

interface Guide {
  title: Word;
  lines: Word[];
}

const TOWING: Guide = {
  title: 'Tow guide',
  lines: [
    'A vehicle that stands in the way is towed away, and the rider who left it there may have to pay for it.',
    'Keep clear of crossings, bus stops, station exits and driveways.',
    'Take a photo of the parked vehicle: it shows that you left it well.',
  ],
};

const PRIVACY: Guide = {
  title: 'Privacy',
  lines: [
    'We use your phone number, email and position to rent you a vehicle, and your payment method to bill the ride.',
    'You only get news of offers if you agree to it, and you can ride without.',
  ],
};

/** What the pages that riders read say, by the last part of their addresses. */
export const GUIDES: Record<string, Guide | undefined> = {
  service: {
    title: 'Terms of Service',
    lines: [
      'You pay for each ride when it ends, with the payment method that you have registered.',
      'Ride alone and with a helmet, and park where others can pass.',
    ],
  },
  privacy: PRIVACY,
  privacy_use_agree: PRIVACY,
  location: {
    title: 'Location',
    lines: [
      'Your position shows you the vehicles nearby.',
      'During a ride we keep your route: it tells where you rode and where you parked.',
    ],
  },
  fare: {
    title: 'Fare',
    lines: [
      'You pay to unlock the vehicle, and then by time or by distance, as you choose before the ride.',
      'A temporary lock is charged by the minute.',
      'The prices stand beside each choice.',
    ],
  },
  'kivo-care': {
    title: 'Kivo Care',
    lines: ['Kivo Care is the insurance of your ride.', 'Choose a plan before you start. Its price stands beside it.'],
  },
  'safe-mode': {
    title: 'Safe mode',
    lines: [
      'In safe mode an e-scooter is slower, and an e-bike accelerates gently.',
      'Switch it on before you start, or on the card while you ride.',
    ],
  },
  map: {
    title: 'Parking guide',
    lines: [
      'In the light areas of the map you can end your ride.',
      'In the red areas parking is not allowed.',
      'In the dark areas a return fee is charged.',
    ],
  },
  'tow-guide': TOWING,
  'tow-guide-wos': TOWING,
  insurance_popup: {
    title: 'After an accident',
    lines: [
      'Stop in a safe place and see whether anybody is hurt. If so, call an ambulance first.',
      'Take photos of the place and the vehicle.',
      'Then call us: we tell you what the insurance needs.',
    ],
  },
};
