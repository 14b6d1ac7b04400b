import { StyleSheet, Text } from 'react-native';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { useTheme } from '@/ui/theme/useTheme';
import { withModalBehavior } from '../withModalBehavior';
import { Layer } from './Layer';
import { ModalButton } from './ModalButton';
import { ModalCard } from './ModalCard';

function PromoModalScreen({ navigation, route }: ScreenProps<'PromoModal'>) {
  const { TextStyles } = useTheme().Theme;
  const { modalText, modalButton } = route.params?.promo ?? {};
  const close = () => closeSelf({ navigation, route });
  return (
    <Layer onClose={close}>
      <ModalCard style={styles.card}>
        <Text role="heading" style={[TextStyles.h3, TextStyles.weightBold]}>
          Sorry :(
        </Text>
        <Text style={[TextStyles.regular, styles.text]}>{modalText}</Text>
        <ModalButton text={modalButton} onPress={close} />
      </ModalCard>
    </Layer>
  );
}

export const PromoModal = withModalBehavior(PromoModalScreen);
export default PromoModal;

const styles = StyleSheet.create({
  card: { padding: 32 },
  text: { lineHeight: 20, textAlign: 'center' },
});
