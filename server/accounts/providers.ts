import type { Fields } from '../http/Call';
import { text } from '../http/read';

export const PROVIDERS = ['facebook', 'google', 'apple'] as const;
export type Provider = (typeof PROVIDERS)[number];

export interface Claim {
  provider: Provider;
  id: string;
  /** The provider's proof that the id belongs to this person. */
  token: string;
}

/** Checks whether the provider issued this token for this id. Resolves to false if the provider can't be reached. */
export type Verify = (claim: Claim) => Promise<boolean>;

export function claimIn(user: Fields): Claim | undefined {
  for (const provider of PROVIDERS) {
    const id = text(user[`${provider}Id`]);
    if (id) return { provider, id, token: text(user[`${provider}Token`]) };
  }
  return undefined;
}

/**
 * Returns the email address from a verified token, or an empty string. Don't use the address that the app sends,
 * because attackers could sign up with someone else's.
 */
export function emailIn(token: string) {
  try {
    const claims = JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString()) as Fields;
    return String(claims.email_verified) === 'false' ? '' : text(claims.email).trim();
  } catch {
    return '';
  }
}
