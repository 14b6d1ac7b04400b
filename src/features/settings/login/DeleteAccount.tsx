import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { messageOf } from '@/core/messageOf';
import { AuthManager } from '@/features/account/AuthManager';
import { closeSelf } from '@/nav/closeSelf';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { FormField } from '@/ui/kit/FormField';
import { FormPage } from '@/ui/kit/FormPage';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useTheme } from '@/ui/theme/useTheme';
import { EditButton } from '../components/EditButton';

const WORD = 'Delete';

export function DeleteAccount({ navigation, route }: ScreenProps<'DeleteAccount'>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [typed, setTyped] = useState('');
  const [isDeleting, setDeleting] = useState(false);
  // Phone keyboards add a space after a suggested word.
  const canDelete = typed.trim() === WORD && !isDeleting;

  const remove = () => {
    if (!canDelete) return;
    setDeleting(true);
    AuthManager.deleteAccount((error) => {
      if (!error) return overlays.open('accountDeleted');
      setDeleting(false);
      if (!session.signedIn) return;
      dialogs.alert('Oops!', messageOf(error, 'Your account could not be deleted. Please try again later.'));
    });
  };

  return (
    <FormPage>
      <View style={styles.page}>
        <Text style={[TextStyles.h5_5, styles.text]}>
          Are you sure? All of your data will be permanently deleted and your username will not be usable in the future.
          {'\n\n'}To delete your account, type &quot;{WORD}&quot; into the field below.
        </Text>
        <FormField
          label={`Type "${WORD}"`}
          placeholder={WORD}
          autoComplete="off"
          value={typed}
          editable={!isDeleting}
          onChangeText={setTyped}
          onDone={remove}
        />
        <View style={styles.buttons}>
          <EditButton
            text="Delete my account"
            style={{ backgroundColor: Colors.RED }}
            disabled={!canDelete}
            isBusy={isDeleting}
            onPress={remove}
          />
          <EditButton textOnly text="Cancel" onPress={() => closeSelf({ navigation, route })} />
        </View>
      </View>
    </FormPage>
  );
}

DeleteAccount.navigationOptions = NavigationHeaders.shadowHeader('Delete account');

export default DeleteAccount;

const styles = StyleSheet.create({
  page: { paddingTop: 24 },
  text: { lineHeight: 25, textAlign: 'center' },
  buttons: { gap: 20, marginTop: 32 },
});
