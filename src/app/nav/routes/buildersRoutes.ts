import type { RouteEntry } from '../screen';

/** Pages for developers. Phones have none. */
export const buildersRoutes: RouteEntry[] = [];
