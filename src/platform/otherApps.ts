import { getApplicationIconAsync } from 'expo-intent-launcher';
import { Linking, Platform } from 'react-native';
import { networks, system } from './otherApps.json';
import { settle } from './settle';

/** Schemes that the app may open in other apps, for example to send text messages or email. */
const SCHEMES = new Set(['https', ...system, ...networks]);

/** iPhones may first ask the user whether to open the other app, and respond only after the answer. */
const DIALOG_TIMEOUT_MS = 10 * 60_000;

/** Opens other apps on the device, but only through "https" and the schemes listed in otherApps.json. */
export interface OtherApps {
  canOpen(url: string): Promise<boolean>;
  /** Whether an Android app with this package name is installed. */
  isInstalled(packageName: string): Promise<boolean>;
  /** Returns whether the other app has opened. */
  open(url: string): Promise<boolean>;
}

const mayLeave = (url: string) => SCHEMES.has(url.slice(0, Math.max(0, url.indexOf(':'))).toLowerCase());

export const otherApps: OtherApps = {
  canOpen: async (url) => mayLeave(url) && settle(() => Linking.canOpenURL(url), false),
  isInstalled: async (packageName) =>
    // Android can't be asked directly, but it returns an icon only if the app is installed.
    Platform.OS === 'android' && !!(await settle(() => getApplicationIconAsync(packageName), '')),
  open: async (url) => mayLeave(url) && settle(() => Linking.openURL(url).then(() => true), false, DIALOG_TIMEOUT_MS),
};
