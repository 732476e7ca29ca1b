/*
 * Turns one request into one answer by trying the testers' controls first and the app's routes
 * after them. An app request gets a name, by which a fault set earlier can catch it, and its work
 * runs through doOnce so that a repeated change is not made twice. The result is then translated
 * for whoever asked and put into the form the world is set to; that form is read before the
 * request is worked on.
 */
import { LOCAL_API_ENDPOINT } from '../src/script-data/endpoints';
import { accountRoutes } from './account';
import { doOnce } from './copies';
import { couponRoutes } from './coupons';
import { eventRoutes } from './devices';
import { documentRoutes } from './documents';
import { takeFault, withFault } from './faults';
import { fontRoutes } from './fonts';
import { inForm } from './forms';
import { notFound, type Answer, type Request } from './http';
import { mapRoutes } from './map';
import { noticeRoutes } from './notices';
import { outsideRoutes } from './outside';
import { overviewRoutes } from './overview';
import { pageRoutes } from './pages';
import { matchPath, splitServer } from './paths';
import { paymentRoutes } from './payments';
import { pictureRoutes } from './pictures';
import { rideRoutes } from './rides';
import type { Route } from './route';
import { storeRoutes } from './stores';
import { controls, testerRoutes } from './tester';
import { toolkitRoutes } from './toolkitPages';
import { townRoutes } from './town';
import { translated } from './say';
import type { World } from './world';

/**
 * find takes the first match, so the order decides wherever two patterns fit the same path.
 */
const APP_ROUTES: Route[] = [
  ...rideRoutes,
  ...mapRoutes,
  ...townRoutes,
  ...accountRoutes,
  ...couponRoutes,
  ...paymentRoutes,
  ...noticeRoutes,
  ...documentRoutes,
  ...storeRoutes,
  ...eventRoutes,
  ...outsideRoutes,
  ...fontRoutes,
  ...toolkitRoutes,
  ...pageRoutes,
  ...pictureRoutes,
];

/** Where one address serves several requests, their names stand in the app's table alone. */
const REQUESTS = [
  ...Object.keys(LOCAL_API_ENDPOINT.production.api_list ?? {}),
  ...APP_ROUTES.flatMap(({ name }) => (typeof name === 'string' ? [name] : [])),
];

/**
 * Built after REQUESTS, whose names tell the testers' routes which requests exist.
 */
const TESTER_ROUTES = [...overviewRoutes(controls), ...testerRoutes(REQUESTS)];

/**
 * A route of another method gives false before its pattern is tried. The values taken from the
 * path are returned along with the route.
 */
function find(routes: Route[], method: string, path: string) {
  for (const route of routes) {
    const values = route.method === method && matchPath(route.pattern, path);
    if (values) return { route, values };
  }
  return undefined;
}

/** Answers one request and changes the world by it; knows neither sockets nor the clock of this computer. */
export const handle = (request: Request, world: World): Answer =>
  inForm(world.state.form, translated(request, answer(request, world)));

function answer(received: Request, world: World): Answer {
  const { path } = splitServer(received.path);
  // A form can ask for PATCH through a POST with the field _method; just the lower-case 'patch'
  // counts.
  const method = received.method === 'POST' && received.fields._method === 'patch' ? 'PATCH' : received.method;
  const request = { ...received, method, path };

  // The controls have one address only: the server guards it against pages of other origins.
  const control = find(TESTER_ROUTES, method, received.path);
  // Returns before faults and doOnce come into play, so a control is neither held up by a fault
  // nor remembered as a copy.
  if (control) return control.route.answer({ request, world, path: control.values });

  const found = find(APP_ROUTES, method, path);
  // An address without a route is called 'UNKNOWN' and still passes through takeFault before it
  // ends in notFound.
  const wanted = found?.route.name ?? 'UNKNOWN';
  // Some routes work out their name from the request, as one address can serve several.
  const name = typeof wanted === 'string' ? wanted : wanted(request);
  const work = () =>
    doOnce(world, request, () => found?.route.answer({ request, world, path: found.values }) ?? notFound());
  const fault = takeFault(world, name, path);
  // work is passed on uncalled, which lets a fault run it later.
  return { name, ...(fault ? withFault(world, fault, work) : work()) };
}
