/**
 * Functions in other parts of the app that the session code calls but can't import. Set at startup, in
 * `app/start/connect.ts` and `connectRest.ts`.
 */
export const aboveSession = {
  /** Unregisters the device from push notifications and cancels local ones. */
  signOutOfPush: (done: () => void): void => done(),
  leaveLiveEvent: (): void => {},
  /**
   * Unlocks the categories of the Today tab that match the user's interests, or in which they have liked enough items.
   */
  checkInterests: (): void => {},
  resetToday: (): void => {},
  resetOnboarding: (): void => {},
  resetAppSession: (): void => {},
  resetLinks: (): void => {},
  resetNavigation: (): void => {},
  clearVideos: (): void => {},
  setUpOnboarding: (done: () => void): void => done(),
  startNewUserSetUp: (): void => {},
};
