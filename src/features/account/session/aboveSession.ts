/** What the session sets off in the parts that stand above it. Joined at start-up, in `app/start/connect.ts`. */
export const aboveSession = {
  /** Tells the server that this device is signed out, and cancels the reminders. */
  signOutOfPush: (done: () => void): void => done(),
  /** Takes the user out of the live event that they are in. */
  leaveLiveEvent: (): void => {},
  /** Looks which Today categories the user's interests unlock. */
  checkInterests: (): void => {},
  resetToday: (): void => {},
  resetOnboarding: (): void => {},
  resetAppSession: (): void => {},
  resetLinks: (): void => {},
  resetNavigation: (): void => {},
  clearVideos: (): void => {},
  /** Reads the stages of the first run anew. */
  setUpOnboarding: (done: () => void): void => done(),
  startNewUserSetUp: (): void => {},
};
