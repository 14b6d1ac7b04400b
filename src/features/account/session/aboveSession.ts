/** Functions of higher layers that the session calls. Assigned when the app starts, in `app/start/`. */
export const aboveSession = {
  /** Unregisters the device from push notifications and cancels local ones. */
  signOutOfPush: (done: () => void): void => done(),
  leaveLiveEvent: (): void => {},
  /** Updates the Today categories if the user's interests have changed. */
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
