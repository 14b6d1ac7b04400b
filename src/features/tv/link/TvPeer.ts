import { isVorlinBuild } from '@/core/build';
import { Constants } from '@/core/Constants';
import type { Peer } from '@/core/events';
import type { LanService } from '@/platform/lan';

const { AUTH, PLAY } = Constants.MULTIPEER.TYPES;

/** A television, as the name under which it announces itself tells of it. */
export interface TvPeer extends Peer {
  info: {
    /** It waits for somebody to sign it in, or plays what its user sends. */
    type: typeof AUTH | typeof PLAY;
    platform: 'Fire TV' | 'Apple TV' | 'Android TV';
    device: string;
    deviceId: string;
    /** The four digits on its screen. */
    code: string;
    tvUser: string | null;
    host: string;
    port: number;
  };
}

/** Televisions and phones of the internal test build have a link of their own. */
export const marker = () => (isVorlinBuild() ? 'J' : 'Q');

const PLATFORMS: Record<string, TvPeer['info']['platform']> = { F: 'Fire TV', A: 'Apple TV' };

/** Reads "QPF1234-id": the build, the role, the platform, the code and the id. Everything else is no television of ours. */
export function tvPeerOf({ name, host, port }: LanService): TvPeer | null {
  const [, build, role, platform = '', code = '', rest = ''] = /^(.)(.)(.)(\d{4})-(.*)$/s.exec(name) ?? [];
  if (!port || build !== marker()) return null;
  const id = rest.replace(/ \(\d+\)$/, ''); // a second service of the same name gets a number
  const type = role === 'A' ? AUTH : PLAY;
  return {
    id,
    info: {
      type,
      platform: PLATFORMS[platform] ?? 'Android TV',
      device: id,
      deviceId: id,
      code,
      tvUser: type === PLAY ? id : null,
      host,
      port,
    },
  };
}
