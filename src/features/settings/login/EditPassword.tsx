import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { UserService } from '@/api/UserService';
import { codeOf, messageOf } from '@/core/messageOf';
import type { ScreenProps } from '@/nav/params';
import { FormField } from '@/ui/kit/FormField';
import { FormPage } from '@/ui/kit/FormPage';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { FieldMark } from './FieldMark';
import { FAILED, useSaveAction } from './useSaveAction';

/** The server's error code for a wrong current password. */
const WRONG_PASSWORD = 1031;
const MIN_LENGTH = 8;

const secret = { secureTextEntry: true, selectTextOnFocus: true, autoCapitalize: 'none' } as const;

/** Changes the password. The server then signs out all other devices. */
export function EditPassword(screen: ScreenProps<'EditPassword'>) {
  const [oldPassword, setOldPassword] = useState('');
  const [newPassword, setNewPassword] = useState('');
  const [repeated, setRepeated] = useState('');
  const newPasswordField = useRef<TextInput>(null);
  const repeatedField = useRef<TextInput>(null);
  const isSame = newPassword === repeated;

  const save = useSaveAction('Edit password', screen, (end) => {
    if (!oldPassword || !newPassword || !repeated) return end('A password is required.');
    if (!isSame) return end("The new passwords don't match.");
    if (oldPassword === newPassword) return end('The new password must be different from the old password.');
    UserService.updatePassword(oldPassword, newPassword, (error) => {
      if (!error) end();
      else end(codeOf(error) === WRONG_PASSWORD ? 'Invalid password. Please try again.' : messageOf(error, FAILED));
    });
  });

  return (
    <FormPage>
      <FormField
        {...secret}
        autoFocus
        label="CURRENT PASSWORD"
        placeholder="Type current password"
        autoComplete="current-password"
        value={oldPassword}
        onChangeText={setOldPassword}
        onNext={() => newPasswordField.current?.focus()}
      />
      <FormField
        {...secret}
        ref={newPasswordField}
        label="NEW PASSWORD"
        hint="Min. 8 characters or more"
        autoComplete="new-password"
        value={newPassword}
        end={newPassword ? <FieldMark isRight={newPassword.length >= MIN_LENGTH} /> : null}
        onChangeText={setNewPassword}
        onNext={() => repeatedField.current?.focus()}
      />
      <FormField
        {...secret}
        ref={repeatedField}
        label="RETYPE PASSWORD"
        autoComplete="new-password"
        value={repeated}
        end={repeated ? <FieldMark isRight={isSame} /> : null}
        error={repeated && !isSame ? "The password doesn't match." : null}
        onChangeText={setRepeated}
        onDone={save}
      />
    </FormPage>
  );
}

EditPassword.navigationOptions = NavigationHeaders.shadowHeader('Edit password');

export default EditPassword;
