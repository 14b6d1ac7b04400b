import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text } from 'react-native';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { withModalBehavior } from '../withModalBehavior';
import { Layer } from './Layer';
import { ModalButton } from './ModalButton';
import { ModalCard } from './ModalCard';

/** Explains what rating and saving are for. */
function TasteItModalScreen({ navigation, route }: ScreenProps<'TasteItModal'>) {
  const { TextStyles } = useTheme().Theme;
  const onRender = route.params?.onRender;
  const [drawn, setDrawn] = useState(false);
  useEffect(() => {
    if (drawn) onRender?.();
    // oxlint-disable-next-line react/exhaustive-deps -- call `onRender` only once
  }, [drawn]);

  return (
    <Layer ground={DefaultColors.BLACK_70} contentStyle={styles.page} onLayout={() => setDrawn(true)}>
      <ModalCard style={styles.card}>
        <Image source={ZephrinImages.TasteItModalIcon} alt="" style={styles.picture} />
        <Text role="heading" style={[TextStyles.defaultWithSize(24), TextStyles.weightMedium, styles.title]}>
          Rate or Save it!
        </Text>
        <Text style={[TextStyles.h5_5, styles.text]}>
          Teach Korvanta your preferences and fine tune your taste profile.
        </Text>
        <ModalButton text="Got it!" wide onPress={() => closeSelf({ navigation, route })} />
      </ModalCard>
    </Layer>
  );
}

export const TasteItModal = withModalBehavior(TasteItModalScreen);
export default TasteItModal;

const styles = StyleSheet.create({
  page: { padding: 24 },
  card: { padding: 24, paddingBottom: 10 },
  picture: { width: 160, height: 169, resizeMode: 'contain' },
  title: { lineHeight: 28, textAlign: 'center' },
  text: { lineHeight: 20, textAlign: 'center' },
});
