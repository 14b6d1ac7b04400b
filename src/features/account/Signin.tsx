import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type TextInput } from 'react-native';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { codeOf, isRejection, messageOf } from '@/core/messageOf';
import { usePressGuard } from '@/core/pressGuard';
import type { Failure } from '@/core/types';
import { navigate } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { Button } from '@/ui/kit/Button';
import { FormField } from '@/ui/kit/FormField';
import { FormPage } from '@/ui/kit/FormPage';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useTheme } from '@/ui/theme/useTheme';
import { AuthManager } from './AuthManager';
import { faultIn, isValidEmail, isValidPassword } from './forms/credentials';
import { ShowPassword } from './forms/ShowPassword';
import { useNextAction } from './forms/useNextAction';
import { finishLogin } from './leadOn';
import { OVERTAKEN } from './session/signingIn';

const DELETED = 1029;
const TOO_MANY_TRIES = 1429;

const BURST_MS = 200;

/**
 * Groups presses less than 200 ms apart: calls `first` immediately and, if more presses follow, `repeated` once after
 * the last of them.
 */
function useBurst(first: () => void, repeated: () => void) {
  const [{ newest, press }] = useState(() => {
    const handlers = { first, repeated };
    let last = -Infinity;
    let timer: ReturnType<typeof setTimeout>;
    const run = () => {
      const now = performance.now(); // not the system time, which may be set back
      const isRepeat = now - last < BURST_MS;
      last = now;
      if (!isRepeat) return handlers.first();
      clearTimeout(timer);
      timer = setTimeout(() => handlers.repeated(), BURST_MS);
    };
    return { newest: handlers, press: run };
  });
  useEffect(() => void Object.assign(newest, { first, repeated }));
  return press;
}

/**
 * Returns the same message for an unknown email address and a wrong password, so as not to reveal who has an account.
 */
function explain(error?: Failure | null) {
  const code = codeOf(error);
  if (code === DELETED)
    return `Your account has been deleted. Please contact ${Constants.SUPPORT_EMAIL} for further details.`;
  // The server couldn't be reached or has failed, so the password may be right.
  if (!isRejection(error)) return 'There was a problem logging in. Please try again.';
  const invalid = 'Invalid email or password. Please try again.';
  return code === TOO_MANY_TRIES ? messageOf(error, invalid) : invalid;
}

export function Signin({ navigation, route }: ScreenProps<'Signin'>) {
  const { Colors, TextStyles, ButtonStyles } = useTheme().Theme;
  const known = route.params?.email;
  const [email, setEmail] = useState(known ?? '');
  const [password, setPassword] = useState('');
  const [showPassword, setShowPassword] = useState(false);
  const [busy, setBusy] = useState(false);
  const passwordField = useRef<TextInput>(null);

  useEffect(() => void track('Email Login Loaded', { Mechanism: 'Email' }), []);

  const valid = { email: isValidEmail(email), password: isValidPassword(password) };

  const submit = usePressGuard(() => {
    if (!valid.email || !valid.password || busy) return undefined;
    setBusy(true);
    return new Promise<void>((answered) => {
      AuthManager.login(email, password, (error, user, token) => {
        answered();
        if (!error && user && token) return finishLogin(user, 'Email', navigation);
        if (error !== OVERTAKEN) dialogs.alert('', explain(error), [{ text: 'OK' }]);
        setBusy(false);
      });
    });
  }, 200);
  const countTouch = () => track('Email Login - Next Touched', { Mechanism: 'Email' });
  const next = useBurst(() => {
    countTouch();
    submit();
  }, countTouch);

  const enabled = valid.email && valid.password;
  useNextAction('Log In', next, { enabled, busy, missing: faultIn({ email, password }) ?? undefined });

  return (
    <FormPage>
      <FormField
        autoFocus={!known}
        label="Email"
        placeholder="Email"
        value={email}
        valid={valid.email}
        onChangeText={setEmail}
        onNext={() => passwordField.current?.focus()}
        autoCapitalize="none"
        autoComplete="email"
        textContentType="username" // lets iPhones offer the saved password
        keyboardType="email-address"
        enablesReturnKeyAutomatically
      />
      <FormField
        ref={passwordField}
        autoFocus={!!known}
        label="Password"
        placeholder="Password"
        value={password}
        valid={valid.password}
        onChangeText={setPassword}
        onDone={enabled && !busy ? next : undefined}
        autoCapitalize="none"
        autoComplete="current-password"
        secureTextEntry={!showPassword}
      />
      <View style={styles.toggle}>
        <ShowPassword shown={showPassword} onChange={setShowPassword} />
      </View>
      <Button
        text="Forgot Password?"
        backgroundStyle={ButtonStyles.linkBackground}
        textStyle={[TextStyles.h6, TextStyles.weightMedium, { color: Colors.PRIMARY_BLUE }]}
        onPress={() => navigate('ResetPassword')}
      />
    </FormPage>
  );
}

Signin.navigationOptions = NavigationHeaders.shadowHeader('Log In');

export default Signin;

const styles = StyleSheet.create({ toggle: { alignItems: 'flex-end', marginBottom: 8 } });
