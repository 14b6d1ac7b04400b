import { StyleSheet, Text, View } from 'react-native';
import { sharingEvents } from '@/analytics/events/sharing';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { Layer } from '@/ui/kit/modals/Layer';
import { ModalLink } from '@/ui/kit/modals/ModalLink';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { TriangleIsometric } from '@/ui/kit/Triangle';
import { withModalBehavior } from '@/ui/kit/withModalBehavior';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

/** Proposes to share what the user has just made. */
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
        <View style={[styles.card, { backgroundColor: Colors.WHITE }]}>
          <Text role="heading" style={[TextStyles.h1_5, TextStyles.center, styles.title]}>
            {title}
          </Text>
          <Text style={[TextStyles.h5, TextStyles.center, styles.text]}>{description}</Text>
          <TouchableButton style={[styles.button, { backgroundColor: Colors.PRIMARY_BLUE }]} onPress={share}>
            <Text style={[TextStyles.h5, TextStyles.weightBold, { color: DefaultColors.WHITE }]}>{cta}</Text>
          </TouchableButton>
          <ModalLink text="Maybe later" onPress={later} />
        </View>
      </View>
    </Layer>
  );
}

export const ShareModal = withModalBehavior(Proposal);
export default ShareModal;

const styles = StyleSheet.create({
  screen: { padding: 0, paddingTop: '20%', justifyContent: 'flex-start' },
  column: { ...Columns.form, paddingHorizontal: Constants.PAGE_SIDE, pointerEvents: 'box-none' },
  card: { padding: 32, borderRadius: 8, alignItems: 'center', gap: 16 },
  title: { lineHeight: 30 },
  text: { lineHeight: 22 },
  button: {
    height: 44,
    minWidth: 200,
    marginTop: 8,
    paddingHorizontal: 24,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
