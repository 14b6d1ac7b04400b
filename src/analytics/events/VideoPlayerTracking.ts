import { event, members } from '../event';
import { itemProps, type TrackedItem } from '../groups/itemProps';
import { listProps, type TrackedList } from '../groups/listProps';
import type { TrackingOrigin } from '../groups/originProps';
import { promoProps, type Promo } from '../groups/postProps';
import { fields, origin, user, type From } from '../parts';

type Filmed = TrackedItem & { kvTrailerUrl?: string | null; _kvTrailerUrl?: string | null };

interface Clip extends From {
  item?: Filmed;
  promo?: Promo;
  /** Current position in the trailer, in seconds. */
  time?: number;
  fullScreen?: boolean;
}

interface View extends Clip {
  list?: TrackedList;
  /** Where the previous jump within the video ended. */
  lastSeek?: number;
  /** Where this jump ends. */
  seek?: number;
  currentTime?: number;
  length?: number;
  didUseFullScreen?: boolean;
  isRepeating?: boolean;
  navigatedAway?: boolean;
}

const roundToDecimalPlaces = (value: number, places = 0) => Math.round(value * 10 ** places) / 10 ** places;

/** Returns the item's properties with the remote URL of its trailer, even if a local copy plays. */
const getItemTrackingProps = (item: Filmed | null | undefined, origin: TrackingOrigin) => ({
  ...itemProps(item, origin),
  trailerUrl: item?._kvTrailerUrl || item?.kvTrailerUrl || null,
});

const film = ({ item, origin }: Clip) => getItemTrackingProps(item, origin);
const promo = ({ promo }: Clip) => promoProps(promo);
const fullScreen = ({ fullScreen = false }: Clip) => ({ fullScreen });
const time = ({ time = 0 }: Clip) => ({ currentTime: roundToDecimalPlaces(time) });

const times = ({ lastSeek = 0, length = 0, currentTime = 0 }: View) => ({
  lastSeek: roundToDecimalPlaces(lastSeek),
  length: roundToDecimalPlaces(length),
  currentTime: roundToDecimalPlaces(currentTime),
});

function watched({ lastSeek = 0, currentTime = 0, length = 0 }: View) {
  const seconds = Math.max(0, currentTime - lastSeek);
  const played = roundToDecimalPlaces(seconds);
  // Use the exact time for the percentage, so that watching all of a 6.6-second clip counts as 100%.
  return { played, percent: played && length ? roundToDecimalPlaces((seconds / length) * 100) : 0 };
}

export const VideoPlayerTracking = {
  getItemTrackingProps,
  roundToDecimalPlaces,
  ...members({
    didExpandTodayCardVideoTrailer: event(
      'Did Click Expand Video Trailer',
      user,
      film,
      origin,
      promo,
      time,
      fullScreen,
    ),
    didCloseVideoTrailer: event('Did Close Video Trailer', user, film, origin, promo, time, fullScreen),
    didReplayVideoTrailer: event('Did Click Replay Video Trailer', user, film, origin, fullScreen),
    didTogglePause: event(
      'Did Click Video Pause',
      user,
      film,
      origin,
      fullScreen,
      time,
      fields({ isPaused: 'isPaused' }),
    ),
    didToggleMute: event('Did Click Video Mute', user, film, origin, fullScreen, time, fields({ isMuted: 'isMuted' })),
    didFailToLoadVideoTrailer: event(
      'Did Fail To Load Video Trailer',
      user,
      film,
      fields({ origin: 'origin', error: 'info' }),
      fullScreen,
    ),
    trackVideoSeek: event(
      'Did Click Video Seek',
      user,
      film,
      origin,
      fields({ fullScreen: 'fullScreen' }),
      ({ seek = 0 }: View) => ({ seek: roundToDecimalPlaces(seek) }),
      times,
    ),
    trackVideoViewTime: event(
      'Viewed Video',
      ({ list, origin }: View) => listProps(list, origin),
      user,
      film,
      origin,
      promo,
      fullScreen,
      ({ didUseFullScreen = false, isRepeating = false }: View) => ({ didUseFullScreen, isRepeating }),
      watched,
      times,
      ({ navigatedAway = false }: View) => ({ 'User Navigated Away': navigatedAway }),
    ),
  }),
};
