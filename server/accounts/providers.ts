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
