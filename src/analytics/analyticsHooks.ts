import type { TrackingOrigin } from './groups/originProps';

/**
 * Functions that analytics calls but can't import, because they belong to `app/` or to a feature. Set at startup, in
 * `app/start/connect.ts` and `connectRest.ts`.
 */
export const analyticsHooks = {
  /** Asks for permission to track the user across apps, then starts the services that depend on it. */
  setupTrackingDependentManagers: (done: () => void): void => done(),
  /** Adds the source of the installation, such as an ad network, to the user's record. */
  setPostRegistrationAttribution: (): void => {},
  /**
   * Returns the category and origin of a visit to the Today tab, for callers that know only the session's name. Returns
   * an empty object for other sessions.
   */
  detailsOfSession: (_name: string): { category?: string; origin?: TrackingOrigin } => ({}),
};
