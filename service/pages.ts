import { FONT_FACES } from './fonts';
import { GUIDES } from './guides';
import { escapeHtml, notFound, text, type Answer, type Request } from './http';
import { picture } from './pictures';
import { route, type Route } from './route';
import { say, sayIfKnown } from './say';

export const html = (title: string, body: string): Answer =>
  text(
    `<!doctype html><html lang="${say('en')}"><head><meta charset="utf-8"><title>${escapeHtml(title)}</title>
<meta name="viewport" content="width=device-width, initial-scale=1"><link rel="icon" href="data:,">
<style>${FONT_FACES}body{font:16px/1.5 Letters,system-ui,sans-serif;margin:20px;color:#222;word-break:keep-all}button{display:block;width:100%;max-width:420px;
margin:8px 0;padding:12px;font:inherit;border:1px solid #0cb950;border-radius:8px;background:#fff;color:#087a35}
p{overflow-wrap:anywhere}
summary{margin-top:24px;color:#767676;font-size:14px}h1{font-size:26px}pre{white-space:pre-wrap;word-break:break-all;background:#f4f5f6;padding:10px;border-radius:8px}pre:empty{display:none}</style></head>
<body>${body}</body></html>`,
    'text/html; charset=utf-8',
  );

/** Posts to the app by whichever door the page was opened through, and prints what the app answers. */
const BRIDGE = `<pre id="answers"></pre><script>
function post(message) {
  var text = JSON.stringify(message);
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else if (window.parent !== window) window.parent.postMessage(text, '*');
  else if (window.opener) window.opener.postMessage(text, '*');
}
function print(event) {
  if (event.data === undefined || (event.source && event.source === window)) return;
  var text = typeof event.data === 'string' ? event.data : JSON.stringify(event.data);
  document.getElementById('answers').textContent += text + '\\n';
}
window.addEventListener('message', print);
document.addEventListener('message', print);
document.querySelectorAll('button[data-post]').forEach(function (button) {
  button.onclick = function () { post(JSON.parse(button.dataset.post)); };
});
</script>`;

const button = (label: string, message: unknown) =>
  `<button data-post="${escapeHtml(JSON.stringify(message))}">${escapeHtml(label)}</button>`;

const GET_USER_INFO = { action: 'GET_USER_INFO' };
const agree = (enable: boolean) => ({ buttonKey: 'agree', enable });

const REPORTS = [
  'CS_ReportBrokenVehicle',
  'CS_ReportRentProblem',
  'CS_ReportIllegalPark',
  'CS_ReportProblemResult',
  'CS_ReportParkingResult',
];

/** Pages whose addresses say too little. */
const TITLES: Record<string, string> = {
  cs: 'Customer Center',
  faq: 'Frequently asked questions',
  'booster-insurance.html': 'Insurance',
};

const lastOf = (path: string) => (path.split('/').pop() ?? '').replace(/\.html$/, '');

function pageTitle(path: string): string {
  const last = path.split('/').filter(Boolean).pop() ?? 'Kivo';
  if (Object.hasOwn(TITLES, last)) return TITLES[last];
  const words = last.replace(/\.html$/, '').replace(/[-_]+/g, ' ');
  return words.charAt(0).toUpperCase() + words.slice(1);
}

function describe(request: Request): string {
  const query = new URLSearchParams(request.query).toString();
  return `<p>${escapeHtml(decode(request.path))}</p>${query ? `<pre>${escapeHtml(query)}</pre>` : ''}`;
}

function decode(path: string): string {
  try {
    return decodeURIComponent(path);
  } catch {
    return path;
  }
}

const GO_BACK = button(say('Back'), { action: 'GO_BACK' });
const HAVE_READ = button(say('I have read the towing guide'), {
  action: 'APP_FUNCTION',
  appFunction: { functionName: 'SetReadTowawayZone', props: true },
});

/** What riders read there; whatever else the app's pages can do is folded up below it. */
function guidePage(request: Request, name: string): Answer | undefined {
  const guide = Object.hasOwn(GUIDES, name) ? GUIDES[name] : undefined;
  if (!guide) return undefined;
  const title = escapeHtml(say(guide.title));
  const lines = guide.lines.map((line) => `<p>${escapeHtml(say(line))}</p>`).join('');
  // The others stand below a bar of the app's own.
  const back = request.path.includes('/service/') ? GO_BACK : '';
  return html(
    say(guide.title),
    `<h1>${title}</h1>${lines}${name === 'tow-guide' ? HAVE_READ : back}
<details><summary>${say('For testers')}</summary>${abilities(request)}</details>${BRIDGE}`,
  );
}

/** What the app's own web pages can do, under a title of their own or one that is made from the address. */
export function appPage(request: Request, title = sayIfKnown(pageTitle(decode(request.path)))): Answer {
  return html(title, `<h1>${escapeHtml(title)}</h1>${abilities(request)}${BRIDGE}`);
}

const abilities = (request: Request) =>
  `${describe(request)}
${GO_BACK}
${button(say('Ask for the rider'), GET_USER_INFO)}
${HAVE_READ}
${button(say('Agree'), agree(true))}
${REPORTS.map((menuKey) => button(sayIfKnown(menuKey.slice(3).replace(/([a-z])([A-Z])/g, '$1 $2')), { action: 'NONE', menuKey })).join('\n')}`;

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

const APP_FOLDERS = ['policy', 'service', 'webView', 'webviews', 'kr', 'us', 'th', 'mail', 'please', 'samiljeol'];

export const pageRoutes: Route[] = [
  route('GET /toolkit/ask.html', 'PAGE', () =>
    html('Ask', `<h1>Ask</h1>${button(say('Ask for the rider'), GET_USER_INFO)}${BRIDGE}`),
  ),
  route('GET /toolkit/agreement.html', 'PAGE', () =>
    html(
      say('Agreement'),
      `<h1>${say('Agreement')}</h1>${button(say('Agree'), agree(true))}${button(say('Disagree'), agree(false))}${BRIDGE}`,
    ),
  ),
  route('GET /toolkit/echo', 'PAGE', () =>
    html(
      'Echo',
      '<pre id="address"></pre><script>document.getElementById("address").textContent=location.href</script>',
    ),
  ),
  route('GET /toolkit/terms.pdf', 'PAGE', () => text(PDF, 'application/pdf')),
  route('GET /toolkit/ok.png', 'PICTURE', () => picture('ok')),
  route('GET /toolkit/late.png', 'PICTURE', () => picture('late')),
  route('GET /toolkit/slow.png', 'PICTURE', () => picture('slow', 3000)),
  route('GET /toolkit/{rest*}', 'PICTURE', notFound),
  ...APP_FOLDERS.flatMap((folder) => [
    route(`GET /${folder}`, 'PAGE', ({ request }) => appPage(request)),
    route(
      `GET /${folder}/{rest*}`,
      'PAGE',
      ({ request }) => guidePage(request, lastOf(request.path)) ?? appPage(request),
    ),
  ]),
];
