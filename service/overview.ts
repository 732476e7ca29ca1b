/*
 * Draws a page that shows the state of the world and offers controls to change it, and serves
 * vehicle codes and the list of requests as JSON. GET / renders everything afresh from the world;
 * after a control is sent, the script in the page reloads it to show the effect. Whatever came in
 * with a request has to pass through escapeHtml on its way into the markup, mostly by way of
 * record.
 */
import { isNamed } from './faults';
import { addressOf } from './api';
import { escapeHtml, json, notFound, text } from './http';
import { CITIES } from './places';
import { deposit, type Rider } from './riders';
import { route, type Route } from './route';
import { vehicleCode } from './vehicleCode';
import { vehicleNumbers } from './vehicles';
import type { World } from './world';

/**
 * Text is shown as it is, without the quotes that JSON would put around it; everything else
 * appears as indented JSON.
 */
const value = (entry: unknown) => escapeHtml(typeof entry === 'string' ? entry : JSON.stringify(entry, null, 1));

/**
 * Escapes both keys and values, so callers hand over raw ones. Text escaped beforehand would show
 * its codes on the page.
 */
const record = (entries: Record<string, unknown>) =>
  Object.entries(entries)
    .map(([key, entry]) => `<dt>${escapeHtml(key)}</dt><dd>${value(entry)}</dd>`)
    .join('');

const COMMON_HEADERS = new Set([
  'host',
  'connection',
  'accept',
  'accept-encoding',
  'accept-language',
  'content-length',
]);

/**
 * Takes a pair from Object.entries, so it can serve directly as a filter. Names are compared in
 * lower case.
 */
const isTelling = ([name]: [string, unknown]) => !COMMON_HEADERS.has(name) && !name.startsWith('sec-');

function requestRows(world: World): string {
  // Copied first, because reverse works in place and would turn the world's own list around. The
  // newest request comes out on top.
  return [...world.received]
    .reverse()
    .map((row) => {
      // Cuts hours to milliseconds out of the ISO form, as in "03:04:05.678". The time is UTC, not
      // that of the browser.
      const time = new Date(row.time).toISOString().slice(11, 23);
      // Where query and form share a name, the form field is the one shown.
      const sent = { ...row.query, ...row.fields };
      return `<tr data-name="${escapeHtml(row.name)}"><td>${time}</td><td><b>${escapeHtml(row.name)}</b>${row.isCopy ? ' (copy)' : ''}<br>${escapeHtml(
        `${row.method} ${row.server ? `[${row.server}] ` : ''}${row.path}`,
      )}</td><td><dl>${record(sent)}</dl>${row.files
        .map(({ key, name, type, size, address }) => {
          const words = escapeHtml(`${key}: ${name}, ${type}, ${size} bytes`);
          return `<p>File ${address ? `<a href="${escapeHtml(address)}" target="_blank">${words}</a>` : words}</p>`;
        })
        .join('')}<details><summary>Headers</summary><dl>${record(
        Object.fromEntries(Object.entries(row.headers).filter(isTelling)),
      )}</dl></details></td><td>${row.status} <details><summary>${escapeHtml(row.answer.slice(0, 90))}</summary><pre>${escapeHtml(
        row.answer,
      )}</pre></details></td><td>${row.duration === null ? '…' : `${row.duration} ms`}</td></tr>`;
    })
    .join('\n');
}

const STYLE = `body{font:14px/1.4 system-ui,sans-serif;margin:16px;color:#222}table{border-collapse:collapse;width:100%}
td,th{border-top:1px solid #ddd;padding:6px 8px;text-align:left;vertical-align:top;word-break:break-word}
dl{margin:0;display:grid;grid-template-columns:max-content 1fr;gap:0 10px}dt{color:#777}dd{margin:0;word-break:break-all}
pre{white-space:pre-wrap;word-break:break-all;margin:4px 0}h2{margin:24px 0 8px}summary{cursor:pointer}
th,td:first-child,td:last-child,td b{white-space:nowrap}td:nth-child(2),td:nth-child(3){min-width:220px}
textarea{width:100%;box-sizing:border-box;font:13px monospace}#code{width:240px}button,input,select{font:inherit;padding:6px 12px}[aria-pressed=true]{background:#0bb94f;color:#fff}
.row{display:flex;flex-wrap:wrap;gap:6px}.wide{overflow-x:auto}input{flex:0 1 360px;min-width:0}`;

/**
 * Runs in the browser as plain text, so its ids and data attributes must match the markup below.
 * Choosing a known path fills in its example, and a ready button fills in path and body; nothing
 * is sent before the form is submitted. A city button posts three times to /tester/device, each
 * waiting for the one before: first the device, then background, then active. After "Send" the
 * reload waits a second, so that the answer can be seen.
 */
const SCRIPT = `var form = document.getElementById('control'), out = document.getElementById('result');
var path = form.elements.path, body = form.elements.body;
path.onchange = function () {
  var known = document.querySelector('#paths option[value="' + CSS.escape(path.value) + '"]');
  if (known) body.value = known.dataset.body;
};
form.onclick = function (event) {
  var ready = event.target.dataset;
  if (!ready.path) return;
  path.value = ready.path;
  body.value = ready.body;
};
path.onfocus = function () { path.select(); };
function send(path, body) {
  return fetch(path, { method: 'POST', headers: { 'content-type': 'application/json' }, body: body });
}
document.getElementById('cities').onclick = function (event) {
  var device = event.target.dataset.device;
  if (!device) return;
  // An app that comes back looks where it is.
  ['{"state":"background"}', '{"state":"active"}'].reduce(function (sent, body) {
    return sent.then(function () { return send('/tester/device', body); });
  }, send('/tester/device', device)).then(function () { location.reload(); });
};
document.getElementById('vehicle').onchange = function () {
  document.getElementById('code').src = '/tester/code/' + this.value;
};
form.onsubmit = function (event) {
  event.preventDefault();
  send(path.value, body.value)
    .then(function (answer) { return answer.text().then(function (text) { out.textContent = answer.status + ' ' + text; }); })
    .then(function () { setTimeout(function () { location.reload(); }, 1000); });
};`;

function cityButtons({ state }: World): string {
  // Positions are compared as JSON text, so their members must come in the same order. Without a
  // position this is undefined, which matches only the last button.
  const chosen = JSON.stringify(state.devices['']?.position);
  const cities = Object.entries(CITIES).map(([name, position]) => [name, { position }] as const);
  // The last entry has no position at all; pressing it sends an empty object.
  return [...cities, ['Where the browser is, or in Seoul', {}] as const]
    .map(([name, device]) => {
      const isChosen = JSON.stringify('position' in device ? device.position : undefined) === chosen;
      return `<button aria-pressed="${isChosen}" data-device="${escapeHtml(JSON.stringify(device))}">${name}</button>`;
    })
    .join('\n');
}

/**
 * The path is where the script posts to. The example fills the body when that path is chosen, and
 * each entry of ready becomes a button, with its key as the label and its value as the body.
 */
export type Control = { path: string; example: unknown; ready: Record<string, unknown> };

/**
 * The type "button" keeps a press from submitting the form. The body is escaped because the quotes
 * of its JSON would otherwise end the attribute.
 */
const readyButtons = (controls: Control[]) =>
  controls
    .flatMap(({ path, ready }) =>
      Object.entries(ready).map(
        ([name, body]) =>
          `<button type="button" data-path="${escapeHtml(path)}" data-body="${escapeHtml(JSON.stringify(body))}">${escapeHtml(name)}</button>`,
      ),
    )
    .join('\n');

type Section = [title: string, entries: Record<string, unknown>];

/**
 * A section without entries says so instead of leaving a bare heading. That never happens to "In
 * force", which has three entries even when nothing is set.
 */
const drawn = ([title, found]: Section) =>
  `<h2>${escapeHtml(title)}</h2><dl>${record(found)}</dl>${Object.keys(found).length ? '' : '<p>Nothing yet.</p>'}`;

/** Stands right below the controls, since nothing else tells for long that one of them took effect. */
const inForce = ({ state: { faults, spots, form } }: World) =>
  drawn(['In force', { faults, spots, form: form ?? 'full' }]);

/**
 * Gathers raw values only; drawn does the markup. Analytics are numbered after reversing, so the
 * newest entry is 1, and whole-number keys keep that rising order in an object. For the same
 * reason running rides appear by rising id, whatever their order in the state. Unlike reverse,
 * toReversed leaves the list in the state alone.
 */
function sections({ state }: World): Section[] {
  const { riders, running, analytics, topics, documents } = state;
  const rider = (one: Rider) => `${one.nickname}, ${deposit(one).display_value}, ${one.rides.length} rides`;
  return [
    ['Riders', Object.fromEntries(riders.map((one) => [`${one.id} · ${one.mobile}`, rider(one)]))],
    ['Vehicles', { numbers: vehicleNumbers().join(', '), changed: state.vehicles }],
    ['Running rides', Object.fromEntries(running.map((ride) => [ride.id, ride]))],
    ['Document store', documents],
    ['Analytics', Object.fromEntries(analytics.toReversed().map((entry, index) => [index + 1, entry]))],
    ['Push topics', topics],
  ];
}

/**
 * Needs at least one control, since the form starts out with the path and example of the first.
 * Likewise the picture starts with the first vehicle number, the one that the select shows before
 * anything is chosen.
 */
export function overviewRoutes(controls: Control[]): Route[] {
  return [
    route('GET /', 'OVERVIEW', ({ world }) =>
      text(
        `<!doctype html><html lang="en"><head><meta charset="utf-8"><title>Kivo service</title>
<link rel="icon" href="data:,"><meta name="viewport" content="width=device-width"><style>${STYLE}</style></head><body>
<h1>Kivo service</h1>
<h2>Where you stand</h2>
<p id="cities" class="row">${cityButtons(world)}</p>
<h2>A code to scan</h2>
<p>Vehicle <select id="vehicle" aria-label="Vehicle">${vehicleNumbers()
          .map((no) => `<option>${no}</option>`)
          .join('')}</select></p>
<img id="code" src="/tester/code/${vehicleNumbers()[0]}" alt="Code of the vehicle">
<p>Phones read it from here. For a camera of this computer, take a picture of it with a phone and hold that up.</p>
<h2>Controls</h2>
<p>Press what shall happen, then "Send". Where a "name" stands below, it happens to the next request of that name, otherwise to all. A browser sends a request again by itself whose answer is lost, unless it is lost "for good".</p>
<form id="control"><p class="row">${readyButtons(controls)}</p>
<p class="row"><input name="path" list="paths" value="${escapeHtml(controls[0].path)}" aria-label="Path">
<button>Send</button></p><datalist id="paths">${controls
          .map(
            ({ path, example }) =>
              `<option value="${escapeHtml(path)}" data-body="${escapeHtml(JSON.stringify(example))}">`,
          )
          .join('')}</datalist>
<textarea name="body" rows="3" aria-label="Body">${escapeHtml(JSON.stringify(controls[0].example))}</textarea><pre id="result"></pre></form>
${inForce(world)}
<h2>Requests (${world.received.length})</h2>
<div class="wide"><table id="requests"><thead><tr><th>Time</th><th>Request</th><th>Sent</th><th>Answer</th><th>Took</th></tr></thead>
<tbody>${requestRows(world)}</tbody></table></div>
${sections(world).map(drawn).join('\n')}
<script>${SCRIPT}</script></body></html>`,
        'text/html; charset=utf-8',
      ),
    ),
    route('GET /tester/code/{no}', 'TESTER', ({ request, path }) => {
      // Text that is no number becomes NaN, which is not among the vehicle numbers, and so ends in
      // a 404.
      const no = Number(path.no);
      return vehicleNumbers().includes(no) ? text(vehicleCode(addressOf(request), no), 'image/svg+xml') : notFound();
    }),
    route('GET /tester/requests', 'TESTER', ({ world, request }) => {
      const { name, after } = request.query;
      // Whoever asks repeatedly can pass the last id seen as "after" and gets only newer rows.
      // Without it the comparison is with 0. An "after" that is no number matches nothing, as
      // every comparison with NaN is false.
      return json(world.received.filter((row) => (!name || isNamed(row.name, name)) && row.id > Number(after ?? 0)));
    }),
  ];
}
