import type { RouteEntry } from '../screen';

/** Pages for whoever builds the app; on phones there are none. */
export const buildersRoutes: RouteEntry[] = [];
