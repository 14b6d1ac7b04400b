import { STORAGE_KEYS } from '@/core/constants/storageKeys';
import { Device } from '@/core/Device';
import type { Provider, ProviderGroup } from '@/core/Provider';
import type { Item } from '@/core/types';
import { CacheManager } from '@/session/cache/CacheManager';
import { DefaultStreamingConfig } from './DefaultStreamingConfig';
import { CONTENT_PREFERENCES } from './providerTable';
import { StreamingConfigService } from './StreamingConfigService';

/** Catalog ids of two shows that are always labeled with their own network. */
const PARAMOUNT_NETWORK_SHOW = '73586';
const AMC_SHOW = '128098';

let allServices: Provider[] = [];
let byName = new Map<string, Provider>();
let labels = new Map<string, NonNullable<Provider['dogear']>>();

function install(services: Provider[]) {
  const names = new Map<string, Provider>();
  for (const service of services) {
    const { key, watchAvailabilityKey, title, aliases = [] } = service;
    for (const name of [key, watchAvailabilityKey, title, ...aliases]) if (name) names.set(name.toLowerCase(), service);
  }
  allServices = services;
  byName = names;
  labels = new Map(Array.from(names).flatMap(([name, { dogear }]) => (dogear ? [[name, dogear] as const] : [])));
}

/** Uses the given table of services, and returns false if it is missing, empty or invalid. */
function installTable(table: unknown) {
  try {
    const services = Object.values((table ?? {}) as Record<string, Provider>);
    if (!services.length) return false;
    install(services);
    return true;
  } catch {
    return false;
  }
}

/** Accepts any value, because the service names in an item may be invalid. */
const find = (name: unknown) => (typeof name === 'string' && byName.get(name.toLowerCase())) || null;

/** The streaming services known to the app. Empty until `setup` has run. */
export const StreamingServiceHelper = {
  /** Uses the cached table or the built-in one, and then replaces it with the server's current one. */
  async setup(done?: () => void) {
    const country = Device.getLocale() === 'CA' ? 'CA' : 'US';
    const key = `${STORAGE_KEYS.STREAMING_CONFIG}_${country}`;
    if (!installTable(await CacheManager.getItemWithPromise(key))) install(DefaultStreamingConfig());
    done?.();
    const table = await StreamingConfigService.getStreamingConfig(country).catch(() => undefined);
    if (installTable(table)) CacheManager.setItem(key, table);
  },

  initializeValuesFromConfig: (table: Record<string, Provider>) => install(Object.values(table)),

  /** Returns all services, highest ranked first. */
  getServices: () => allServices,
  getConfigForService: find,
  getOverlayLogoForService(name?: string | null) {
    const service = find(name);
    return service && service.logo;
  },

  getProviderLabels: () => Object.fromEntries(labels),

  /**
   * Returns the poster label of the first preferred service that has the item. Without preferences, uses the highest
   * ranked service that has it.
   */
  getProviderLabelForItem(item?: Item | null, preferred: string[] = []) {
    if (!item) return undefined;
    const id = String(item.thirdPartyId);
    if (id === PARAMOUNT_NETWORK_SHOW) return labels.get('paramount network');
    if (id === AMC_SHOW && item.categories?.includes('Shows')) return labels.get('amc+');

    const available: unknown[] = Array.isArray(item.watchAvailability) ? item.watchAvailability : [];
    const services = new Set(available.map((name) => find(name)?.watchAvailabilityKey?.toLowerCase()));
    const candidates = preferred.length ? preferred.map((name) => name.toLowerCase()) : Array.from(labels.keys());
    const first = candidates.find((name) => services.has(name));
    return first && labels.get(first);
  },

  getContentPreferenceServices: () => CONTENT_PREFERENCES[Device.getLocale() === 'CA' ? 'CA' : 'US'],

  getProvidersForSelection: () => allServices.filter(({ card }) => !!card),
  getFilteredProvidersForSelection: (group: ProviderGroup) =>
    StreamingServiceHelper.getProvidersForSelection().filter((service) => service[group]),

  /** Sorts service titles by rank. Unknown services come last, in their original order. */
  sortProvidersByPriority(titles: string[]) {
    const rank = (title: string) => {
      const at = allServices.findIndex((service) => service.title === title);
      return at < 0 ? allServices.length : at;
    };
    return [...titles].sort((one, other) => rank(one) - rank(other));
  },
};
