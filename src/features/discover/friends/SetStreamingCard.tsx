import { useEffect } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { track } from '@/core/analytics';
import { push } from '@/nav/navigationRef';
import { Gradient } from '@/platform/Gradient';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

export function SetStreamingCard({ origin }: { origin?: string }) {
  const { TextStyles } = useTheme().Theme;
  useEffect(() => track('Set Streaming Services - Card Loaded', { Location: origin }), [origin]);
  const white = { color: DefaultColors.WHITE };
  return (
    <View style={styles.card}>
      <Gradient colors={['#6E4BD8', '#2B1B66']} style={StyleSheet.absoluteFill} />
      <Image source={ZephrinImages.TodaySetStreamingSmallBackground} alt="" style={styles.picture} />
      <Text role="heading" aria-level={2} style={[TextStyles.h1_5, TextStyles.semiBold, styles.text, white]}>
        Where do you stream?
      </Text>
      <Text style={[TextStyles.defaultWithSize(16), styles.text, white]}>
        Pick your preferred streaming services to personalize your Korvanta experience!
      </Text>
      <ModalButton
        light
        text="Set up streaming services"
        onPress={() => push('StreamingServiceSelection', { origin })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 292,
    margin: 20,
    padding: 20,
    gap: 16,
    borderRadius: 16,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', resizeMode: 'cover' },
  text: { textAlign: 'center' },
});
