import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { DOUBLE_TAP_MS, usePressGuard } from '@/core/pressGuard';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';

interface Props {
  muted: boolean;
  onMute(): void;
  onExpand?: () => void;
  style?: StyleProp<ViewStyle>;
}

export function VideoButtons({ muted, onMute, onExpand, style }: Props) {
  const mute = usePressGuard(onMute, DOUBLE_TAP_MS);
  return (
    <View style={[styles.row, style]}>
      {onExpand ? (
        <TouchableButton aria-label="Full screen" hitSlop={{ ...REACH, left: 7 }} onPress={onExpand}>
          <Image source={ZephrinImages.ExpandVideo} alt="" style={styles.button} />
        </TouchableButton>
      ) : null}
      <TouchableButton
        aria-label={muted ? 'Turn sound on' : 'Turn sound off'}
        hitSlop={{ ...REACH, right: 7 }}
        onPress={() => mute()}
      >
        <Image source={muted ? ZephrinImages.UnMuteVolume : ZephrinImages.MuteVolume} alt="" style={styles.button} />
      </TouchableButton>
    </View>
  );
}

/** The touch areas of the two buttons meet in the middle of the gap. */
const REACH = { top: 16, bottom: 16, left: 5, right: 5 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  button: { width: 32, height: 32 },
});
