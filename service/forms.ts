/**
 * One answer may come in several forms: another service leaves out what is empty, or writes numbers and records as text. An
 * app that has only seen the full form fails there, so a tester can change to the others.
 */
import { isRecord, type AnyRecord } from '../src/foundation/values';
import type { Answer } from './http';

export type Form = 'lean' | 'texts';

type Change = (value: unknown, name: string, holder: AnyRecord) => unknown;

/** The same data with every member changed, the innermost first. What becomes undefined is left out. */
function reshaped(value: unknown, change: Change): unknown {
  if (Array.isArray(value)) return value.map((entry) => reshaped(entry, change));
  if (!isRecord(value)) return value;
  const members = Object.entries(value).map(([name, member]) => [name, change(reshaped(member, change), name, value)]);
  return Object.fromEntries(members);
}

/** Told only by services that care to. */
const EXTRAS = new Set([
  'coupon_full_name',
  'description',
  'feedback_banner',
  'profile_text',
  'qrscan_message',
  'reply',
  'service_root_area',
  'title_img',
  'user_info',
]);

/** What is meant when nothing is said. */
const USUAL: AnyRecord = {
  action: 'NONE',
  additional_coupon: 0,
  agree: false,
  already_registered: false,
  amount_by_section: true,
  certify_code_count: 4,
  count: 0,
  enable: true,
  expire_second: 180,
  is_tow_away_zone_popup: false,
  is_transfer_plan: false,
  riding_distance: 0,
  riding_pause_seconds: 0,
  riding_time: 0,
  total_riding_pause_seconds: 0,
  used_time: 0,
};

/** Amounts that are nothing at all as long as they are 0. */
const AMOUNTS = new Set(['available_deposit', 'additional_deposit', 'return_cost']);

const isEmpty = (value: unknown) =>
  typeof value === 'object' && value !== null && Object.values(value).every((member) => member === undefined);

const lean: Change = (value, name, holder) => {
  // A ride without a state rolls. A vehicle without one is free.
  if (name === 'kivoter_status' && value === 'RIDING' && 'order_id' in holder) return undefined;
  if (value === '' || EXTRAS.has(name) || (name in USUAL && USUAL[name] === value)) return undefined;
  // An area of rules lies where its outline does; of other areas this is the outline itself.
  if (name === 'bounds' && 'zone_type' in holder) return undefined;
  return isEmpty(value) || (AMOUNTS.has(name) && isRecord(value) && value.value === 0) ? null : value;
};

const NUMBERS = new Set(['battery', 'count', 'kivostation_id', 'lat', 'lng']);
const RECORDS = new Set(['appFunction', 'datas', 'navigateAction', 'properties']);
const CHOICES = new Set(['insurance_plan', 'riding_fee_type', 'riding_speed_mode']);

const pointRecords = (ring: unknown): unknown =>
  Array.isArray(ring) && ring.every(Array.isArray)
    ? ring.map((entry: unknown[]) => (Array.isArray(entry[0]) ? pointRecords(entry) : { lat: entry[1], lng: entry[0] }))
    : ring;

const texts: Change = (value, name, holder) => {
  // Where a lock was closed, and how a group of zones is made up, have one form only.
  const isItem = 'id' in holder && !('geometry' in holder);
  const isReportTime = name === 'add_time' && 'images' in holder;
  if ((isReportTime || (isItem && NUMBERS.has(name))) && typeof value === 'number') return String(value);
  if (RECORDS.has(name) && isRecord(value) && !('geometry' in holder)) return JSON.stringify(value);
  if (name === 'bounds' && Array.isArray(value)) return JSON.stringify(value);
  if (name === 'outer_coords' || name === 'inner_coords') return pointRecords(value);
  if (CHOICES.has(name) && isRecord(value)) {
    return reshaped(value, (member, key) => (key === 'id' || key === 'selected_id' ? String(member) : member));
  }
  return value;
};

const CHANGES: Record<Form, Change> = { lean, texts };

/** The answer as a service of that form would give it. */
export function inForm(form: Form | undefined, answer: Answer): Answer {
  if (!form || !answer.headers?.['content-type']?.startsWith('application/json')) return answer;
  const body: unknown = JSON.parse(String(answer.body));
  const isEnvelope = isRecord(body) && 'result_code' in body;
  if (!isEnvelope && answer.name !== 'FETCH_CLOUD_ALL_SERVICE_ZONE') return answer;
  return { ...answer, body: JSON.stringify(reshaped([body], CHANGES[form])).slice(1, -1) };
}
