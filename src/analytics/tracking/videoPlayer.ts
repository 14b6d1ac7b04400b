import { track } from '@/core/analytics';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import { listProps, type TrackedList } from '../groups/listProps';
import { originProps, type TrackingOrigin } from '../groups/originProps';
import { promoProps, type Promo } from '../groups/postProps';
import { ownProps } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';

type Filmed = TrackedItem & { kvTrailerUrl?: string | null; _kvTrailerUrl?: string | null };

/** Where in which clip something happened. Times are in seconds. */
interface Clip {
  item?: Filmed;
  promo?: Promo;
  origin?: TrackingOrigin;
  time?: number;
  fullScreen?: boolean;
}

interface View extends Clip {
  list?: TrackedList;
  /** Where the user last jumped to. */
  lastSeek?: number;
  currentTime?: number;
  length?: number;
  didUseFullScreen?: boolean;
  isRepeating?: boolean;
  navigatedAway?: boolean;
}

const filmProps = (item: Filmed | undefined, origin: TrackingOrigin) => ({
  ...itemProps(item, origin),
  trailerUrl: item?._kvTrailerUrl || item?.kvTrailerUrl || null,
});

const about = ({ item, promo, origin }: Clip) => ({
  ...ownProps(),
  ...filmProps(item, origin),
  ...originProps(origin),
  ...(promo && promoProps(promo)),
});

const at = ({ time = 0, fullScreen = false }: Clip) => ({ currentTime: Math.round(time), fullScreen });

/** What happens to trailers, and how much of them is watched. */
export const videoPlayer = neverThrowing({
  didExpandTodayCardVideoTrailer: (clip: Clip) =>
    track('Did Click Expand Video Trailer', { ...about(clip), ...at(clip) }),

  didCloseVideoTrailer: (clip: Clip) => track('Did Close Video Trailer', { ...about(clip), ...at(clip) }),

  didToggleMute: ({ isMuted, ...clip }: Clip & { isMuted: boolean }) =>
    track('Did Click Video Mute', { ...about(clip), ...at(clip), isMuted }),

  didFailToLoadVideoTrailer: ({ item, origin, fullScreen = false, info }: Clip & { info: unknown }) =>
    track('Did Fail To Load Video Trailer', {
      ...ownProps(),
      ...filmProps(item, origin),
      origin,
      fullScreen,
      error: info,
    }),

  trackVideoViewTime({ list, lastSeek = 0, currentTime = 0, length = 0, ...view }: View) {
    const played = Math.max(0, Math.round(currentTime - lastSeek));
    track('Viewed Video', {
      ...listProps(list, view.origin),
      ...about(view),
      fullScreen: !!view.fullScreen,
      didUseFullScreen: !!view.didUseFullScreen,
      isRepeating: !!view.isRepeating,
      played,
      percent: played && length ? Math.round((played / length) * 100) : 0,
      lastSeek: Math.round(lastSeek),
      length: Math.round(length),
      currentTime: Math.round(currentTime),
      'User Navigated Away': !!view.navigatedAway,
    });
  },
});
