import { fromBase64 } from './compression';

/** A user who signed in with a provider. The server uses the token to verify the id. */
export interface Person {
  id: string;
  idToken: string;
  name?: string;
  firstName?: string;
  lastName?: string;
  email?: string;
  picture?: string;
}

const textOf = (value: unknown) => (typeof value === 'string' && value ? value : undefined);

/** Parses an ID token. Returns null if it doesn't belong to this request. The server verifies its signature. */
export function readIdToken(idToken: string, nonce: string): Person | null {
  try {
    const body = idToken.split('.')[1]!.replace(/-/g, '+').replace(/_/g, '/');
    const claims = JSON.parse(new TextDecoder().decode(fromBase64(body))) as Record<string, unknown>;
    const id = textOf(claims.sub);
    if (!id || claims.nonce !== nonce) return null;
    return {
      id,
      idToken,
      name: textOf(claims.name),
      firstName: textOf(claims.given_name),
      lastName: textOf(claims.family_name),
      email: textOf(claims.email),
      picture: textOf(claims.picture),
    };
  } catch {
    return null;
  }
}
