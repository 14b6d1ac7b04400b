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

/** Checks whether the token proves the id. Resolves to false if that can't be determined. */
export type Verify = (claim: Claim) => Promise<boolean>;

/** Returns the provider's account that a request claims to own. */
export function claimIn(user: Fields): Claim | undefined {
  for (const provider of PROVIDERS) {
    const id = text(user[`${provider}Id`]);
    if (id) return { provider, id, token: text(user[`${provider}Token`]) };
  }
  return undefined;
}

/**
 * Returns the email address in a verified token. Don't use the one that the app sends, because an attacker could sign
 * up with another person's address.
 */
export function emailIn(token: string) {
  try {
    const claims = JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString()) as Fields;
    return String(claims.email_verified) === 'false' ? '' : text(claims.email).trim();
  } catch {
    return '';
  }
}
