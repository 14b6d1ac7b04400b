import { maybeCompleteAuthSession } from 'expo-web-browser';
import { SIGN_IN_RETURN } from './schemes';

/** After this time, the window closes itself if the first window hasn't closed it. */
const CLOSE_DELAY_MS = 5000;

/** Passes the result to the first window. Returns false if that window shows another website by now. */
function passResult() {
  try {
    return maybeCompleteAuthSession().type === 'success';
  } catch {
    return false;
  }
}

/**
 * Returns true if this page is the second window of a sign-in that has just ended. It passes the result to the first
 * window, which closes it, so the app doesn't need to start here.
 */
export function finishSignIn() {
  if (location.pathname !== `/${SIGN_IN_RETURN}`) return false;
  if (window.opener && passResult()) {
    // If the first window has been reloaded in the meantime, it no longer waits for the result.
    setTimeout(() => window.close(), CLOSE_DELAY_MS);
    return true;
  }
  history.replaceState(null, '', '/'); // The URL contains an ID token, with which others could sign in.
  return false;
}
