import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { AppState, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { VideoPlayerTracking } from '@/analytics/events/VideoPlayerTracking';
import { itemCommunity } from '@/api/items/itemCommunity';
import type { ItemCard } from '@/core/cardTypes';
import { useStable } from '@/core/useStable';
import type { NetworkRatings } from '@/features/items/components/ratings/NetworkRatedDisplay';
import { useStores } from '@/features/stores/StoreContext';
import { navigationRef, pop, push } from '@/nav/navigationRef';
import { screens } from '@/nav/screens';
import { isByBlocked } from '@/records/isGone';
import { CardFoot } from '../CardFoot';
import { cardStyles } from '../cardStyles';
import { mediaTop } from '../mediaTop';
import { posterHeight } from '../PosterRow';
import { TodayActions } from '../rail/TodayActions';
import { playsBehind, useCardVideo } from '../useCardVideo';
import { CardGround } from './CardGround';
import { CardTrailer } from './CardTrailer';
import { ItemInfoPanel } from './ItemInfoPanel';
import { ItemPoster } from './ItemPoster';
import { TrackingPixels } from './TrackingPixels';

interface Props {
  item: ItemCard;
  index: number;
  active: boolean;
  searchHidden: boolean;
}

const FULL_SCREEN = 'VideoPlayer';
const NO_RATINGS: NetworkRatings = { featuredRatings: [] };

/** Returns friends' ratings, without those of users blocked since the card loaded. Call it in an `observer`. */
function useNetworkRatings({ thirdPartyId, categories }: ItemCard) {
  const [ratings, setRatings] = useState<NetworkRatings>();
  const category = categories?.[0] ?? '';

  useEffect(() => {
    if (thirdPartyId === undefined) return;
    let open = true;
    itemCommunity.getItemNetworkRatings(thirdPartyId, category, (_error, found) => {
      if (open) setRatings(found ?? NO_RATINGS);
    });
    return () => void (open = false);
  }, [thirdPartyId, category]);

  const all = ratings?.featuredRatings ?? [];
  const featuredRatings = all.filter((rating) => !isByBlocked(rating));
  return featuredRatings.length < all.length ? { featuredRatings } : ratings;
}

/** Total margin above and below a poster that is scaled down. */
const POSTER_MARGIN_Y = 24;
/** Narrower posters are omitted, because they would be unrecognizable. The user can press the text instead. */
const MIN_POSTER_WIDTH = 40;

function PosterWall({ item, onPress }: { item: ItemCard; onPress(): void }) {
  const [room, setRoom] = useState(Infinity);
  const [category] = item.categories ?? [];
  const width = Math.min(category === 'Podcasts' ? 222 : 164, (room - POSTER_MARGIN_Y) / posterHeight(category, 1));
  return (
    <View style={styles.wall} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}>
      {width < MIN_POSTER_WIDTH ? null : <ItemPoster item={item} width={width} onPress={onPress} />}
    </View>
  );
}

export const NewItemCard = observer(function NewItemCard({ item, index, active, searchHidden }: Props) {
  const { todayOrigin: origin } = useStores().todayStore;
  const { top } = useSafeAreaInsets();
  const networkItemRatings = useNetworkRatings(item);
  const video = useCardVideo({
    active,
    hasClip: !!item.kvTrailerUrl,
    hasGround: playsBehind(!!item.kvTrailerUrl),
    onView: (view) => VideoPlayerTracking.trackVideoViewTime({ ...view, item, origin }),
  });

  const { isFullScreen } = video;
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      const isPlayer = navigationRef.getCurrentRoute()?.name === FULL_SCREEN;
      // Ignore "inactive": iPhones report it as soon as the user opens Control Center, for example to change the volume.
      if (state === 'background' && isFullScreen() && isPlayer) pop();
    });
    return () => subscription.remove();
  }, [isFullScreen]);

  // Stable, so that `ItemInfoPanel` doesn't re-render whenever the state of the video changes.
  const open = useStable(() => void screens.gotoItemDetailTray({ item, origin }));
  const openTip = useStable(() =>
    screens.showItemCommentTray({ item, showCommentId: item.commentId, networkItemRatings, origin }),
  );
  const { reasonText, reasonType } = item;
  const extraTrackingProps = useMemo(
    () => ({ 'Card Position': index, 'Rich Why': reasonText, 'Rich Why Type': reasonType }),
    [index, reasonText, reasonType],
  );

  const showFullscreenVideo = () => {
    const currentTime = video.enterFullScreen();
    VideoPlayerTracking.didExpandTodayCardVideoTrailer({ item, origin });
    push(FULL_SCREEN, { item, origin, currentTime, unmountCallback: video.leaveFullScreen });
  };

  const toggleMuted = () => {
    VideoPlayerTracking.didToggleMute({ isMuted: video.muted, item, time: video.position(), origin });
    video.toggleMuted();
  };

  return (
    <View role="group" aria-label={item.title} style={cardStyles.card}>
      {active ? <TrackingPixels addresses={item.thirdPartyTrackingPixel} /> : null}
      <CardGround item={item} active={active} video={video} />
      <View style={[styles.media, cardStyles.column, { paddingTop: mediaTop(top, searchHidden) }]}>
        {item.kvTrailerUrl ? (
          <CardTrailer
            item={item}
            active={active}
            video={video}
            onExpand={showFullscreenVideo}
            onMute={toggleMuted}
            onError={(info) => VideoPlayerTracking.didFailToLoadVideoTrailer({ origin, item, info })}
          />
        ) : (
          <PosterWall item={item} onPress={open} />
        )}
      </View>
      <CardFoot
        rail={
          <TodayActions item={item} networkItemRatings={networkItemRatings} extraTrackingProps={extraTrackingProps} />
        }
      >
        <ItemInfoPanel
          item={item}
          active={active}
          networkItemRatings={networkItemRatings}
          origin={origin}
          onOpen={open}
          onOpenTip={openTip}
        />
      </CardFoot>
    </View>
  );
});

const styles = StyleSheet.create({
  media: { flex: 1 },
  wall: { flex: 1, alignSelf: 'center', justifyContent: 'center' },
});
