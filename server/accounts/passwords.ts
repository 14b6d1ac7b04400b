import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';

const derive = promisify<string, Buffer, number, Buffer>(scrypt);

export async function hashPassword(password: string) {
  const salt = randomBytes(16);
  return `${salt.toString('hex')}:${(await derive(password, salt, 32)).toString('hex')}`;
}

/**
 * Checks a password. Takes just as long if none is stored, so that response times don't reveal which accounts exist.
 */
export async function isPassword(password: string, stored = `${'0'.repeat(32)}:${'0'.repeat(64)}`) {
  const [salt = '', hash = ''] = stored.split(':');
  const found = await derive(password, Buffer.from(salt, 'hex'), 32);
  return timingSafeEqual(found, Buffer.from(hash, 'hex'));
}
