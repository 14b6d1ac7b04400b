import { StyleSheet, Text, View } from 'react-native';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  onAccept: () => void;
  onDismiss: () => void;
}

/** Puts the question off. */
export function MaybeLater({ onPress }: { onPress: () => void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton style={styles.later} onPress={onPress}>
      <Text style={[TextStyles.h6, TextStyles.weightBold, { color: Colors.PRIMARY_BLUE }]}>Maybe later</Text>
    </TouchableButton>
  );
}

/** The two answers to the question about notifications. */
export function PermissionButtons({ onAccept, onDismiss }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.buttons}>
      <TouchableButton style={[styles.pill, { backgroundColor: Colors.PRIMARY_BLUE }]} onPress={onAccept}>
        <Text allowFontScaling={false} style={[TextStyles.h6, TextStyles.weightBold, styles.white]}>
          Turn on notifications
        </Text>
      </TouchableButton>
      <MaybeLater onPress={onDismiss} />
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
  // Its touch area takes up part of the 24 points that lie between the two.
  later: { alignSelf: 'center', marginTop: 10, minHeight: 44, justifyContent: 'center', paddingHorizontal: 20 },
});
