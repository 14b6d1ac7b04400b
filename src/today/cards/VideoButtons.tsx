import { Image, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { touchArea } from '@/ui/kit/touchArea';
import { TouchableButton } from '@/ui/kit/TouchableButton';

interface Props {
  muted: boolean;
  onMute(): void;
  onExpand?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Over a card's clip. */
export const VideoButtons = ({ muted, onMute, onExpand, style }: Props) => (
  <View style={[styles.row, style]}>
    {onExpand ? (
      <TouchableButton aria-label="Full screen" style={touchArea(16, 5)} onPress={onExpand}>
        <Image source={ZephrinImages.ExpandVideo} alt="" style={styles.button} />
      </TouchableButton>
    ) : null}
    <TouchableButton aria-label={muted ? 'Turn sound on' : 'Turn sound off'} style={touchArea(16, 5)} onPress={onMute}>
      <Image source={muted ? ZephrinImages.UnMuteVolume : ZephrinImages.MuteVolume} alt="" style={styles.button} />
    </TouchableButton>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  button: { width: 32, height: 32 },
});
