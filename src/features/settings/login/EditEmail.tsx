import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { userPropsWithPrefix } from '@/analytics/groups/userProps';
import { Config } from '@/api/Config';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { codeOf, messageOf } from '@/core/messageOf';
import type { ScreenProps } from '@/nav/params';
import { KeepFocus } from '@/platform/KeepFocus';
import { session } from '@/session/session';
import { Glyph } from '@/ui/icons/Glyph';
import { FormField } from '@/ui/kit/FormField';
import { FormPage } from '@/ui/kit/FormPage';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { FieldMark } from './FieldMark';
import { FAILED, useSaveAction } from './useSaveAction';

/** The server's error code for an email address that belongs to another account. */
const TAKEN = 1030;

const FIELD = {
  autoFocus: true,
  selectTextOnFocus: true,
  autoCapitalize: 'none',
  autoComplete: 'email',
  keyboardType: 'email-address',
} as const;

const MESSAGES: Record<string, string> = {
  taken: 'This email address is already registered to a different account. Please use a different email address.',
  invalid: 'Please enter a valid email.',
};

function statusOf(email: string, taken?: string) {
  if (email && email === session.user.email) return 'unchanged';
  if (email && email === taken) return 'taken';
  return Config.emailValidationRegEx.test(email) ? 'valid' : 'invalid';
}

export function EditEmail(screen: ScreenProps<'EditEmail'>) {
  const { Colors } = useTheme().Theme;
  const [email, setEmail] = useState(session.user.email ?? '');
  const [taken, setTaken] = useState<string>();
  const [isFocused, setFocused] = useState(false);
  const status = statusOf(email, taken);
  const isTaken = `${email} is already taken. Please use a different email address.`;

  const save = useSaveAction('Edit email', screen, (end) => {
    if (status === 'unchanged') return end('Please enter an email different from your current one.');
    if (status === 'invalid') return end(MESSAGES.invalid);
    if (status === 'taken') return end(isTaken);
    if (!session.user.email?.trim()) track('Added Email', userPropsWithPrefix(session.user, 'User'));
    UserService.updateEmail(email, (error) => {
      if (!error) return end();
      if (codeOf(error) !== TAKEN) return end(messageOf(error, FAILED));
      setTaken(email);
      end(isTaken);
    });
  });

  const clear = (
    <KeepFocus>
      {/* Not a tab stop, because the button disappears when the text field loses focus. */}
      <TouchableButton aria-label="Clear" tabIndex={-1} hitSlop={12} style={styles.clear} onPress={() => setEmail('')}>
        <Glyph name="close" size={14} color={Colors.BLACK_65} />
      </TouchableButton>
    </KeepFocus>
  );
  return (
    <FormPage>
      <FormField
        label="EMAIL"
        placeholder="Type your new email here"
        {...FIELD}
        value={email}
        end={isFocused ? email && clear : status !== 'unchanged' && <FieldMark isRight={status === 'valid'} />}
        error={isFocused ? null : MESSAGES[status]}
        onChangeText={setEmail}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        onDone={save}
      />
    </FormPage>
  );
}

EditEmail.navigationOptions = NavigationHeaders.shadowHeader('Edit email');

export default EditEmail;

const styles = StyleSheet.create({ clear: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center' } });
