import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  isPlaying: boolean;
  isAd: boolean;
  isComplete: boolean;
  title: string;
  handleBack(): void;
  handleShare(): void;
  handleHelp(): void;
  style?: StyleProp<ViewStyle>;
}

/** The bar over a game: the way back, and help while it is played, else sharing. */
export function ArcadeNavigationHeader({ isPlaying, isAd, isComplete, title, style, ...handle }: Props) {
  const { TextStyles } = useTheme().Theme;
  const color = isComplete ? DefaultColors.WHITE : DefaultColors.BLACK;
  return (
    <View style={[styles.bar, style]}>
      <TouchableButton aria-label="Back" style={styles.button} onPress={handle.handleBack}>
        <Image source={ZephrinImages.NavigationBackIcon} alt="" tintColor={color} />
      </TouchableButton>
      <View style={styles.middle}>
        {isPlaying ? (
          <Text role="heading" style={[TextStyles.weightBold, styles.title]}>
            {title}
          </Text>
        ) : null}
      </View>
      <RightButton {...{ isPlaying, isAd, color, ...handle }} />
    </View>
  );
}

function RightButton({
  isPlaying,
  isAd,
  color,
  handleHelp,
  handleShare,
}: Pick<Props, 'isPlaying' | 'isAd' | 'handleHelp' | 'handleShare'> & { color: string }) {
  const { TextStyles } = useTheme().Theme;
  if (isAd) return <View style={styles.button} />;
  if (!isPlaying) {
    return (
      <TouchableButton aria-label="Share" style={styles.button} onPress={handleShare}>
        <Image source={ZephrinImages.ShareIcon} alt="" tintColor={color} resizeMode="contain" style={styles.icon} />
      </TouchableButton>
    );
  }
  return (
    <TouchableButton aria-label="How to play" style={styles.button} onPress={handleHelp}>
      <Text allowFontScaling={false} style={[TextStyles.weightBold, styles.help]}>
        ?
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
  middle: { flex: 1 },
  title: { fontSize: 24, textAlign: 'center', color: DefaultColors.BLACK },
  help: {
    width: 25,
    height: 25,
    lineHeight: 22,
    borderRadius: 13,
    borderWidth: 2,
    borderColor: DefaultColors.BLACK,
    fontSize: 16,
    textAlign: 'center',
    color: DefaultColors.BLACK,
  },
});
