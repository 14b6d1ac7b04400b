import type { Fields } from '../http/Call';
import { text } from '../http/read';

export const PROVIDERS = ['facebook', 'google', 'apple'] as const;
export type Provider = (typeof PROVIDERS)[number];

export interface Claim {
  provider: Provider;
  /** The id that the provider gave this person. */
  id: string;
  /** The provider's proof. */
  token: string;
}

/** Says whether the proof belongs to the id. What can't be checked is false. */
export type Verify = (claim: Claim) => Promise<boolean>;

/** What a user record claims about an account elsewhere. */
export function claimIn(user: Fields): Claim | undefined {
  for (const provider of PROVIDERS) {
    const id = text(user[`${provider}Id`]);
    if (id) return { provider, id, token: text(user[`${provider}Token`]) };
  }
  return undefined;
}

/**
 * The address that the provider vouches for, from a proof that has been checked. What the app sends besides proves
 * nothing: with somebody else's address an account would wait for them that another person can enter.
 */
export function emailIn(token: string) {
  try {
    const claims = JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString()) as Fields;
    return String(claims.email_verified) === 'false' ? '' : text(claims.email).trim();
  } catch {
    return '';
  }
}
