import { say } from './say';

/** What riders often ask, by subject. */
export const FAQ = [
  {
    title: say('Riding'),
    questions: [
      {
        asked: say('How do I start a ride?'),
        answer: say('Scan the QR code on the handlebar or type its six digits, then press “Start Ride”.'),
      },
      {
        asked: say('How do I end a ride?'),
        answer: say(
          'Park, press “End” and take a photo of the whole vehicle. Once you see the receipt, the ride is over.',
        ),
      },
      {
        asked: say('Where can I park?'),
        answer: say('In the light areas of the map, where others can pass. The parking guide shows good places.'),
      },
    ],
  },
  {
    title: say('Payment'),
    questions: [
      {
        asked: say('Why was my payment declined?'),
        answer: say(
          'Usually the card has expired or reached its limit. Choose another payment method in “My Info” and pay your balance.',
        ),
      },
      {
        asked: say('How do I use a coupon?'),
        answer: say('Choose it before you start or on the riding screen. It comes off the fare at the end.'),
      },
    ],
  },
].map(({ title, questions }, subject) => ({
  title,
  questions: questions.map((entry, place) => ({ ...entry, id: subject * 10 + place + 1 })),
}));
