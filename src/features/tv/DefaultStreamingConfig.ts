import { Device } from '@/core/Device';
import type { Provider } from '@/core/Provider';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { PROVIDERS, PROVIDERS_BY_COUNTRY, type ProviderRow } from './providerTable';

const picture = (name?: keyof typeof ZephrinImages) => name && (ZephrinImages[name] as Provider['logo']);

function provider(key: keyof typeof PROVIDERS): Provider {
  const row: ProviderRow = PROVIDERS[key];
  return { ...row, key, dogear: picture(row.dogear), logo: picture(row.logo), card: picture(row.card) };
}

/**
 * Returns the built-in streaming services for Canada or, everywhere else, for the US. The highest ranked come first.
 */
export const DefaultStreamingConfig = (): Provider[] =>
  PROVIDERS_BY_COUNTRY[Device.getLocale() === 'CA' ? 'CA' : 'US'].map(provider);
