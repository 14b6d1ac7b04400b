import { createContext, runInContext, type CreateContextOptions } from 'node:vm';
import type { Host } from '../native/host';
import { REMOVE_MISSING } from './missing';

/** Creates the app's global objects: those of V8 without the features that the phones' engine lacks. */
export function createRealm(phoneHost: Host, options?: CreateContextOptions) {
  const realm = createContext({ phoneHost, atob, btoa }, options);
  runInContext(REMOVE_MISSING, realm);
  runInContext(
    `globalThis.TextEncoder = class {
      encoding = 'utf-8';
      encode(text = '') {
        return Uint8Array.from(unescape(encodeURIComponent(String(text).toWellFormed())), (letter) => letter.charCodeAt(0));
      }
    };`,
    realm,
  );
  return realm;
}
