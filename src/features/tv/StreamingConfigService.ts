import { promised } from '@/api/promised';
import { route } from '@/api/route';
import type { ProviderTable } from '@/api/routes/misc';

/** Which streaming services there are in a country. */
export const StreamingConfigService = {
  /** The server's providers for a country; nothing when it has none. */
  async getStreamingConfig(country?: string): Promise<ProviderTable | undefined> {
    const region = country === 'CA' ? 'CA' : 'US';
    return (await promised.get(route('streamingConfigPath', { region })))[region];
  },
};
