/*
 * Turns plain functions into routes that answer with one common envelope. The three makers, open,
 * personal and scripted, go through answered, which settles the login, gathers the call's data,
 * runs the function and wraps what it returns. A Refusal thrown on the way becomes an envelope
 * too, with its own code and text, while other errors are thrown on to the route's caller. The
 * helpers at the end cut lists into pages and read JSON that may be malformed.
 */
import { REASON, RESULT } from '../src/api/agreed';
import type { Answers, Envelope, Page, Place, RequestName } from '../src/api/answers';
import { isRecord, parseJson } from '../src/foundation/values';
import { json, type Answer, type ReceivedFile, type Request } from './http';
import { HOME, toPlace } from './places';
import { loginOf, type Rider } from './riders';
import { route, type Route } from './route';
import { say } from './say';
import { now, type World } from './world';

/** Says no to a request. The text is shown to the rider. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly developer: string = REASON.NOT_REPORTED,
    readonly code: number = RESULT.REFUSED,
  ) {
    super(message);
  }
}

export const WRONG_CODE = 3;

/**
 * The given fields replace the defaults whole, so a developer_message must bring both of its
 * members. A success needs to pass only its response.
 */
export const envelope = (fields: Partial<Envelope>): Answer =>
  json({
    result_code: RESULT.DONE,
    message: '',
    response: null,
    developer_message: { code: '', message: '' },
    ...fields,
  } satisfies Envelope);

export const refusal = ({ message, developer, code }: Refusal): Answer =>
  envelope({ result_code: code, message, developer_message: { code: developer, message: '' } });

export type ApiCall = {
  world: World;
  request: Request;
  path: Record<string, string>;
  /** What the app sent, in the query or as form fields. */
  fields: Record<string, string>;
  files: ReceivedFile[];
  rider: Rider | undefined;
  /** Where the caller reached this service. */
  address: string;
  time: number;
  /** Where the caller is, as far as the request tells. */
  place: Place;
};

export type RiderCall = ApiCall & { rider: Rider };

export const addressOf = (request: Request): string => `http://${request.headers.host ?? 'localhost:4010'}`;

/**
 * A place in the fields wins over the headers. Only 0 and 0 together count as unknown: latitude 0
 * with longitude 30 is kept, while 0 and 0 gives HOME.
 */
const placeOf = (request: Request, fields: Record<string, string>): Place => {
  const lat = request.headers['user-latitude'];
  const lng = request.headers['user-longitude'];
  // The app sends 0 and 0 as long as it knows no position.
  const found = toPlace(fields) ?? toPlace({ lat, lng });
  return found && (found.lat !== 0 || found.lng !== 0) ? found : HOME;
};

function answered(name: Route['name'], methodAndPattern: string, answer: (call: ApiCall) => unknown): Route {
  return route(methodAndPattern, name, ({ request, world, path }) => {
    try {
      const login = loginOf(world, request);
      // A refused login stops even requests that need none, whereas a caller without a login goes
      // on with rider undefined.
      if (login === 'refused') throw new Refusal(say('Please log in again.'), 'E-0099', RESULT.LOGGED_OUT);
      // A form field replaces a query parameter of the same name.
      const fields = { ...request.query, ...request.fields };
      const response = answer({
        world,
        request,
        path,
        fields,
        files: request.files,
        rider: login === 'none' ? undefined : login,
        address: addressOf(request),
        time: now(world),
        place: placeOf(request, fields),
      });
      return envelope({ response });
    } catch (error) {
      if (error instanceof Refusal) return refusal(error);
      throw error;
    }
  });
}

/**
 * Copies the call with a rider that is known to exist, so that handlers need no check of their
 * own. It runs inside the try of answered, which turns this refusal into an envelope.
 */
const withRider =
  <T>(answer: (call: RiderCall) => T) =>
  (call: ApiCall): T => {
    const { rider } = call;
    if (!rider) throw new Refusal(say('Please log in.'), 'E-0099', RESULT.LOGGED_OUT);
    return answer({ ...call, rider });
  };

type Names<N extends RequestName> = N | ((request: Request) => N);

/** A request that everybody may send. */
export const open = <N extends RequestName>(
  methodAndPattern: string,
  name: Names<N>,
  answer: (call: ApiCall) => Answers[N],
): Route => answered(name, methodAndPattern, answer);

/** A request that needs a login. */
export const personal = <N extends RequestName>(
  methodAndPattern: string,
  name: Names<N>,
  answer: (call: RiderCall) => Answers[N],
): Route => answered(name, methodAndPattern, withRider(answer));

/** A request that only scripts send, so the app's table does not name it. */
export const scripted = (methodAndPattern: string, name: string, answer: (call: RiderCall) => unknown): Route =>
  answered(name, methodAndPattern, withRider(answer));

export const NOTHING = {};

/** One page of a list; page -1 is all of it. */
export function pageOf<T>(items: T[], page: string | undefined, size = 10): Page<T> {
  // Missing text, words and "0" become page 1, and so do negative numbers other than -1. With 25
  // items of size 10, page "3" gives items 21 to 25 of 3 pages. A page past the end has no data
  // but keeps its number, and an empty list still counts one page.
  const wanted = Number(page) || 1;
  const all = wanted === -1;
  const current = all ? 1 : Math.max(1, Math.floor(wanted));
  return {
    data: all ? items : items.slice((current - 1) * size, current * size),
    pagination: {
      total: items.length,
      total_page: all ? 1 : Math.max(1, Math.ceil(items.length / size)),
      current_page: current,
    },
  };
}

/** The newest first. */
export const newestPage = <T extends { id: number }>(items: T[], page: string | undefined): Page<T> =>
  pageOf(
    items.toSorted((a, b) => b.id - a.id),
    page,
  );

/**
 * Falls back to an empty record when the text holds some other value, such as a list, so callers
 * can read members at once.
 */
export const parseRecord = (text: string | undefined): Record<string, unknown> => {
  const value = parseJson(text);
  return isRecord(value) ? value : {};
};

export const parseList = (text: string | undefined): unknown[] => {
  const value = parseJson<unknown>(text);
  return Array.isArray(value) ? value : [];
};
