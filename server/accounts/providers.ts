import type { Fields } from '../http/Call';
import { text } from '../http/read';

export const PROVIDERS = ['facebook', 'google', 'apple'] as const;
export type Provider = (typeof PROVIDERS)[number];

export interface Claim {
  provider: Provider;
  /** The person's id at the provider. */
  id: string;
  /** The provider's proof that the id belongs to this person. */
  token: string;
}

/** Checks whether the proof belongs to the id. False if it can't be checked. */
export type Verify = (claim: Claim) => Promise<boolean>;

/** Returns the account at another provider that a request claims to own. */
export function claimIn(user: Fields): Claim | undefined {
  for (const provider of PROVIDERS) {
    const id = text(user[`${provider}Id`]);
    if (id) return { provider, id, token: text(user[`${provider}Token`]) };
  }
  return undefined;
}

/**
 * Returns the email address in a proof that has been checked. Don't trust the one that the app sends: with another
 * person's address, an account would be waiting for them that somebody else can enter.
 */
export function emailIn(token: string) {
  try {
    const claims = JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString()) as Fields;
    return String(claims.email_verified) === 'false' ? '' : text(claims.email).trim();
  } catch {
    return '';
  }
}
