import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { isError } from '@/core/messageOf';
import { useNewestOnly } from '@/core/newestOnly';
import type { Failure } from '@/core/types';
import { AuthManager } from '@/features/account/AuthManager';
import { closeSelf } from '@/nav/closeSelf';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { isSessionError } from '@/records/showChangeError';
import { checks } from '@/session/checks';
import { session } from '@/session/session';
import { FormField } from '@/ui/kit/FormField';
import { FormPage } from '@/ui/kit/FormPage';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useTheme } from '@/ui/theme/useTheme';
import { EditButton } from '../components/EditButton';
import { FieldMark } from './FieldMark';

const REJECTED =
  'There was a problem updating your information. Make sure there are no profane words in your user handle and try again.';

const NOT_SENT = 'There was a problem updating your information. Please try again.';

const RETRY_DELAY_MS = 1500;

const FIELD = {
  autoFocus: true,
  autoCapitalize: 'none',
  autoComplete: 'off',
  enablesReturnKeyAutomatically: true,
} as const;

const ownHandle = () => session.user.handle?.replace(/^@/, '') ?? '';

function problemWith(handle: string) {
  if (!handle) return 'No username entered';
  if (handle.length < 2) return 'Username must be at least 2 characters long and can not contain symbols or spaces.';
  if (/korvanta/i.test(handle)) return 'Username cannot contain the word Korvanta.';
  return checks.isValidHandleFormat(handle) ? null : 'Only letters, numbers, and underscore is allowed.';
}

/** Returns whether the username is available, or undefined until the server has responded. */
function useAvailability(handle: string, isAsked: boolean) {
  const [answer, setAnswer] = useState<{ handle: string; isFree: boolean }>();
  const [retries, setRetries] = useState(0);
  const newest = useNewestOnly();
  useEffect(() => {
    if (!isAsked) return newest.drop();
    let timer: ReturnType<typeof setTimeout>;
    const take = newest<[object | false, (Failure | null)?]>((available, error) => {
      // If the request failed, the username may still be available, so check again.
      if (isError(error)) timer = setTimeout(() => setRetries(retries + 1), RETRY_DELAY_MS);
      else setAnswer({ handle, isFree: !!available });
    });
    UserService.isHandleAvailable(handle, take);
    return () => clearTimeout(timer);
  }, [handle, isAsked, newest, retries]);
  return answer?.handle === handle ? answer.isFree : undefined;
}

export function EditUsername({ navigation, route }: ScreenProps<'EditUsername'>) {
  const { TextStyles } = useTheme().Theme;
  const own = ownHandle();
  const [handle, setHandle] = useState(own);
  const [isSaving, setSaving] = useState(false);
  useEffect(() => track('Edit Username Loaded', { location: 'EditProfile' }), []);

  const problem = problemWith(handle);
  const isNew = handle !== own;
  const isFree = useAvailability(handle, isNew && !problem);
  const canSave = isNew && !problem && isFree === true && !isSaving;

  const save = () => {
    setSaving(true);
    UserService.updateUser({ handle, handleLocked: true }, (error, user) => {
      const leave = () => closeSelf({ navigation, route });
      const finish = () => {
        route.params?.onComplete?.(null, user ?? session.user);
        leave();
      };
      if (!error) return finish();
      if (isSessionError(error)) return setSaving(false);
      // Despite the error, the username may have been changed, here or on another device. It can be changed only once,
      // so the page closes in that case.
      AuthManager.refreshCurrentUser(() => {
        setSaving(false);
        if (ownHandle() === handle) return finish();
        dialogs.alert('', isError(error) ? NOT_SENT : REJECTED, [
          { text: 'OK', onPress: () => void (session.user.handleLocked && leave()) },
        ]);
      });
    });
  };
  const confirm = () => {
    if (canSave) overlays.open('editUsername', { handleIsValid: true, confirmAction: save });
  };

  const isTaken = isNew && isFree === false;
  const isChecking = isNew && !problem && isFree === undefined;
  return (
    <FormPage>
      <Text style={[TextStyles.h5, styles.once]}>
        Your username can only be changed <Text style={TextStyles.bold}>once</Text>
      </Text>
      <FormField
        label="Username"
        {...FIELD}
        maxLength={Constants.MAX_LENGTH_USERNAME_FIELD}
        value={`@${handle}`}
        end={isChecking ? null : <FieldMark isRight={!problem && !isTaken} />}
        error={problem ?? (isTaken ? 'This username is not available.' : null)}
        hint={isChecking ? 'Checking whether it is available…' : 'This username is available. Touch to edit.'}
        // Phone keyboards add a space after a suggested word.
        onChangeText={(text) => setHandle(text.replace('@', '').trim())}
        onDone={confirm}
      />
      <View style={styles.buttons}>
        <EditButton text="Save Name" disabled={!canSave} isBusy={isSaving} onPress={confirm} />
        <EditButton textOnly text="Cancel" onPress={() => closeSelf({ navigation, route })} />
      </View>
    </FormPage>
  );
}

EditUsername.navigationOptions = NavigationHeaders.shadowHeader('Edit Username');

export default EditUsername;

const styles = StyleSheet.create({
  once: { lineHeight: 23, marginTop: 24, textAlign: 'center' },
  buttons: { gap: 20, marginTop: 32 },
});
