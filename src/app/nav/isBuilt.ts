import { NotHereYet } from './NotHereYet';
import type { RouteName } from './params';
import { RouteConfig } from './RouteConfig';

/** Whether a screen exists. What the app opens by itself must not be the notice that it doesn't. */
export const isBuilt = (name: RouteName) =>
  [...RouteConfig.onboarding, ...RouteConfig.transparentModals].some(
    (entry) => entry.name === name && entry.component !== NotHereYet,
  );
