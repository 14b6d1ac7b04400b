import { request } from '@/api/CoreService';
import { promised } from '@/api/promised';
import { route } from '@/api/route';
import type { Provider } from './Provider';

export type ProviderTable = Record<string, Provider>;

/** Which streaming services there are in a country. */
export const StreamingConfigService = {
  /** The server's providers for a country; nothing when it has none. */
  async getStreamingConfig(country?: string): Promise<ProviderTable | undefined> {
    const region = country === 'CA' ? 'CA' : 'US';
    const reply = await promised<Record<string, ProviderTable>>((callback) =>
      request.get(route('streamingConfigPath', { region }), callback),
    );
    return reply[region];
  },
};
