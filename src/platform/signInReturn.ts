/** Returns whether this is only the window of a sign-in that has just ended. Phones have no such window. */
export const finishSignIn = () => false;
