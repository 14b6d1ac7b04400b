import { StyleSheet, View } from 'react-native';
import type { ItemCard } from '@/core/cardTypes';
import { DOUBLE_TAP_MS, usePressGuard } from '@/core/pressGuard';
import { Video } from '@/platform/Video';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { RailShade } from '../RailShade';
import type { CardVideo } from '../useCardVideo';
import { VideoButtons } from '../VideoButtons';

interface Props {
  item: Pick<ItemCard, 'kvTrailerUrl' | 'imageBackdrop' | 'image'>;
  active: boolean;
  video: CardVideo;
  onExpand(): void;
  onMute(): void;
  onError?: (info: unknown) => void;
  onPress?: () => void;
}

export function CardTrailer({ item, active, video, onExpand, onMute, onError, onPress }: Props) {
  const { kvTrailerUrl } = item;
  const press = usePressGuard(() => onPress?.(), DOUBLE_TAP_MS);
  const picture = item.imageBackdrop || item.image;
  const still = picture ? (
    <ZephrinImage source={{ uri: picture }} resizeMode="cover" style={StyleSheet.absoluteFill} />
  ) : null;
  return (
    <View style={styles.area}>
      {/* Keep the picture behind the player: in browsers, a loaded player is transparent until its first frame. */}
      {still}
      {active && kvTrailerUrl ? (
        <Video source={kvTrailerUrl} style={StyleSheet.absoluteFill} {...video.clip} onError={onError} />
      ) : null}
      {video.ready ? null : still}
      <RailShade />
      {onPress ? (
        <TouchableButton
          aria-label={video.playing ? 'Pause' : 'Play'}
          activeOpacity={1}
          style={StyleSheet.absoluteFill}
          onPress={() => press()}
        />
      ) : null}
      {active ? <VideoButtons muted={video.muted} onMute={onMute} onExpand={onExpand} style={styles.buttons} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, marginBottom: 16, overflow: 'hidden', backgroundColor: DefaultColors.BLACK },
  buttons: { position: 'absolute', left: 16, bottom: 15 },
});
