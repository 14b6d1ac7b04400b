/** What reports set off in the parts that stand above them. Joined at start-up, in `app/start/connect.ts`. */
export const aboveAnalytics = {
  /** Asks whether the user may be followed across apps, and starts what depends on the answer. */
  setupTrackingDependentManagers: (done: () => void): void => done(),
  /** Notes on the user's record what brought them here. */
  setPostRegistrationAttribution: (): void => {},
};
