/** Returns whether this window was only opened for a sign-in that has just ended. Phones have no such window. */
export const finishSignIn = () => false;
