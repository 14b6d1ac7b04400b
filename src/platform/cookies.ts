import { TurboModuleRegistry, type TurboModule } from 'react-native';
import { settle } from './settle';

interface Networking extends TurboModule {
  clearCookies(done: (cleared: boolean) => void): void;
}

export interface Cookies {
  clearAll(webViewsToo?: boolean): Promise<void>;
}

export const cookies: Cookies = {
  clearAll: () =>
    settle(() => {
      const networking = TurboModuleRegistry.get<Networking>('Networking');
      return new Promise<void>((done) => (networking ? networking.clearCookies(() => done()) : done()));
    }, undefined),
};
