import type { JsonWebKey } from 'node:crypto';
import { keyIdOf, publicKey, readToken, type Claims } from './SigningKey';

/** Whom to believe: a provider's address and the ids under which it knows this app. */
export interface Issuer {
  issuer: string;
  audience: string[];
}

const ANSWER_MS = 10_000;
const KEYS_LAST_MS = 3600_000;
/** Providers change their keys; an unknown one makes us look again, but not at each forged token. */
const LOOK_AGAIN_MS = 60_000;
/** Clocks differ. */
const LEEWAY_S = 60;

const cache = new Map<string, { keys: JsonWebKey[]; time: number }>();

async function fetchJson(url: string) {
  const response = await fetch(url, { signal: AbortSignal.timeout(ANSWER_MS) });
  if (!response.ok) throw new Error(`${url} answered ${response.status}`);
  return (await response.json()) as Record<string, unknown>;
}

async function keyOf(token: string, issuer: string) {
  const id = keyIdOf(token);
  const known = cache.get(issuer);
  const found = known?.keys.find(({ kid }) => kid === id);
  const age = known ? Date.now() - known.time : Infinity;
  if (found ? age < KEYS_LAST_MS : age < LOOK_AGAIN_MS) return found;

  const discovery = await fetchJson(`${issuer}/.well-known/openid-configuration`);
  const { keys } = (await fetchJson(String(discovery.jwks_uri))) as { keys: JsonWebKey[] };
  cache.set(issuer, { keys, time: Date.now() });
  return keys.find(({ kid }) => kid === id);
}

/**
 * The claims of an ID token when it is genuine, meant for this app, not expired and, with a `nonce` given, made for
 * that very request; else undefined. Rejects when the provider can't be reached.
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
 * For the service: says whether a provider's ID token proves an id there. What can't be checked proves nothing.
 * `issuers` may be a function, since the service learns its own address only when it listens.
 */
export const providerCheck =
  (issuers: () => Partial<Record<string, Issuer>>) =>
  async ({ provider, id, token }: { provider: string; id: string; token: string }) => {
    const from = issuers()[provider];
    if (!from || !id) return false;
    const claims = await verifyIdToken(token, from).catch(() => undefined);
    return claims?.sub === id;
  };
