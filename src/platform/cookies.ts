import { NativeModules } from 'react-native';
import { settle } from './settle';

interface Networking {
  clearCookies(done: (cleared: boolean) => void): void;
}

/** The cookies that the service and web pages have left. */
export interface Cookies {
  clearAll(webViewsToo?: boolean): Promise<void>;
}

export const cookies: Cookies = {
  clearAll: () =>
    settle(() => {
      const networking = NativeModules.Networking as Networking | undefined;
      return new Promise<void>((done) => (networking ? networking.clearCookies(() => done()) : done()));
    }, undefined),
};
