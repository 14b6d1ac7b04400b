import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { BarButton } from '@/ui/kit/page/BarButton';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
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

export function ArcadeNavigationHeader({ isPlaying, isAd, isComplete, title, style, ...handle }: Props) {
  const { TextStyles } = useTheme().Theme;
  const color = isComplete ? DefaultColors.WHITE : DefaultColors.BLACK;
  return (
    <View style={[styles.bar, style]}>
      {NavigationHeaders.backIcon(handle.handleBack, { tintColor: color })}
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
    return <BarButton label="Share" icon={ZephrinImages.ShareIcon} tint={color} onPress={handleShare} />;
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
  bar: { flexDirection: 'row', alignItems: 'center' },
  button: touchSquare,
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
