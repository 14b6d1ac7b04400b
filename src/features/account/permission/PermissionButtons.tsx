import { StyleSheet, Text, View } from 'react-native';
import { ModalLink } from '@/ui/kit/modals/ModalLink';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  onAccept: () => void;
  onDismiss: () => void;
}

export const MaybeLater = ({ onPress }: { onPress: () => void }) => <ModalLink text="Maybe later" onPress={onPress} />;

export function PermissionButtons({ onAccept, onDismiss }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.buttons}>
      <TouchableButton style={[styles.pill, { backgroundColor: Colors.PRIMARY_BLUE }]} onPress={onAccept}>
        <Text allowFontScaling={false} style={[TextStyles.h6, TextStyles.weightBold, styles.white]}>
          Turn on notifications
        </Text>
      </TouchableButton>
      <View style={styles.later}>
        <MaybeLater onPress={onDismiss} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { alignSelf: 'stretch', alignItems: 'center' },
  pill: {
    height: 44,
    borderRadius: 22,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 32,
  },
  white: { color: 'white' },
  later: { marginTop: 10 },
});
