/** Returns false on phones, where signing in with a provider returns to the running app. */
export const finishSignIn = () => false;
