import { StyleSheet, Text, View } from 'react-native';
import { push } from '@/nav/navigationRef';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

/** Asks users who watch things where they watch them. */
export function StreamingPrompt() {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={[styles.box, { backgroundColor: Colors.COLOR_MAP_BACKGROUNDS.Shows }]}>
      <Text style={[TextStyles.h5, TextStyles.semiBold]}>Pick your preferred streaming services</Text>
      <Text style={[TextStyles.regular, styles.text]}>Customize the recommendations you get in your Today feed!</Text>
      <TouchableButton
        style={[styles.pill, { backgroundColor: Colors.BLACK }]}
        onPress={() => push('StreamingServiceSelection', { origin: 'Profile' })}
      >
        <Text style={[TextStyles.regular, TextStyles.semiBold, { color: Colors.WHITE }]}>My Streaming Services</Text>
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { marginTop: 8, padding: 16, gap: 8, borderRadius: 8 },
  text: { lineHeight: 20 },
  pill: {
    alignSelf: 'flex-start',
    marginTop: 8,
    height: 44,
    borderRadius: 22,
    paddingHorizontal: 20,
    justifyContent: 'center',
  },
});
