import { Dimensions, StyleSheet, Text, View } from 'react-native';
import { ZephrinLottieConfig } from '@/ui/art/ZephrinLottieConfig';
import { ZephrinLottieView } from '@/ui/art/ZephrinLottieView';
import { Button } from '@/ui/kit/Button';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

const SIDE = Dimensions.get('window').width / 4;

/** Stands where the cards will be. */
export function StackLoading({ failed, onRetry }: { failed: boolean; onRetry(): void }) {
  const { TextStyles } = useTheme().Theme;
  const text = [TextStyles.h2, TextStyles.semiBold, styles.text];
  return (
    <View role="status" style={styles.page}>
      {failed ? (
        <>
          <Text style={text}>Your picks couldn’t be loaded</Text>
          <Button text="Try again" backgroundStyle={styles.button} textStyle={styles.label} onPress={onRetry} />
        </>
      ) : (
        <>
          <Text style={text}>Personalizing for you</Text>
          <ZephrinLottieView autoPlay loop source={ZephrinLottieConfig.NewLoader} style={styles.loader} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 32 },
  text: { color: DefaultColors.WHITE, textAlign: 'center' },
  loader: { width: SIDE, height: SIDE },
  button: { borderRadius: 46, paddingHorizontal: 24, backgroundColor: DefaultColors.WHITE },
  label: { color: DefaultColors.BLACK },
});
