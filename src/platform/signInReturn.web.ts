import { maybeCompleteAuthSession } from 'expo-web-browser';

/**
 * True when this page is the second window in which a sign-in elsewhere has just ended. It hands the answer to the
 * first one, which closes it; the app need not start here.
 */
export const finishSignIn = () =>
  !!window.opener && /[#&?]state=/.test(location.href) && maybeCompleteAuthSession().type === 'success';
