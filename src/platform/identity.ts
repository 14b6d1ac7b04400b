import { Platform } from 'react-native';
import { http } from './http';
import { readIdToken, type Person } from './idToken';
import { record } from './probe';
import { randomId } from './randomId';
import { SIGN_IN_RETURN } from './schemes';
import { secretStore } from './secretStore';
import { settings } from './settings';
import { within } from './settle';

export type Provider = 'facebook' | 'google' | 'apple';

interface Entry {
  authorize: string;
  clientId: string;
  scopes: string[];
  responseType: string;
  extraParams?: Record<string, string>;
}

/** The provider has responded, but without a valid user. */
export class NoPersonError extends Error {}

/** The user isn't signed in to Facebook on this device, or the sign-in has expired. */
export class SignedOutError extends Error {}

/** The browser has blocked the provider's window. */
export class BlockedWindowError extends Error {}

function reject(error: { code?: unknown }): never {
  throw error.code === 'ERR_WEB_BROWSER_BLOCKED' ? new BlockedWindowError() : error;
}

const SIGN_IN_TIMEOUT_MS = 10 * 60_000;
const GRAPH_TOKEN = 'graphToken';
/** Facebook's error code for an expired token. The HTTP status may be 400 instead of 401. */
const INVALID_TOKEN = 190;
/** The app's client id at the local sign-in provider, which replaces the real ones if `IDENTITY_URL` is set. */
const LOCAL_CLIENT = 'korvanta';

const PROVIDERS: Record<Provider, Entry> = {
  google: {
    authorize: 'https://accounts.google.com/o/oauth2/v2/auth',
    clientId: settings.GOOGLE_CLIENT_ID_WEB,
    scopes: ['openid', 'profile', 'email'],
    responseType: 'id_token',
    // Otherwise, Google signs in the same person as last time, and nobody else could use this device.
    extraParams: { prompt: 'select_account' },
  },
  facebook: {
    authorize: 'https://www.facebook.com/dialog/oauth',
    clientId: settings.FACEBOOK_APP_ID,
    scopes: ['openid', 'public_profile', 'email', 'user_friends'],
    responseType: 'token id_token',
  },
  // If the app also requested the name or email address, Apple would respond with a form post, which apps can't
  // receive.
  apple: {
    authorize: 'https://appleid.apple.com/auth/authorize',
    clientId: settings.APPLE_CLIENT_ID,
    scopes: ['openid'],
    // Apple rejects requests for only an ID token, so also request an authorization code, which isn't used.
    responseType: 'code id_token',
    extraParams: { response_mode: 'fragment' },
  },
};

/** Providers only redirect to web pages. On phones, this page on the server then redirects to the app. */
const REDIRECT_PAGE = `${settings.HOST}/${SIGN_IN_RETURN}/app`;

/**
 * Base URL of a local sign-in provider, or empty to use the real ones. If the setting is only a path, the provider is
 * on the app's own server.
 */
const local = settings.IDENTITY_URL.replace(/^\//, `${settings.HOST}/`);
const graphUrl = local ? `${local}/facebook/graph` : 'https://graph.facebook.com/v21.0';

const entryOf = (provider: Provider): Entry =>
  local
    ? { ...PROVIDERS[provider], authorize: `${local}/${provider}/authorize`, clientId: LOCAL_CLIENT }
    : PROVIDERS[provider];

/**
 * Signs in with a Google, Facebook or Apple account, using OpenID Connect in the system's browser sheet or a second
 * window. Call `signIn` directly in a press handler, because browsers would otherwise block the window.
 */
export const identity = {
  /** Whether the provider is configured. If Apple isn't, its button is hidden. */
  isSupported: (provider: Provider) => !!entryOf(provider).clientId,

  /** Preloads the code for `signIn`, because browsers allow a new window only shortly after the press. */
  prepare: () => void import('expo-auth-session').catch(() => {}),

  /** Returns the user with an `idToken` as proof, or null if they canceled. Rejects on failure. */
  async signIn(provider: Provider): Promise<Person | null> {
    record('identity', 'signIn', provider);
    const { authorize, clientId, scopes, responseType, extraParams } = entryOf(provider);
    if (!clientId) throw new Error('This way to sign in is not available.');
    const { AuthRequest, makeRedirectUri } = await within(import('expo-auth-session'));
    const nonce = randomId();
    const isWeb = Platform.OS === 'web';
    const back = isWeb ? makeRedirectUri({ path: SIGN_IN_RETURN }) : `korvanta://${SIGN_IN_RETURN}`;
    const request = new AuthRequest({
      clientId,
      scopes,
      redirectUri: isWeb ? back : REDIRECT_PAGE,
      responseType,
      usePKCE: false, // Not needed, because no authorization code is exchanged.
      extraParams: { nonce, ...extraParams },
    });
    const endpoint = { authorizationEndpoint: authorize };
    const url = await request.makeAuthUrlAsync(endpoint);
    Object.assign(request, { redirectUri: back }); // The sign-in window closes when it reaches this URL.
    const result = await within(request.promptAsync(endpoint, { url }), SIGN_IN_TIMEOUT_MS).catch(reject);
    if (result.type === 'cancel' || result.type === 'dismiss') return null;
    if (result.type === 'locked') throw new Error('Another sign-in window is still open. Please close it first.');
    if (result.type !== 'success' && result.type !== 'error') throw new Error('The sign-in was interrupted.');
    const { id_token: idToken = '', access_token: accessToken, error } = result.params;
    if (error === 'access_denied' || error === 'user_cancelled_authorize') return null;
    if (error) throw new Error(error);
    if (result.type === 'error') throw new NoPersonError('The answer belongs to another sign-in. Please try again.');
    const person = readIdToken(idToken, nonce);
    if (!person) throw new NoPersonError('The sign-in was not confirmed. Please try again.');
    if (accessToken) await secretStore.set(GRAPH_TOKEN, accessToken);
    return person;
  },

  signOut: () => secretStore.remove(GRAPH_TOKEN),

  hasGraph: async () => !!(await secretStore.get(GRAPH_TOKEN)),

  async graph<T>(path: string, params: Record<string, string> = {}): Promise<T> {
    const token = await secretStore.get(GRAPH_TOKEN);
    if (!token) throw new SignedOutError('Nobody is signed in to the social network.');
    const query = new URLSearchParams(params).toString();
    const response = await http.send(`${graphUrl}/${path}${query && `?${query}`}`, {
      headers: { Authorization: `Bearer ${token}` },
    });
    const answer = (await response.json()) as T & { error?: { code?: number; message?: string } };
    if (response.status === 401 || answer.error?.code === INVALID_TOKEN) {
      await secretStore.remove(GRAPH_TOKEN);
      throw new SignedOutError('The sign-in to the social network has expired.');
    }
    if (answer.error) throw new Error(answer.error.message ?? 'The social network did not answer.');
    return answer;
  },
};
