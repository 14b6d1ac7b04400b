/** In browsers, a sign-in with a provider ends in a second window. On phones, it returns to the running app. */
export const finishSignIn = () => false;
