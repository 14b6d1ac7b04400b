import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { ZephrinLottieConfig } from '@/ui/art/ZephrinLottieConfig';
import { ZephrinLottieView } from '@/ui/art/ZephrinLottieView';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  why: 'loading' | 'failed' | 'empty';
  onRetry(): void;
}

const TEXTS = {
  loading: 'Personalizing for you',
  failed: 'Your picks couldn’t be loaded',
  empty: 'No picks left for today. Choose other categories above.',
};

export function NoCards({ why, onRetry }: Props) {
  const { TextStyles } = useTheme().Theme;
  return (
    <View role="status" style={styles.page}>
      <Text style={[TextStyles.h2, TextStyles.semiBold, styles.text]}>{TEXTS[why]}</Text>
      {why === 'loading' ? (
        <ZephrinLottieView autoPlay loop source={ZephrinLottieConfig.NewLoader} style={styles.loader} />
      ) : null}
      {why === 'failed' ? <ModalButton light text="Try again" onPress={onRetry} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 32 },
  text: { color: DefaultColors.WHITE, textAlign: 'center' },
  loader: { width: Constants.LOADER_SIDE, height: Constants.LOADER_SIDE },
});
