import { isVorlinBuild } from '@/core/build';
import { Constants } from '@/core/Constants';
import type { Peer } from '@/core/events';
import type { LanService } from '@/platform/lan';

const { AUTH, PLAY } = Constants.MULTIPEER.TYPES;

/** A television on the local network. `info` comes from its announcement. */
export interface TvPeer extends Peer {
  info: {
    /** `AUTH` while the television waits for a user to sign in, then `PLAY`. */
    type: typeof AUTH | typeof PLAY;
    platform: 'Fire TV' | 'Apple TV' | 'Android TV';
    device: string;
    deviceId: string;
    /** Four digits: the code on the television's screen until a user has signed in, then its port. */
    code: string;
    tvUser: string | null;
    host: string;
    port: number;
  };
}

/** Test builds have their own marker, so that they don't connect to released builds. */
export const marker = () => (isVorlinBuild() ? 'J' : 'Q');

const PLATFORMS: Record<string, TvPeer['info']['platform']> = { F: 'Fire TV', A: 'Apple TV' };

/**
 * Parses the name under which a television announces itself, such as "QPF1234-id": marker, type, platform, code and id.
 * Returns null for other services, and for televisions with the other marker.
 */
export function tvPeerOf({ name, host, port }: LanService): TvPeer | null {
  const [, build, role, platform = '', code = '', rest = ''] = /^(.)(.)(.)(\d{4})-(.*)$/s.exec(name) ?? [];
  if (!port || build !== marker()) return null;
  const id = rest.replace(/ \(\d+\)$/, ''); // a second service with the same name gets a number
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
