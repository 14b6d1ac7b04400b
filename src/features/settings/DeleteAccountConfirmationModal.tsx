import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { ModalLayer } from '@/ui/kit/ModalLayer';
import { PillButton } from '@/ui/kit/PillButton';
import { useAsked } from '@/ui/kit/useAsked';
import { useTheme } from '@/ui/theme/useTheme';

const readRequest = () => ({});

/**
 * Confirms that the account was deleted. This is an overlay, because the screens of signed-in users have closed by
 * then.
 */
export function DeleteAccountConfirmationModal() {
  const [request, hide] = useAsked(Constants.EVENTS.SHOW_DELETED_ACCOUNT_MODAL, readRequest);
  const { Colors, TextStyles } = useTheme().Theme;
  if (!request) return null;
  return (
    <ModalLayer animationType="slide" transparent={false} aria-label="Account Deleted" onClose={hide}>
      <ScrollView style={{ backgroundColor: Colors.WHITE }} contentContainerStyle={styles.page}>
        <View style={styles.column}>
          <Text role="heading" style={[TextStyles.h1, TextStyles.semiBold, styles.title]}>
            Account Deleted
          </Text>
          <Text style={[TextStyles.h5_5, styles.text]}>
            We’ll miss you! Your account will be fully deleted within the next 24 hours. If you have any questions,
            please contact us at <Text style={TextStyles.bold}>{Constants.SUPPORT_EMAIL}</Text>
          </Text>
          <PillButton quiet text="Ok" onPress={hide} />
        </View>
      </ScrollView>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 32, paddingVertical: 64 },
  column: { width: '100%', maxWidth: 420, alignSelf: 'center', gap: 24 },
  title: { lineHeight: 34, textAlign: 'center' },
  text: { lineHeight: 25, textAlign: 'center' },
});
