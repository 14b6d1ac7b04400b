import { memo, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { GoogleAdMobTracking } from '@/analytics/events/GoogleAdMobTracking';
import type { Failure } from '@/core/types';
import { useStable } from '@/core/useStable';
import { InView } from '@/platform/InView';
import { links } from '@/platform/links';
import { SponsoredBadge } from '../kit/SponsoredBadge';
import { TouchableButton } from '../kit/TouchableButton';
import { ZephrinImage } from '../kit/ZephrinImage';
import { useAdvert } from './useAdvert';

interface Props {
  adUnitID: string;
  /** Receives the handlers that a list calls when the ad's row enters and leaves the viewport. */
  pixelViewportHandlers?(onAdViewed: () => void, resetViewed: () => void): void;
  /** Called if there is no ad or if it fails to load. */
  onFailToLoad?(error: Failure): void;
}

const MAX_WIDTH = 480;
/** Minimum time between two counted views of an ad that stays visible. */
const VIEW_INTERVAL_MS = 30_000;

function Place({ adUnitID, pixelViewportHandlers, onFailToLoad }: Props) {
  const { box, advert } = useAdvert(adUnitID, onFailToLoad);
  const countedAt = useRef(-Infinity);

  const onAdViewed = useStable(() => {
    if (!advert || performance.now() - countedAt.current < VIEW_INTERVAL_MS) return;
    countedAt.current = performance.now();
    GoogleAdMobTracking.didViewAdUnit('pixel', adUnitID);
  });
  const resetViewed = useStable(() => void (countedAt.current = -Infinity));
  useEffect(() => pixelViewportHandlers?.(onAdViewed, resetViewed), [pixelViewportHandlers, onAdViewed, resetViewed]);

  if (!advert) return <View ref={box} collapsable={false} />;
  const { title, text, advertiser, price, picture, size, link } = advert;
  const open = () => {
    GoogleAdMobTracking.didClickAdUnit('image', adUnitID, {
      Headline: title,
      Tagline: text,
      Advertiser: advertiser,
      Price: price,
    });
    void links.open(link);
  };
  return (
    <InView style={styles.place} onEnter={onAdViewed} onLeave={resetViewed}>
      {/* Not on the picture itself: phones would still calculate its height from the full width. */}
      <View style={[styles.picture, { maxWidth: Math.min(size.width, MAX_WIDTH) }]}>
        <TouchableButton
          role="link"
          aria-label={`Sponsored by ${advertiser ?? 'an advertiser'}: ${title}`}
          style={[styles.picture, { aspectRatio: size.width / size.height }]}
          onPress={open}
        >
          <ZephrinImage source={{ uri: picture }} alt="" resizeMode="contain" style={StyleSheet.absoluteFill} />
          <SponsoredBadge style={styles.badge} />
        </TouchableButton>
      </View>
    </InView>
  );
}

/** An ad that consists of a picture. Takes up no space until it has loaded. */
export const PixelAdView = memo(function PixelAdView(props: Props) {
  return <Place key={props.adUnitID} {...props} />;
});

const styles = StyleSheet.create({
  place: { paddingVertical: 16, alignItems: 'center' },
  picture: { width: '100%' },
  badge: { position: 'absolute', top: 8, left: 8 },
});
