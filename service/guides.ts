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
    'Take a photo of the parked vehicle: it shows that you parked it properly.',
  ],
};

const PRIVACY: Guide = {
  title: 'Privacy',
  lines: [
    'We use your phone number, email and location to rent you a vehicle, and your payment method to charge for the ride.',
    'We only send you offers if you agree. You can ride without agreeing.',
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
      'We use your location to show you vehicles nearby.',
      'During a ride we record your route. It shows where you rode and parked.',
    ],
  },
  fare: {
    title: 'Fare',
    lines: [
      'You pay to unlock the vehicle, and then by time or by distance, as you choose before the ride.',
      'A temporary lock is charged by the minute.',
      'The price is shown next to each option.',
    ],
  },
  'kivo-care': {
    title: 'Kivo Care',
    lines: ['Kivo Care is insurance for your ride.', 'Choose a plan before you start. Its price is shown next to it.'],
  },
  'safe-mode': {
    title: 'Safe mode',
    lines: [
      'In safe mode an e-scooter is slower, and an e-bike accelerates gently.',
      'Switch it on before you start, or on the riding screen while you ride.',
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
      'Then call us. We will tell you what the insurer needs.',
    ],
  },
};
