import { getRandomBytes } from 'expo-crypto';

/** An id that nobody else has. (`randomUUID` is missing in browsers on a page without a safe connection.) */
export const randomId = () => Array.from(getRandomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
