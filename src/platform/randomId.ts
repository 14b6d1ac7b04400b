import { getRandomBytes } from 'expo-crypto';

/** Returns a unique id. Doesn't use `randomUUID`, which is missing on pages without https. */
export const randomId = () => Array.from(getRandomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
