import { StyleSheet, Text, View } from 'react-native';
import { push } from '@/nav/navigationRef';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { useTheme } from '@/ui/theme/useTheme';

export function StreamingPrompt() {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={[styles.box, { backgroundColor: Colors.COLOR_MAP_BACKGROUNDS.Shows }]}>
      <Text style={[TextStyles.h5, TextStyles.semiBold]}>Pick your preferred streaming services</Text>
      <Text style={[TextStyles.regular, styles.text]}>Customize the recommendations you get in your Today feed!</Text>
      <View style={styles.button}>
        <ModalButton
          dark
          text="My Streaming Services"
          onPress={() => push('StreamingServiceSelection', { origin: 'Profile' })}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { marginTop: 8, padding: 16, gap: 8, borderRadius: 8 },
  text: { lineHeight: 20 },
  button: { alignSelf: 'flex-start', marginTop: 8 },
});
