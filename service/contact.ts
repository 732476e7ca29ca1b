/** How riders reach the customer centre: its page, the chat, and the forms for a message and for the survey. */
import { PHONE_NUMBERS } from '../src/foundation/settings';
import { FAQ } from './faq';
import type { Where } from './guides';
import { escapeHtml } from './http';
import type { Country } from './places';
import type { Rider } from './riders';
import { say } from './say';
import { form, heading, hint, lead, menu, paragraph, row, webPage, type Sheet } from './sheet';

/**
 * Keyed by Country, so the compiler demands a number for each country that is added to the type.
 */
const PHONES: Record<Country, string> = {
  kr: PHONE_NUMBERS.customerCenter.KR,
  us: PHONE_NUMBERS.customerCenter.US,
  th: PHONE_NUMBERS.customerCenter.TH,
};

/** The app's lists show nothing at all while they are empty, so only the others are offered. */
const answers = ({ problems, parkings }: Rider['reports']) =>
  [
    problems.length + parkings.length > 0 ? heading(say('Your reports and our answers')) : '',
    problems.length > 0 ? row(say('Vehicles and rides'), menu('CS_ReportProblemResult')) : '',
    parkings.length > 0 ? row(say('Parking'), menu('CS_ReportParkingResult')) : '',
  ].join('');

/**
 * Needs a rider, because the last part depends on that rider's own reports. It adds nothing while
 * there are none.
 */
const reports = (rider: Rider) =>
  [
    heading(say('Report')),
    row(say('A broken vehicle'), menu('CS_ReportBrokenVehicle')),
    row(say('A problem with a ride or a return'), menu('CS_ReportRentProblem')),
    row(say('Illegal parking'), menu('CS_ReportIllegalPark')),
    answers(rider.reports),
  ].join('');

/** The ways that the app itself offers in each country. */
function contacts({ country, address }: Where): string {
  // The label keeps the hyphens for reading, while the tel: link drops all of them.
  const call = row(say('Call %s', PHONES[country]), `tel:${PHONES[country].replaceAll('-', '')}`);
  const chat = row(say('Chat'), webPage(say('Chat'), `${address}/webView/chat`));
  // Only Thailand gets the th path; the other countries get en. The %1$s and %2$s are not filled
  // in here and stay in the address as they stand, so they must survive any change to this string.
  const write = row(
    say('Write to us'),
    webPage(say('Write to us'), `${address}/service/${country === 'th' ? 'th' : 'en'}/mail?userid=%1$s&token=%2$s`),
  );
  const line = row('LINE', { action: 'NONE', url: `${address}/webView/chat` });
  // All four rows are built for each country, and this table picks two of them. Their order here
  // is their order on the page: Korea has the chat before the call, the US the call before the
  // form.
  return { kr: chat + call, us: call + write, th: line + write }[country];
}

/**
 * Without a rider the report rows give way to one that leads to the login. The questions and the
 * contacts are there either way, so the page also works for callers who are logged out.
 */
export const customerCentre = (place: Where, rider?: Rider): Sheet => ({
  title: say('Customer Center'),
  header: true,
  body: [
    lead(say('How can we help?')),
    row(say('Frequently asked questions'), menu('UserGuide_FAQ')),
    rider ? reports(rider) : row(say('Log in to make a report'), menu('Login')),
    heading(say('Talk to us')),
    contacts(place),
  ].join(''),
});

/** The ground is that of the app's screen around it. */
const CHAT_STYLE = `<style>body,form{background:#E5E8F2}main{display:flex;flex-direction:column;min-height:100vh;min-height:100dvh;padding-top:16px;padding-bottom:0}
#talk{flex:1;display:flex;flex-direction:column;align-items:flex-start;gap:8px;padding-bottom:16px}
#talk p{max-width:82%;margin:0;padding:11px 14px;border-radius:4px 16px 16px;background:#fff;white-space:pre-line}
#talk .mine{align-self:flex-end;border-radius:16px 4px 16px 16px;background:#0CB950;color:#fff}
#talk button{padding:9px 14px;border:1px solid #0CB950;border-radius:20px;background:#fff;color:#00A843}
form{position:sticky;bottom:0;display:flex;gap:8px;padding:10px 0 14px}
form .main{flex:none;width:auto;margin:0;padding:0 18px}</style>`;

/** The questions answer themselves. What a rider types gets an honest word on when somebody reads it. */
const CHAT_SCRIPT = `// On phones the app's own chat screen covers the top of the page, where chat vendors have their header.
if (window.ReactNativeWebView && location.search.includes('channelType')) {
  document.querySelector('main').style.paddingTop = '88px';
}
var talk = document.getElementById('talk'), line = document.getElementById('line');
function add(words, look) {
  var bubble = document.createElement('p');
  bubble.textContent = words;
  if (look) bubble.className = look;
  talk.append(bubble);
  // The row to write in lies over the end of the page, not after it.
  scrollTo(0, document.documentElement.scrollHeight);
}
function reply(words) { setTimeout(function () { add(words); }, 600); }
talk.querySelectorAll('button').forEach(function (button) {
  button.onclick = function () { add(button.textContent, 'mine'); reply(button.dataset.answer); };
});
document.querySelector('form').onsubmit = function (event) {
  event.preventDefault();
  if (!line.value.trim()) return;
  add(line.value, 'mine');
  line.value = '';
  reply(talk.dataset.thanks);
};`;

/**
 * The markup and CHAT_SCRIPT depend on each other: the script finds the ids talk and line, reads
 * data-thanks and data-answer, and treats each button inside talk as a question. The send button
 * therefore has to stay outside that div. Answers travel in attributes, so they are escaped here,
 * and the script puts them back as textContent, which shows any markup in them as plain text.
 */
export const chat: Sheet = {
  title: say('Chat'),
  body: `${CHAT_STYLE}<div id="talk" aria-live="polite" data-thanks="${say('Thank you. Somebody from our team will read this and answer you here.')}">
<p>${say('Hello, this is Kivo. What can we do for you?')}</p>
${FAQ.flatMap(({ questions }) => questions)
  .map(({ asked, answer }) => `<button type="button" data-answer="${escapeHtml(answer)}">${escapeHtml(asked)}</button>`)
  .join('')}</div>
<form><input id="line" type="text" autocomplete="off" enterkeyhint="send" aria-label="${say('Your message')}" placeholder="${say('Your message')}">
<button class="main">${say('Send')}</button></form>`,
  script: CHAT_SCRIPT,
};

/**
 * The label serves both as placeholder and as aria-label, because the box has no visible label of
 * its own. With isNeeded the browser does not send the form while the box is empty.
 */
const textBox = (name: string, label: string, isNeeded = false) =>
  `<textarea name="${name}" rows="6" maxlength="2000" aria-label="${escapeHtml(label)}" placeholder="${escapeHtml(label)}"${isNeeded ? ' required' : ''}></textarea>`;

/**
 * The text arrives in the field named message, and the box is required.
 */
export const mailForm: Sheet = {
  title: say('Write to us'),
  body:
    lead(say('What is it about?'), say('We answer by email.')) +
    form(textBox('message', say('Your message'), true), say('Send')),
};

export const mailSent: Sheet = {
  title: say('Write to us'),
  body: lead(say('Thank you for your message')) + paragraph(say('We will read it soon and answer by email.')),
};

/** Mouths, from the widest smile down. */
const FACES = [
  ['M8.5 17.5H23.5C22.5 25 9.5 25 8.5 17.5Z', say('Very good')],
  ['M9 19C12 23 20 23 23 19', say('Good')],
  ['M10 20.5H22', say('So-so')],
  ['M9 22.5C12 18.5 20 18.5 23 22.5', say('Bad')],
];

/**
 * The radio buttons are made transparent rather than removed with display:none, so they can still
 * take the keyboard's focus. The + selectors colour and outline the face, which works only while
 * the svg comes directly after its input.
 */
const FACE_STYLE = `<style>fieldset{display:flex;justify-content:space-between;margin:20px 0;padding:0;border:0}
fieldset label{flex:1;text-align:center;font-size:13px;cursor:pointer}
fieldset input{position:absolute;opacity:0}fieldset svg{display:block;width:52px;margin:0 auto 6px;color:#878D91}
input:checked+svg{color:#0CB950}input:focus-visible+svg{outline:2px solid #0CB950;border-radius:50%}</style>`;

/**
 * The mouth is path data in a box of 32 by 32, drawn over a circle and eyes that are the same for
 * all faces. Strokes use currentColor, so the colour that FACE_STYLE sets for a chosen face
 * reaches the whole drawing. It is hidden from screen readers, as the label's text already names
 * the choice.
 */
const face = (mouth: string) =>
  `<svg viewBox="0 0 32 32" aria-hidden="true" fill="none" stroke="currentColor" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round"><circle cx="16" cy="16" r="14"/><path d="M11.5 11V12.5M20.5 11V12.5"/><path d="${mouth}"/></svg>`;

/**
 * The value sent is 4 minus the place in FACES: "Very good" at 0 sends 4 and "Bad" at 3 sends 1. A
 * fifth face would send 0 unless the 4 grows with it. One face must be chosen, while the text box
 * may stay empty.
 */
export const survey: Sheet = {
  title: say('How was your ride?'),
  body:
    lead(say('How was your ride?')) +
    form(
      `${FACE_STYLE}<fieldset>${FACES.map(
        ([mouth, label], place) =>
          `<label><input type="radio" name="ride" value="${4 - place}" required>${face(mouth)}${escapeHtml(label)}</label>`,
      ).join('')}</fieldset>${textBox('more', say('What could be better?'))}`,
      say('Send'),
    ),
};

export const surveySent: Sheet = {
  title: say('How was your ride?'),
  body: lead(say('Thank you')) + hint(say('Your answer helps us to make Kivo better.')),
};
