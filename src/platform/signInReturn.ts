/** Returns false on phones, where a sign-in with a provider returns to the running app. */
export const finishSignIn = () => false;
