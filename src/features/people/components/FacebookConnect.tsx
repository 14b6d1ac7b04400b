import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useProviderSignIn } from '@/features/account/useProviderSignIn';
import { Glyph } from '@/ui/icons/Glyph';
import { PillButton } from '@/ui/kit/PillButton';
import { Columns } from '@/ui/theme/columns';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

export function FacebookConnect({ onConnected }: { onConnected?: () => void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { started, press } = useProviderSignIn('facebook', { onSuccess: onConnected });
  return (
    <ScrollView style={{ backgroundColor: Colors.WHITE }} contentContainerStyle={styles.page}>
      <Glyph name="facebook" size={72} color={DefaultColors.FB_MESSENGER_BLUE} />
      <Text role="heading" aria-level={2} style={[TextStyles.h3, TextStyles.bold, styles.text]}>
        Connect to find friends!
      </Text>
      <Text style={[TextStyles.h5, styles.text, { color: Colors.BLACK_65 }]}>
        Find friends who are already on Korvanta and get alerts when more join. You can disconnect at any time.
      </Text>
      <View style={styles.button}>
        <PillButton text="Connect Facebook" disabled={started} showActivityWhenDisabled onPress={press} />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: {
    ...Columns.form,
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    gap: 20,
  },
  text: { textAlign: 'center' },
  button: { alignSelf: 'stretch' },
});
