import { waitFor } from '@testing-library/react-native';
import type { Item } from '@/core/types';
import { deviceInfo } from '@/platform/deviceInfo';
import { CacheManager } from '@/session/cache/CacheManager';
import { StreamingConfigService } from './StreamingConfigService';
import { StreamingServiceHelper as streaming } from './StreamingServiceHelper';

const served = jest.spyOn(StreamingConfigService, 'getStreamingConfig');
const start = (countryCode: string) => {
  jest.spyOn(deviceInfo, 'locales').mockReturnValue([{ languageTag: 'en', countryCode }]);
  return new Promise<void>((done) => void streaming.setup(done));
};
const label = (item: Item, preferred?: string[]) => streaming.getProviderLabelForItem(item, preferred);
const dogear = (name: string) => streaming.getConfigForService(name)?.dogear;

beforeEach(() => served.mockRejectedValue(new Error('offline')));

test.each([
  ['GB', 23, 23, { popular: 18, paid: 3, free: 6 }],
  ['CA', 18, 15, {}],
])('uses the built-in services while offline in %s', async (country, all, selectable, groups) => {
  await start(country);
  expect([streaming.getServices().length, streaming.getProvidersForSelection().length]).toEqual([all, selectable]);
  for (const [group, count] of Object.entries(groups)) {
    expect(streaming.getFilteredProvidersForSelection(group as 'paid')).toHaveLength(count);
  }
});

test.each([undefined, {}, { broken: { title: 5 } }] as never[])(
  'keeps the built-in services if the server’s table is missing, empty or invalid: %j',
  async (table) => {
    served.mockResolvedValue(table);
    await start('US');
    expect(streaming.getServices()).toHaveLength(23);
  },
);

test('uses the cached table until the server responds', async () => {
  served.mockResolvedValue({ NEW: { key: 'NEW', title: 'New service' } });
  await start('US');
  await waitFor(() => expect(streaming.getServices()).toHaveLength(1));
  served.mockReturnValue(new Promise(() => {}));
  await start('CA');
  expect(streaming.getServices()).toHaveLength(18);
  await start('US');
  expect(streaming.getServices()).toEqual([{ key: 'NEW', title: 'New service' }]);
  CacheManager.removeItem('streamingConfig_US');
});

test('labels a poster with the first preferred service that has the title or, without preferences, with the highest ranked one', async () => {
  await start('US');
  const both = { watchAvailability: ['Hulu', 'Netflix', 'YouTube'] };
  expect(label(both)).toBe(dogear('NETFLIX'));
  expect(label(both, ['Hulu'])).toBe(dogear('Hulu'));
  expect(label(both, ['YouTube', 'Netflix'])).toBeUndefined();
  expect(label({ watchAvailability: ['Starz Amazon Channel'] })).toBe(dogear('Starz'));
  expect(label({ thirdPartyId: '128098', categories: ['Shows'] })).toBe(dogear('AMC+'));
  expect(label({ thirdPartyId: '128098', categories: ['Movies'] })).toBeUndefined();
});

test('sorts by rank, with unknown services last', async () => {
  await start('US');
  const titles = ['netflix', 'Hulu', 'Elsewhere', 'Netflix'];
  expect(streaming.sortProvidersByPriority(titles)).toEqual(['Netflix', 'Hulu', 'netflix', 'Elsewhere']);
});
