import { getApplicationIconAsync } from 'expo-intent-launcher';
import { Linking, Platform } from 'react-native';
import { networks, system } from './otherApps.json';
import { settle } from './settle';

/** What the app may hand to other apps: messages, mail, calls and the social networks' own links. */
const SCHEMES = new Set(['https', ...system, ...networks]);

/** Other apps on the device. Other schemes than those listed are refused. */
export interface OtherApps {
  canOpen(url: string): Promise<boolean>;
  /** Whether Android has an app under this name. */
  isInstalled(packageName: string): Promise<boolean>;
  /** Tells whether it opened. */
  open(url: string): Promise<boolean>;
}

const mayLeave = (url: string) => SCHEMES.has(url.slice(0, Math.max(0, url.indexOf(':'))).toLowerCase());

export const otherApps: OtherApps = {
  canOpen: async (url) => mayLeave(url) && settle(() => Linking.canOpenURL(url), false),
  isInstalled: async (packageName) =>
    // An app that is there has an icon.
    Platform.OS === 'android' && !!(await settle(() => getApplicationIconAsync(packageName), '')),
  open: async (url) => mayLeave(url) && settle(() => Linking.openURL(url).then(() => true), false),
};
