import { randomBytes } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

/** Returns the password of the sample accounts: `SEED_PASSWORD`, or a random one that is stored in a private file. */
export function seedPassword(path: string) {
  if (process.env.SEED_PASSWORD) return process.env.SEED_PASSWORD;
  if (existsSync(path)) return readFileSync(path, 'utf8').trim();
  const password = randomBytes(9).toString('base64url');
  mkdirSync(dirname(path), { recursive: true, mode: 0o700 });
  writeFileSync(path, `${password}\n`, { mode: 0o600 });
  return password;
}
