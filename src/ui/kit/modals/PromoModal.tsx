import { Pressable, StyleSheet, Text } from 'react-native';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { withModalBehavior } from '../withModalBehavior';
import { ModalButton } from './ModalButton';
import { ModalCard } from './ModalCard';
import { useHeldFocus } from './useHeldFocus';

/** Says that an offer has ended. */
function PromoModalScreen({ navigation, route }: ScreenProps<'PromoModal'>) {
  const { TextStyles } = useTheme().Theme;
  const view = useHeldFocus();
  const { modalText, modalButton } = route.params?.promo ?? {};
  const close = () => closeSelf({ navigation, route });
  return (
    <Pressable ref={view} tabIndex={-1} style={styles.page} onPress={close}>
      <ModalCard style={styles.card}>
        <Text role="heading" style={[TextStyles.h3, TextStyles.weightBold]}>
          Sorry :(
        </Text>
        <Text style={[TextStyles.regular, styles.text]}>{modalText}</Text>
        <ModalButton text={modalButton} onPress={close} />
      </ModalCard>
    </Pressable>
  );
}

export const PromoModal = withModalBehavior(PromoModalScreen);
export default PromoModal;

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', padding: 20, backgroundColor: DefaultColors.BLACK_80 },
  card: { padding: 32 },
  text: { lineHeight: 20, textAlign: 'center' },
});
