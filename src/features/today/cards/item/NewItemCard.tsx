import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { AppState, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { VideoPlayerTracking } from '@/analytics/events/VideoPlayerTracking';
import { ItemService } from '@/api/ItemService';
import type { ItemCard } from '@/core/cardTypes';
import { rgba } from '@/core/colours';
import { dominantColour } from '@/core/dominantColour';
import type { NetworkRatings } from '@/features/items/components/ratings/NetworkRatedDisplay';
import { useStores } from '@/features/stores/StoreContext';
import { navigationRef, pop, push } from '@/nav/navigationRef';
import { screens } from '@/nav/screens';
import { CardFoot } from '../CardFoot';
import { cardStyles } from '../cardStyles';
import { mediaTop } from '../mediaTop';
import { posterHeight } from '../PosterRow';
import { TodayActions } from '../rail/TodayActions';
import { useCardVideo } from '../useCardVideo';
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

/** What a card asks for when it is made: who of the user's people has rated the item, and the colour of its cover. */
function useItemCardData({ thirdPartyId, categories, kvTrailerUrl, image, imageBackdrop }: ItemCard) {
  const [networkItemRatings, setRatings] = useState<NetworkRatings>();
  const [dominantColor, setColor] = useState<string>();
  const category = categories?.[0] ?? '';
  const picture = kvTrailerUrl ? undefined : image || imageBackdrop;

  useEffect(() => {
    if (thirdPartyId === undefined) return;
    let open = true;
    ItemService.getItemNetworkRatings(thirdPartyId, category, (_error, ratings) => {
      if (open) setRatings(ratings ?? NO_RATINGS);
    });
    return () => void (open = false);
  }, [thirdPartyId, category]);

  useEffect(() => {
    if (!picture) return;
    let open = true;
    void dominantColour(picture).then((colour) => open && setColor(rgba(colour, 0.6)));
    return () => void (open = false);
  }, [picture]);

  return { networkItemRatings, dominantColor };
}

/** Air above and below a poster that has little room. */
const AROUND = 24;
/** Nobody makes out a smaller one; the words lead to the item too. */
const SMALLEST = 40;

/** One item over the whole screen: its poster or its trailer, why it was dealt, and what the user can do with it. */
export const NewItemCard = observer(function NewItemCard({ item, index, active, searchHidden }: Props) {
  const { todayOrigin: origin } = useStores().todayStore;
  const { top } = useSafeAreaInsets();
  const [room, setRoom] = useState(Infinity);
  const { networkItemRatings, dominantColor } = useItemCardData(item);
  const video = useCardVideo({
    active,
    hasClip: !!item.kvTrailerUrl,
    onView: (view) => VideoPlayerTracking.trackVideoViewTime({ ...view, item, origin }),
  });

  const [category] = item.categories ?? [];
  const posterWidth = Math.min(category === 'Podcasts' ? 222 : 164, (room - AROUND) / posterHeight(category, 1));

  const { isFullScreen } = video;
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      const isPlayer = navigationRef.getCurrentRoute()?.name === FULL_SCREEN;
      if (state !== 'active' && isFullScreen() && isPlayer) pop();
    });
    return () => subscription.remove();
  }, [isFullScreen]);

  const open = () => void screens.gotoItemDetailTray({ item, origin });
  const openTip = () =>
    screens.showItemCommentTray({ item, showCommentId: item.commentId, networkItemRatings, origin });
  const showFullscreenVideo = () => {
    const currentTime = video.enterFullScreen();
    VideoPlayerTracking.didExpandTodayCardVideoTrailer({ item, origin });
    push(FULL_SCREEN, { item, currentTime, unmountCallback: video.leaveFullScreen });
  };

  const toggleMuted = () => {
    VideoPlayerTracking.didToggleMute({ isMuted: video.muted, item, time: video.position(), origin });
    video.toggleMuted();
  };

  return (
    <View role="group" aria-label={item.title} style={cardStyles.card}>
      {active ? <TrackingPixels addresses={item.thirdPartyTrackingPixel} /> : null}
      <CardGround item={item} active={active} video={video} tint={dominantColor} />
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
          <View style={styles.wall} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}>
            {posterWidth < SMALLEST ? null : <ItemPoster item={item} width={posterWidth} onPress={open} />}
          </View>
        )}
      </View>
      <CardFoot
        rail={
          <TodayActions
            item={item}
            networkItemRatings={networkItemRatings}
            extraTrackingProps={{
              'Card Position': index,
              'Rich Why': item.reasonText,
              'Rich Why Type': item.reasonType,
            }}
          />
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
