import type { DeviceInfo } from './deviceInfo';
import { keyValueStore } from './keyValueStore';
import { OWN_KEYS } from './ownKeys';
import { probe } from './probe';
import { randomId } from './randomId';
import { settings } from './settings';

const ID_KEY = `${OWN_KEYS}deviceId`;
let id: Promise<string> | undefined;

async function readId() {
  const known = await keyValueStore.getItem(ID_KEY).catch(() => null);
  if (known) return known;
  const made = randomId();
  // If the id can't be stored, it changes when the page reloads.
  await keyValueStore.setItem(ID_KEY, made).catch(() => {});
  return made;
}

const BROWSERS = [/(Edg|OPR|Firefox|Chrome)\/([\d.]+)/, /(?:Version)\/([\d.]+).*(Safari)/];

function browser() {
  const [, name = 'Browser', version = '0'] = BROWSERS[0]!.exec(navigator.userAgent) ?? [];
  if (name !== 'Browser') return { name, version };
  const [, safariVersion = '0', safari = 'Browser'] = BROWSERS[1]!.exec(navigator.userAgent) ?? [];
  return { name: safari, version: safariVersion };
}

export const deviceInfo: DeviceInfo = {
  os: 'web',
  osName: () => 'web',
  osVersion: () => browser().version,
  bundleId: () => settings.BUNDLE_ID || 'korvanta',
  version: () => '1.0.0',
  readableVersion: () => '1.0.0.1',
  uniqueId: () => (id ??= readId()),
  locales: () =>
    (navigator.languages.length ? navigator.languages : ['en-US']).map((languageTag) => ({
      languageTag,
      countryCode:
        languageTag
          .split('-')
          .find((part, n) => n > 0 && /^[A-Z]{2}$/i.test(part))
          ?.toUpperCase() ?? '',
    })),
  deviceType: () => (Math.min(screen.width, screen.height) < 600 ? 'Handset' : 'Desktop'),
  deviceName: async () => browser().name,
  model: () => browser().name,
  isTV: () => probe.answers.isTV === true,
};
