/** Terms that riders agree to, when they sign up or buy a booster with insurance. */
import { say } from './say';
import { lead, onceRead, paragraph, points, type Sheet } from './sheet';
import { escapeHtml } from './http';

/**
 * The function below numbers the parts by their place and gives a heading an id if there is an
 * anchor, so that an address ending in "#" and the anchor can open there. It escapes title and
 * anchor itself, but hands words to paragraph as they are.
 */
type Part = { title: string; words: string; anchor?: string };

/** Read below a header of the app, which names the title already. */
const document = (title: string, parts: Part[]): Sheet => ({
  title,
  body: parts
    .map(
      (part, place) =>
        `<h2${part.anchor ? ` id="${escapeHtml(part.anchor)}"` : ''}>${place + 1}. ${escapeHtml(part.title)}</h2>${paragraph(part.words)}`,
    )
    .join(''),
});

/**
 * Here document is the function above, not the global of a browser. The texts pass through say
 * once, when the module loads, and later uses get the same finished Sheet. Numbers come from the
 * order, so a part put in before "Payment" makes that one 3 instead of 2.
 */
const service = document(say('Terms of Service'), [
  {
    title: say('Your rental'),
    words: say('You rent a vehicle from Kivo from the moment you unlock it until you return it.'),
  },
  {
    title: say('Payment'),
    words: say('You pay for each ride when it ends, with the payment method that you have registered.'),
  },
  { title: say('Riding'), words: say('Ride alone and with a helmet, and park where others can pass.') },
  {
    title: say('Damage'),
    words: say('Please report damage at once. You pay for what you break on purpose or against the rules.'),
  },
  {
    title: say('End of the contract'),
    words: say('You can delete your account in the settings at any time, once your balance is paid.'),
  },
]);

/**
 * POLICIES offers this one sheet under two names, so a change shows under both. The anchor puts
 * the id "marketing-term" on the fourth heading; links that use it break if it is renamed, but not
 * if the part moves.
 */
const privacy = document(say('Privacy Policy'), [
  {
    title: say('What we use'),
    words: say(
      'We use your phone number, email and location to rent you a vehicle, and your payment method to charge for the ride.',
    ),
  },
  {
    title: say('Who else sees it'),
    words: say('Your payment provider gets what a payment needs. We never sell your data.'),
  },
  {
    title: say('How long we keep it'),
    words: say('We keep receipts for as long as the law requires. Everything else is deleted with your account.'),
  },
  {
    title: say('News and offers'),
    anchor: 'marketing-term',
    words: say('We only send you offers if you agree. You can ride without agreeing.'),
  },
]);

/**
 * Within this module the name location means this sheet and hides the global of a browser. No part
 * has an anchor, so a link can open the page but not jump to one of its headings.
 */
const location = document(say('Terms of location services'), [
  { title: say('Vehicles nearby'), words: say('We use your location to show you vehicles nearby.') },
  {
    title: say('Your route'),
    words: say('During a ride we record your route. It shows where you rode and parked.'),
  },
  {
    title: say('Your choice'),
    words: say(
      'You can withdraw the permission in the settings of your device. The map then no longer shows where you are.',
    ),
  },
]);

/**
 * Not exported, like the three above: other modules reach it through POLICIES, under
 * "rental.html".
 */
const rental = document(say('Rental agreement'), [
  { title: say('Before the ride'), words: say('Check brake, tires and lights. Please report what does not work.') },
  {
    title: say('Return'),
    words: say('The rental ends once you have parked inside the service area and ended the ride in the app.'),
  },
  {
    title: say('Your responsibility'),
    words: say('Until then the vehicle is in your care. Please hand it to nobody else.'),
  },
]);

/** Those of the company that checks who has a phone number. */
export const identityTerms = document(say('Mobile verification terms'), [
  { title: say('What it is about'), words: say('Your mobile carrier confirms that the phone number is yours.') },
  { title: say('Which data is needed'), words: say('Your name, date of birth, phone number and carrier.') },
  { title: say('How long it is kept'), words: say('Only until the check is done.') },
]);

/** By the last part of "/policy/kr/ko/service.html" and its like. */
export const POLICIES: Record<string, Sheet> = {
  'service.html': service,
  'privacy.html': privacy,
  'privacy_use_agree.html': privacy,
  'location.html': location,
  'rental.html': rental,
};

/**
 * Put together from lead and points instead of document, so it has no numbered headings, and no
 * script either. The last point speaks of five points, and INSURANCE_TERMS has five entries: when
 * one is added or taken away, this sentence needs a look.
 */
export const boosterInsurance: Sheet = {
  title: say('Insurance'),
  body:
    lead(say('Accident insurance, free with your booster')) +
    points([
      say('It covers accidents on a Kivo for 30 days after the purchase.'),
      say('Kivo pays for it.'),
      say('Agree to the five points below, and it begins at once.'),
    ]),
};

/**
 * Only the title and the words of the first part differ between the insurance documents; the other
 * six parts are shared, so an edit here reaches all of them.
 */
function insuranceTerms(title: string, subject: string): Sheet {
  // Takes just the body, because the sheet is put together anew below with a closing line and a
  // script.
  const { body } = document(title, [
    { title: say('What it is about'), words: subject },
    {
      title: say('Who is responsible'),
      words: say('The insurer pays in case of an accident. Kivo takes out the insurance for you and pays for it.'),
    },
    {
      title: say('Which data is needed'),
      words: say('Your name, date of birth and phone number, and the time of your rides.'),
    },
    {
      title: say('What it is used for'),
      words: say('To make the contract, to check a claim and to pay it. It is used for nothing else.'),
    },
    {
      title: say('How long it is kept'),
      words: say('Until the insurance has ended and every claim is settled, and then for as long as the law requires.'),
    },
    {
      title: say('If you do not agree'),
      words: say('You are free to refuse. In that case the insurance cannot begin.'),
    },
    {
      title: say('Questions'),
      words: say('Our customer center can tell you more, and helps you to have your data corrected or deleted.'),
    },
  ]);
  // The button "Agree" below the page wakes up.
  const script = onceRead({ buttonKey: 'agree', enable: true });
  // The closing line is added outside document, so it follows part 7 without a heading or a
  // number. The script travels on the Sheet beside the body, not inside it; the sheets in POLICIES
  // have none.
  return { title, body: body + paragraph(say('End of the document')), script };
}

/** By the names of their files; one of them has always been misspelt. */
export const INSURANCE_TERMS: Record<string, Sheet> = {
  'cunsumer-rights-protection.html': insuranceTerms(
    say('Protection of consumers'),
    say('You get the terms of the insurance before it begins, and can leave it at any time at no cost.'),
  ),
  'use-of-collected-information.html': insuranceTerms(
    say('Collection and use of personal data'),
    say('The insurer collects only the data that the contract needs.'),
  ),
  'personal-information-inquiry.html': insuranceTerms(
    say('Inquiry of personal data'),
    say('After an accident the insurer asks other insurers whether they pay for the same damage.'),
  ),
  'information-provided-by-user.html': insuranceTerms(
    say('Passing on of personal data'),
    say('Kivo passes your data on to the insurer, and to nobody else.'),
  ),
  'insurance-group-agreement.html': insuranceTerms(
    say('Group insurance'),
    say('Kivo insures its riders as a group. You join it with this consent.'),
  ),
};
