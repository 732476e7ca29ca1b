/** How the service's own web pages look: like the pages of the app that open them. */
import { APP_COLOR } from '../src/foundation/looks/colors';
import { FONT_FACES } from './fonts';
import { escapeHtml, text, type Answer } from './http';
import { say } from './say';

const { GREEN, GREY, SUB_RED, WHITE } = APP_COLOR.KIVOTER;

const STYLE = `${FONT_FACES}
*{box-sizing:border-box}
html{-webkit-text-size-adjust:100%}
body{margin:0;font:15px/1.55 Letters,system-ui,sans-serif;color:${GREY[1100]};background:${WHITE};word-break:keep-all;overflow-wrap:anywhere;-webkit-tap-highlight-color:transparent}
body:lang(th){word-break:normal}
header{position:sticky;top:0;z-index:1;display:flex;align-items:center;justify-content:center;height:64px;padding:0 52px;background:${WHITE};text-align:center}
header b{font-size:18px;font-weight:400;line-height:1.3;color:${APP_COLOR.appTitleText}}
header button{position:absolute;left:-2px;width:48px;height:48px;padding:12px;border:0;background:none;color:${APP_COLOR.appTitleText}}
main{max-width:560px;margin:auto;padding:8px 16px 40px}
h1{margin:16px 0 14px;font-size:24px;line-height:1.35;text-wrap:balance;color:${GREY[1200]};white-space:pre-line}
h2{margin:32px 0 10px;font-size:17px;line-height:1.4;color:${GREY[1200]}}
h3{margin:20px 0 4px;font-size:15px;color:${GREY[1200]}}
p{margin:0 0 10px}
p,small,li{text-wrap:pretty}
.soft{color:${GREY[900]}}h1+.soft{margin:-8px 0 16px}
small{display:block;font-size:13.5px;line-height:1.5;color:${GREY[900]}}
.wide{display:block;width:100%;margin:16px 0;border-radius:12px}
.round{display:block;width:auto;height:180px;margin:12px auto}
a,button{font:inherit;color:inherit;text-align:left;text-decoration:none;cursor:pointer}
:focus-visible{outline:2px solid ${GREEN[200]};outline-offset:-2px;border-radius:8px}
.card{display:flex;gap:14px;align-items:center;width:100%;margin:0 0 10px;padding:14px;border:0;border-radius:12px;background:${GREY[200]}}
.card img{flex:none;width:64px;height:64px;object-fit:contain}
.card b{display:block;font-size:16px;color:${GREY[1200]}}
.card span{flex:1}
.row{display:flex;gap:12px;align-items:center;justify-content:space-between;width:100%;min-height:56px;padding:12px 0;border:0;border-bottom:1px solid ${GREY[400]};background:none}
.go:after{content:'';flex:none;width:8px;height:8px;margin:0 4px;border:solid ${GREY[700]};border-width:2px 2px 0 0;transform:rotate(45deg)}
a:active,button:active{opacity:.6}
dl{margin:0}
dl div{display:flex;gap:16px;align-items:baseline;justify-content:space-between;padding:11px 0;border-bottom:1px solid ${GREY[400]}}
dd{margin:0;font-weight:700;white-space:nowrap;color:${GREY[1200]}}
ul,ol{margin:0 0 10px;padding:0;list-style:none}
li{position:relative;margin:0 0 9px;padding:0 0 0 26px}
li:before{content:'';position:absolute;left:4px;top:6px;width:11px;height:6px;border:solid ${GREEN[200]};border-width:0 0 2.5px 2.5px;transform:rotate(-45deg)}
.no li:before{top:10px;left:5px;width:8px;height:0;border-color:${SUB_RED};border-width:0 0 3px;transform:none}
.swatch{flex:none;width:44px;height:44px;border-radius:10px;border:1px solid ${GREY[600]}}
.hint{margin:20px 0 0;padding:14px;border-radius:12px;background:${GREY[200]};font-size:13.5px;color:${GREY[900]};white-space:pre-line}
.main{display:block;width:100%;margin:20px 0 0;padding:16px;border:0;border-radius:8px;background:${GREEN[200]};color:${WHITE};font-weight:700;font-size:16px;text-align:center}
.main:disabled{background:${GREY[500]};color:${GREY[900]}}
details{border-bottom:1px solid ${GREY[400]}}
summary{display:flex;gap:12px;align-items:center;justify-content:space-between;min-height:56px;padding:12px 0;cursor:pointer;list-style:none;font-weight:700}
summary::-webkit-details-marker{display:none}
summary:after{content:'';flex:none;width:8px;height:8px;margin:0 4px;border:solid ${GREY[700]};border-width:0 2px 2px 0;transform:translateY(-4px) rotate(45deg)}
details[open] summary:after{transform:translateY(2px) rotate(-135deg)}
details p{padding:0 0 12px}
textarea,input[type=text]{width:100%;padding:14px;border:1px solid ${GREY[600]};border-radius:8px;font:inherit;font-size:16px;color:inherit;background:${WHITE}}`;

/**
 * Posts to the app by whichever door the page was opened through. A page in a window of its own goes back by itself. On
 * phones the app's headers are lower than in a browser, and the page's own follow them: titles stay where they are.
 */
const BRIDGE = `function post(message) {
  var text = JSON.stringify(message);
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else if (window.parent !== window) window.parent.postMessage(text, '*');
  else if (window.opener) window.opener.postMessage(text, '*');
  else if (message.action === 'GO_BACK') history.back();
}
var head = document.querySelector('header');
if (head && window.ReactNativeWebView) head.style.height = /Android/.test(navigator.userAgent) ? '56px' : '44px';
document.querySelectorAll('[data-post]').forEach(function (button) {
  button.onclick = function () { post(JSON.parse(button.dataset.post)); };
});`;

const ARROW =
  '<svg viewBox="0 0 24 24" width="24" height="24" fill="none" stroke="currentColor" stroke-width="2" stroke-linecap="round" stroke-linejoin="round" aria-hidden="true"><path d="M19.5 12H4.5M11.5 5l-7 7 7 7"/></svg>';

export type Sheet = {
  title: string;
  body: string;
  /** Where the app draws no header, the page has one with a way back. */
  header?: boolean;
  /** Runs after the page's own, which can \`post\` to the app. */
  script?: string;
  status?: number;
};

export const sheet = ({ title, body, header = false, script = '', status }: Sheet): Answer =>
  text(
    `<!doctype html><html lang="${say('en')}"><head><meta charset="utf-8"><title>${escapeHtml(title)}</title>
<meta name="viewport" content="width=device-width, initial-scale=1"><link rel="icon" href="data:,"><style>${STYLE}</style></head><body>
${header ? `<header><button aria-label="${say('Back')}" ${posts({ action: 'GO_BACK' })}>${ARROW}</button><b>${escapeHtml(title)}</b></header>` : ''}
<main>${body}</main><script>${BRIDGE}${script}</script></body></html>`,
    'text/html; charset=utf-8',
    status,
  );

/** A press either leads to an address or tells the app something. */
export type Press = string | Record<string, unknown>;

const posts = (message: object) => `data-post="${escapeHtml(JSON.stringify(message))}"`;

const pressable = (look: string, press: Press, content: string) =>
  typeof press === 'string'
    ? `<a class="${look}" href="${escapeHtml(press)}">${content}</a>`
    : `<button type="button" class="${look}" ${posts(press)}>${content}</button>`;

/** A page of the app's menu, or one of its forms. */
export const menu = (menuKey: string): Press => ({ action: 'NONE', menuKey });

/** Another web page, in the app and below a header of its own. The app fills in who the rider is. */
export const webPage = (title: string, url: string): Press => ({
  action: 'NONE',
  title,
  properties: { url, useToken: true },
});

// Everything below takes texts, never markup.

export const lead = (title: string, words?: string) =>
  `<h1>${escapeHtml(title)}</h1>${words ? `<p class="soft">${escapeHtml(words)}</p>` : ''}`;

export const heading = (title: string) => `<h2>${escapeHtml(title)}</h2>`;

export const paragraph = (words: string) => `<p>${escapeHtml(words)}</p>`;

export const picture = (path: string, look: 'wide' | 'round' = 'wide') =>
  `<img class="${look}" src="${escapeHtml(path)}" alt="">`;

export const hint = (words: string) => `<p class="hint">${escapeHtml(words)}</p>`;

const list = (look: string) => (lines: string[]) =>
  `<ul class="${look}">${lines.map((line) => `<li>${escapeHtml(line)}</li>`).join('')}</ul>`;
export const points = list('yes');
export const warnings = list('no');

type Card = { picture?: string; colour?: string; title: string; words?: string; press?: Press };

export const card = ({ picture: source, colour, title, words, press }: Card) => {
  const sign = colour
    ? `<i class="swatch" style="background:${escapeHtml(colour)}"></i>`
    : source
      ? `<img src="${escapeHtml(source)}" alt="">`
      : '';
  const content = `${sign}<span><b>${escapeHtml(title)}</b>${words ? `<small>${escapeHtml(words)}</small>` : ''}</span>`;
  return press ? pressable('card go', press, content) : `<div class="card">${content}</div>`;
};

export const row = (label: string, press: Press) => pressable('row go', press, `<span>${escapeHtml(label)}</span>`);

export const amounts = (entries: [what: string, amount: string][]) =>
  `<dl>${entries.map(([what, amount]) => `<div><dt>${escapeHtml(what)}</dt><dd>${escapeHtml(amount)}</dd></div>`).join('')}</dl>`;

export const question = (asked: string, answer: string) =>
  `<details><summary>${escapeHtml(asked)}</summary><p>${escapeHtml(answer)}</p></details>`;

export const mainButton = (label: string, press: Press) => pressable('main', press, escapeHtml(label));

/** Its fields are markup; the answer is a page again. */
export const form = (fields: string, button: string) =>
  `<form method="post" enctype="multipart/form-data">${fields}<button class="main">${escapeHtml(button)}</button></form>`;

/** A script that tells the app when the reader has come to the end of the page, which is higher once its pictures are there. */
export const onceRead = (message: object) => `addEventListener('load', function () {
  new IntersectionObserver(function (seen, observer) {
    if (!seen.some(function (entry) { return entry.isIntersecting; })) return;
    observer.disconnect();
    post(${JSON.stringify(message)});
  }).observe(Array.from(document.querySelectorAll('main *')).pop());
});`;
