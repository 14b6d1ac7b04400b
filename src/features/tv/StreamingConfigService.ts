import { promised } from '@/api/promised';
import { route } from '@/api/route';
import type { ProviderTable } from '@/api/routes/misc';

export const StreamingConfigService = {
  /** Returns the server's streaming services for a country, if it has any. */
  async getStreamingConfig(country?: string): Promise<ProviderTable | undefined> {
    const region = country === 'CA' ? 'CA' : 'US';
    return (await promised.get(route('streamingConfigPath', { region })))[region];
  },
};
