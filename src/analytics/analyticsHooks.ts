import type { TrackingOrigin } from './groups/originProps';

/** Functions of higher layers that analytics calls. Set at start-up in `app/start/connect.ts`. */
export const analyticsHooks = {
  /** Asks for permission to track the user across apps, then starts the services that depend on it. */
  setupTrackingDependentManagers: (done: () => void): void => done(),
  /** Stores on the user's record which campaign or link brought them here. */
  setPostRegistrationAttribution: (): void => {},
  /** Returns what a session on this tab displays, for components that only know its name. */
  detailsOfSession: (_name: string): { category?: string; origin?: TrackingOrigin } => ({}),
};
