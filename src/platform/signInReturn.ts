/** In a browser a sign-in elsewhere ends in a window of its own. Phones come back to the running app. */
export const finishSignIn = () => false;
