import { promised } from '@/api/promised';
import { route } from '@/api/route';
import type { ProviderTable } from '@/api/routes/misc';

export const StreamingConfigService = {
  /** Returns the streaming services that are available in Canada or, for any other country, in the US. */
  async getStreamingConfig(country?: string): Promise<ProviderTable | undefined> {
    const region = country === 'CA' ? 'CA' : 'US';
    return (await promised.get(route('streamingConfigPath', { region })))[region];
  },
};
