import { maybeCompleteAuthSession } from 'expo-web-browser';

/**
 * Returns true if this page is the second window of a sign-in that has just ended. It passes the result to the first
 * window, which closes it, so the app doesn't need to start here.
 */
export const finishSignIn = () =>
  !!window.opener && /[#&?]state=/.test(location.href) && maybeCompleteAuthSession().type === 'success';
