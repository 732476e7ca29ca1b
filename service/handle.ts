import { notFound, type Answer, type Request } from './http';
import { overviewRoutes } from './overview';
import { pageRoutes } from './pages';
import { matchPath, splitServer } from './paths';
import type { Route } from './route';
import { storeRoutes } from './stores';
import type { World } from './world';

const ROUTES: Route[] = [...overviewRoutes([], []), ...storeRoutes, ...pageRoutes];

/** Answers one request and changes the world by it; knows neither sockets nor the clock of this computer. */
export function handle(request: Request, world: World): Answer {
  const { path } = splitServer(request.path);
  const method = request.method === 'POST' && request.fields._method === 'patch' ? 'PATCH' : request.method;
  for (const route of ROUTES) {
    if (route.method !== method) continue;
    const values = matchPath(route.pattern, path);
    if (!values) continue;
    const name = typeof route.name === 'string' ? route.name : route.name(request);
    return { name, ...route.answer({ request: { ...request, method, path }, world, path: values }) };
  }
  return { name: 'UNKNOWN', ...notFound() };
}
