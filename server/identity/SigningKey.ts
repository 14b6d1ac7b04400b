import { createPublicKey, generateKeyPairSync, sign, verify, type JsonWebKey, type KeyObject } from 'node:crypto';

export type Claims = Record<string, unknown>;

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');
const decode = (text: string) => JSON.parse(Buffer.from(text, 'base64url').toString()) as Record<string, unknown>;

/** The accepted algorithm for each type of key. Tokens that name another algorithm are rejected. */
const ALGORITHMS: Record<string, string> = { ec: 'ES256', rsa: 'RS256' };

/** Returns the claims of a token that this key has signed, or undefined. */
export function readToken(token: string, key: KeyObject): Claims | undefined {
  const [head = '', body = '', signature = '', ...rest] = token.split('.');
  try {
    const algorithm = ALGORITHMS[key.asymmetricKeyType ?? ''];
    if (rest.length || !algorithm || decode(head).alg !== algorithm) return undefined;
    const signed = Buffer.from(`${head}.${body}`);
    const isGenuine = verify('sha256', signed, { key, dsaEncoding: 'ieee-p1363' }, Buffer.from(signature, 'base64url'));
    return isGenuine ? decode(body) : undefined;
  } catch {
    return undefined;
  }
}

export function keyIdOf(token: string): unknown {
  try {
    return decode(token.split('.')[0]!).kid;
  } catch {
    return undefined;
  }
}

/** The provider's own key. Each run creates a new one, which invalidates earlier tokens. */
export class SigningKey {
  private readonly pair = generateKeyPairSync('ec', { namedCurve: 'P-256' });
  private readonly id = encode(Date.now());

  get published(): JsonWebKey {
    return { ...this.pair.publicKey.export({ format: 'jwk' }), kid: this.id, use: 'sig', alg: 'ES256' };
  }

  sign(claims: Claims) {
    const text = `${encode({ alg: 'ES256', typ: 'JWT', kid: this.id })}.${encode(claims)}`;
    const signature = sign('sha256', Buffer.from(text), { key: this.pair.privateKey, dsaEncoding: 'ieee-p1363' });
    return `${text}.${signature.toString('base64url')}`;
  }

  read = (token: string) => readToken(token, this.pair.publicKey);
}

export const publicKey = (key: JsonWebKey) => createPublicKey({ key, format: 'jwk' });
