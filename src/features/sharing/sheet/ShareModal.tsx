import { StyleSheet, Text, View } from 'react-native';
import { sharingEvents } from '@/analytics/events/sharing';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { ModalCard } from '@/ui/kit/modals/ModalCard';
import { ModalLink } from '@/ui/kit/modals/ModalLink';
import { TriangleIsometric } from '@/ui/kit/Triangle';
import { withModalBehavior } from '@/ui/kit/withModalBehavior';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

/** Suggests sharing what the user has just published. */
function Proposal({ navigation, route }: ScreenProps<'ShareModal'>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { title, description, cta = 'Share', origin, onPress } = route.params?.share ?? {};
  const close = () => closeSelf({ navigation, route });
  const report = { origin, extraProps: { cta } };

  const share = () => {
    close();
    sharingEvents.rsTouchedShare(report);
    onPress?.();
  };
  const later = () => {
    close();
    sharingEvents.rsTouchedMaybeLater(report);
  };
  return (
    <Layer ground={DefaultColors.BLACK_70} contentStyle={styles.screen} onClose={close}>
      <View style={styles.column}>
        <View style={{ marginLeft: Device.isSmallerScreen() ? '30%' : '35%' }}>
          <TriangleIsometric size={16} color={Colors.WHITE} />
        </View>
        <ModalCard style={styles.card}>
          <Text role="heading" style={[TextStyles.h1_5, TextStyles.center, styles.title]}>
            {title}
          </Text>
          <Text style={[TextStyles.h5, TextStyles.center, styles.text]}>{description}</Text>
          <ModalButton minWidth={200} text={cta} onPress={share} />
          <ModalLink text="Maybe later" onPress={later} />
        </ModalCard>
      </View>
    </Layer>
  );
}

export const ShareModal = withModalBehavior(Proposal);
export default ShareModal;

const styles = StyleSheet.create({
  screen: { padding: 0, paddingTop: '20%', justifyContent: 'flex-start' },
  column: { ...Columns.form, paddingHorizontal: Constants.PAGE_SIDE, pointerEvents: 'box-none' },
  card: { maxWidth: '100%', padding: 32 },
  title: { lineHeight: 30 },
  text: { lineHeight: 22 },
});
