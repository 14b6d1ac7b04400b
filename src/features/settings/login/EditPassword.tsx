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
const WRONG = 1031;
const SHORTEST = 8;

const secret = { secureTextEntry: true, selectTextOnFocus: true, autoCapitalize: 'none' } as const;
const first = { autoFocus: true };

/** Changes the password. The server then signs out all other devices. */
export function EditPassword(screen: ScreenProps<'EditPassword'>) {
  const [old, setOld] = useState('');
  const [fresh, setFresh] = useState('');
  const [again, setAgain] = useState('');
  const freshField = useRef<TextInput>(null);
  const againField = useRef<TextInput>(null);
  const isSame = fresh === again;

  const save = useSaveAction('Edit password', screen, (end) => {
    if (!old || !fresh || !again) return end('A password is required.');
    if (!isSame) return end("The new passwords don't match.");
    if (old === fresh) return end('The new password must be different from the old password.');
    UserService.updatePassword(old, fresh, (error) => {
      if (!error) end();
      else end(codeOf(error) === WRONG ? 'Invalid password. Please try again.' : messageOf(error, FAILED));
    });
  });

  return (
    <FormPage>
      <FormField
        {...secret}
        {...first}
        label="CURRENT PASSWORD"
        placeholder="Type current password"
        autoComplete="current-password"
        value={old}
        onChangeText={setOld}
        onNext={() => freshField.current?.focus()}
      />
      <FormField
        {...secret}
        ref={freshField}
        label="NEW PASSWORD"
        hint="Min. 8 characters or more"
        autoComplete="new-password"
        value={fresh}
        end={fresh ? <FieldMark isRight={fresh.length >= SHORTEST} /> : null}
        onChangeText={setFresh}
        onNext={() => againField.current?.focus()}
      />
      <FormField
        {...secret}
        ref={againField}
        label="RETYPE PASSWORD"
        autoComplete="new-password"
        value={again}
        end={again ? <FieldMark isRight={isSame} /> : null}
        error={again && !isSame ? "The password doesn't match." : null}
        onChangeText={setAgain}
        onDone={save}
      />
    </FormPage>
  );
}

EditPassword.navigationOptions = NavigationHeaders.shadowHeader('Edit password');

export default EditPassword;
