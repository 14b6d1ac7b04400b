import * as Application from 'expo-application';
import * as Device from 'expo-device';
import { getLocales } from 'expo-localization';
import { Platform } from 'react-native';
import { settings } from './settings';
import { settle } from './settle';

interface DeviceLocale {
  languageTag: string;
  countryCode: string;
}

export interface DeviceInfo {
  readonly os: 'ios' | 'android' | 'web';
  osName(): string;
  osVersion(): string;
  bundleId(): string;
  version(): string;
  /** The version followed by the build number. In "1.0.0.12", the build number is 12. */
  readableVersion(): string;
  uniqueId(): Promise<string>;
  locales(): DeviceLocale[];
  deviceType(): 'Handset' | 'Tablet' | 'Tv' | 'Desktop' | 'unknown';
  deviceName(): Promise<string>;
  model(): string;
  isTV(): boolean;
}

const TYPES = ['unknown', 'Handset', 'Tablet', 'Desktop', 'Tv'] as const;

export const deviceInfo: DeviceInfo = {
  os: Platform.OS === 'android' ? 'android' : 'ios',
  osName: () => Device.osName ?? (Platform.OS === 'android' ? 'Android' : 'iOS'),
  osVersion: () => String(Device.osVersion ?? Platform.Version),
  bundleId: () => Application.applicationId ?? settings.BUNDLE_ID,
  version: () => Application.nativeApplicationVersion ?? '0',
  readableVersion: () => `${Application.nativeApplicationVersion ?? '0'}.${Application.nativeBuildVersion ?? '0'}`,
  uniqueId: () =>
    settle(
      async () =>
        (Platform.OS === 'android' ? Application.getAndroidId() : await Application.getIosIdForVendorAsync()) ?? '',
      '',
    ),
  locales: () => getLocales().map(({ languageTag, regionCode }) => ({ languageTag, countryCode: regionCode ?? '' })),
  deviceType: () => TYPES[Device.deviceType ?? 0] ?? 'unknown',
  deviceName: async () => Device.deviceName ?? Device.modelName ?? '',
  model: () => Device.modelName ?? '',
  isTV: () => Platform.isTV,
};
