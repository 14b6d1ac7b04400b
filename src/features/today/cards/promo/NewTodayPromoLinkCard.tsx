import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { todayEvents } from '@/analytics/events/today';
import { VideoPlayerTracking } from '@/analytics/events/VideoPlayerTracking';
import type { PromoLinkCard } from '@/core/cardTypes';
import { Device } from '@/core/Device';
import { useStores } from '@/features/stores/StoreContext';
import { links } from '@/platform/links';
import { Video } from '@/platform/Video';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { cardStyles } from '../cardStyles';
import { TrackingPixels } from '../item/TrackingPixels';
import { useCardColors } from '../useCardColors';
import { useCardVideo } from '../useCardVideo';
import { VideoButtons } from '../VideoButtons';
import { PromoPanel } from './PromoPanel';

export const NewTodayPromoLinkCard = observer(function NewTodayPromoLinkCard(props: {
  promo: PromoLinkCard;
  active: boolean;
}) {
  const { promo, active } = props;
  const { todayOrigin: origin } = useStores().todayStore;
  const [entered, setEntered] = useState(false);
  const [failed, setFailed] = useState(false);
  const { image, video: clip, link } = promo;
  const colors = useCardColors(clip ? undefined : image);
  const video = useCardVideo({
    active,
    hasClip: true,
    hasGround: false,
    onView: (view) => VideoPlayerTracking.trackVideoViewTime({ ...view, promo, origin }),
  });
  // Retry a failed clip the next time the card comes into view.
  if (!active && failed) setFailed(false);
  const plays = active && !!clip && !failed;

  const act = () => {
    todayEvents.tappedTodayPromoLinkCTA({ promo, origin });
    if (link) void links.open(link);
    else setEntered(true);
  };
  const expand = () => {
    video.expandClip();
    VideoPlayerTracking.didExpandTodayCardVideoTrailer({ promo, origin });
  };
  const fail = (info: unknown) => {
    VideoPlayerTracking.didFailToLoadVideoTrailer({ origin, item: promo, info });
    setFailed(true);
  };

  return (
    <View style={[cardStyles.card, { backgroundColor: colors?.ground ?? DefaultColors.BLACK }]}>
      {active ? <TrackingPixels addresses={promo.thirdPartyTrackingPixel} /> : null}
      <ZephrinImage source={{ uri: image }} resizeMode="cover" style={StyleSheet.absoluteFill} />
      {plays ? (
        <Video
          source={clip}
          style={StyleSheet.absoluteFill}
          {...video.clip}
          onError={fail}
          onFullscreenClosed={() => {
            if (!video.isFullScreen()) return;
            video.shrinkClip();
            VideoPlayerTracking.didCloseVideoTrailer({ promo, origin, fullScreen: true });
          }}
        />
      ) : null}
      <View style={styles.space} />
      <View style={[cardStyles.foot, cardStyles.column]}>
        {clip ? (
          <VideoButtons
            muted={video.muted}
            onMute={video.toggleMuted}
            onExpand={plays && !Device.isAndroid() ? expand : undefined}
            style={styles.buttons}
          />
        ) : null}
        <PromoPanel promo={promo} active={active} entered={entered} onPress={act} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({ space: { flex: 1 }, buttons: { marginBottom: 16 } });
