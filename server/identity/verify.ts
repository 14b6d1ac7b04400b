import type { JsonWebKey } from 'node:crypto';
import { keyIdOf, publicKey, readToken, type Claims } from './SigningKey';

/** A trusted provider: its URL and the app's client ids there. */
export interface Issuer {
  issuer: string;
  audience: string[];
}

const TIMEOUT_MS = 10_000;
const MAX_KEY_AGE_MS = 3600_000;
/**
 * Minimum time between two fetches of a provider's keys. Otherwise, each forged token with an unknown key would trigger
 * a fetch.
 */
const MIN_REFETCH_MS = 60_000;
/** Tolerance for clocks that differ. */
const LEEWAY_S = 60;

const cache = new Map<string, { keys: JsonWebKey[]; time: number }>();

async function fetchJson(url: string) {
  const response = await fetch(url, { signal: AbortSignal.timeout(TIMEOUT_MS) });
  if (!response.ok) throw new Error(`${url} answered ${response.status}`);
  return (await response.json()) as Record<string, unknown>;
}

async function keyOf(token: string, issuer: string) {
  const id = keyIdOf(token);
  const known = cache.get(issuer);
  const found = known?.keys.find(({ kid }) => kid === id);
  const age = known ? Date.now() - known.time : Infinity;
  if (found ? age < MAX_KEY_AGE_MS : age < MIN_REFETCH_MS) return found;

  const discovery = await fetchJson(`${issuer}/.well-known/openid-configuration`);
  const { keys } = (await fetchJson(String(discovery.jwks_uri))) as { keys: JsonWebKey[] };
  cache.set(issuer, { keys, time: Date.now() });
  return keys.find(({ kid }) => kid === id);
}

/**
 * Returns the claims of an ID token, or undefined if the token isn't valid: it must be genuine, issued for this app and
 * not expired. If a `nonce` is given, the token must contain it. Rejects if the provider can't be reached.
 */
export async function verifyIdToken(token: string, from: Issuer, nonce?: string): Promise<Claims | undefined> {
  const key = await keyOf(token, from.issuer);
  const claims = key && readToken(token, publicKey(key));
  if (!claims) return undefined;
  const now = Date.now() / 1000;
  const isGood =
    claims.iss === from.issuer &&
    [claims.aud].flat().some((audience) => from.audience.includes(String(audience))) &&
    typeof claims.exp === 'number' &&
    claims.exp > now - LEEWAY_S &&
    !(Number(claims.iat) > now + LEEWAY_S) &&
    (nonce === undefined || claims.nonce === nonce);
  return isGood ? claims : undefined;
}

/**
 * Returns a function that checks whether a provider issued an ID token for the account with this id. It resolves to
 * false if the provider can't be reached. `issuers` is a function, because the service's own URL is known only once it
 * is listening.
 */
export const providerCheck =
  (issuers: () => Partial<Record<string, Issuer>>) =>
  async ({ provider, id, token }: { provider: string; id: string; token: string }) => {
    const from = issuers()[provider];
    if (!from || !id) return false;
    const claims = await verifyIdToken(token, from).catch(() => undefined);
    return claims?.sub === id;
  };
