import { Image, StyleSheet, Text, View } from 'react-native';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  isPlaying: boolean;
  isComplete: boolean;
  title: string;
  handleBack(): void;
  handleShare(): void;
  handleHelp(): void;
}

/** The bar over a game: the way back, and help while it is played, else sharing. */
export function ArcadeNavigationHeader({ isPlaying, isComplete, title, ...handle }: Props) {
  const { TextStyles } = useTheme().Theme;
  const color = isComplete ? DefaultColors.WHITE : DefaultColors.BLACK;
  return (
    <View style={styles.bar}>
      <TouchableButton aria-label="Back" style={styles.button} onPress={handle.handleBack}>
        <Image source={ZephrinImages.NavigationBackIcon} alt="" tintColor={color} />
      </TouchableButton>
      <Text role="heading" style={[TextStyles.weightBold, styles.title]}>
        {isPlaying ? title : ''}
      </Text>
      {isPlaying ? (
        <TouchableButton aria-label="How to play" style={styles.button} onPress={handle.handleHelp}>
          <Text allowFontScaling={false} style={[TextStyles.weightBold, styles.help]}>
            ?
          </Text>
        </TouchableButton>
      ) : (
        <TouchableButton aria-label="Share" style={styles.button} onPress={handle.handleShare}>
          <Image source={ZephrinImages.ShareIcon} alt="" tintColor={color} resizeMode="contain" style={styles.icon} />
        </TouchableButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 8 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
  title: { flex: 1, fontSize: 24, textAlign: 'center', color: DefaultColors.BLACK },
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
