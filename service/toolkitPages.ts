/** Pages for developers and tests, who see here what the app sends to a page and what it takes from one. */
import { escapeHtml, notFound, text, type Request } from './http';
import { picture } from './pictures';
import { route, type Route } from './route';
import { lead, mainButton, sheet, type Press } from './sheet';

/**
 * PRINT finds this element by its id, so both must change together.
 */
const ANSWERS = '<pre id="answers" style="white-space:pre-wrap"></pre>';

/**
 * Shows each message sent to the page: text as it is, other data as JSON. Messages without data or
 * from the page's own window are left out. It listens on both window and document, because web
 * views differ in where they deliver. The doubled backslash keeps the line break escaped in the
 * script; a single one would split the string there.
 */
const PRINT = `function print(event) {
  if (event.data === undefined || (event.source && event.source === window)) return;
  var text = typeof event.data === 'string' ? event.data : JSON.stringify(event.data);
  document.getElementById('answers').textContent += text + '\\n';
}
window.addEventListener('message', print);
document.addEventListener('message', print);`;

const ASK: [string, Press] = ['Ask for the rider', { action: 'GET_USER_INFO' }];
const AGREE: [string, Press] = ['Agree', { buttonKey: 'agree', enable: true }];

/**
 * `content` is put in as HTML, so it must be escaped beforehand, as `received` does.
 */
const page = (title: string, buttons: [string, Press][], content = '') =>
  sheet({
    title,
    body: lead(title) + content + buttons.map(([label, press]) => mainButton(label, press)).join('') + ANSWERS,
    script: PRINT,
  });

function decode(path: string): string {
  try {
    // Throws on a broken escape such as '%zz'; the path is then shown undecoded.
    return decodeURIComponent(path);
  } catch {
    return path;
  }
}

/**
 * Escapes after decoding: '%3Cb%3E' first becomes a tag and then harmless text, which the other
 * order would miss.
 */
const received = ({ path, query }: Request) =>
  `<p>${escapeHtml(decode(path))}</p><pre>${escapeHtml(new URLSearchParams(query).toString())}</pre>`;

/**
 * Length 43 counts the text line with its two closing spaces, so a change there needs a new
 * number.
 */
const PDF = `%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj
3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 300 200]/Contents 4 0 R/Resources<</Font<</F1 5 0 R>>>>>>endobj
4 0 obj<</Length 43>>stream
BT /F1 20 Tf 40 100 Td (Kivo terms) Tj ET  
endstream endobj
5 0 obj<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>endobj
trailer<</Root 1 0 R>>
`;

export const toolkitRoutes: Route[] = [
  route('GET /toolkit/page/{rest*}', 'PAGE', ({ request }) =>
    page('Page', [['Back', { action: 'GO_BACK' }], ASK, AGREE], received(request)),
  ),
  route('GET /toolkit/ask.html', 'PAGE', () => page('Ask', [ASK])),
  route('GET /toolkit/agreement.html', 'PAGE', () =>
    page('Agreement', [AGREE, ['Disagree', { buttonKey: 'agree', enable: false }]]),
  ),
  route('GET /toolkit/echo', 'PAGE', () =>
    sheet({
      title: 'Echo',
      body: '<pre id="address"></pre>',
      script: 'document.getElementById("address").textContent=location.href',
    }),
  ),
  route('GET /toolkit/terms.pdf', 'PAGE', () => text(PDF, 'application/pdf')),
  route('GET /toolkit/ok.png', 'PICTURE', () => picture('ok')),
  route('GET /toolkit/late.png', 'PICTURE', () => picture('late')),
  route('GET /toolkit/slow.png', 'PICTURE', () => picture('slow', 3000)),
  route('GET /toolkit/{rest*}', 'PICTURE', notFound),
];
