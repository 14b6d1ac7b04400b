import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View, type TextInput } from 'react-native';
import { setPeopleProperties, track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { messageOf, codeOf } from '@/core/messageOf';
import { getFirstName, getLastName } from '@/core/personNames';
import { usePressGuard } from '@/core/pressGuard';
import type { Failure } from '@/core/types';
import { navigate } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { FormField } from '@/ui/kit/FormField';
import { FormPage } from '@/ui/kit/FormPage';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { AuthManager } from './AuthManager';
import { faultIn, isValidEmail, isValidName, isValidPassword } from './forms/credentials';
import { NewsletterConsent } from './forms/NewsletterConsent';
import { ShowPassword } from './forms/ShowPassword';
import { useNextAction } from './forms/useNextAction';
import { beginSetUp, finishLogin } from './leadOn';
import { connectAccount } from './providers/connectAccount';
import { explainOutcome } from './providers/explainOutcome';
import { OVERTAKEN } from './session/signingIn';

const { EMAIL, GOOGLE, FACEBOOK } = Constants.REGISTRATION_MECHANISM;
const NOT_MADE = 'Problem creating user. Try again later.';

const say = (message: string) => dialogs.alert('', message, [{ text: 'OK' }], { cancelable: false });

const PROBLEM = 'There was a problem creating your account. \n Please try again.';
const CANCEL = { text: 'CANCEL', style: 'cancel' } as const;

interface Ways {
  signInWithEmail: () => void;
  logInWith: (provider: 'facebook' | 'google') => void;
}

function explainSignUpFailure(error: Failure | null | undefined, { signInWithEmail, logInWith }: Ways) {
  const offer = (title: string, message: string, text: string, onPress: () => void) =>
    dialogs.alert(title, message, [{ text, onPress }, CANCEL], { cancelable: false });

  switch (codeOf(error)) {
    case 1010:
      return offer("You've registered with Facebook", messageOf(error, PROBLEM), 'LOG IN WITH FACEBOOK', () =>
        logInWith('facebook'),
      );
    case 1032:
      return offer("You've registered with Google", messageOf(error, PROBLEM), 'LOG IN WITH GOOGLE', () =>
        logInWith('google'),
      );
    case 1011: {
      const message = 'This email is already taken. Please try a new email.';
      return offer('Oops, Account Already Exists', message, 'SIGN IN WITH EMAIL', signInWithEmail);
    }
    // This page can't sign in with Apple, so the alert only has an OK button.
    case 1033:
      return dialogs.alert("You've registered with Apple", messageOf(error, PROBLEM), [{ text: 'OK' }]);
    case 1026:
      return dialogs.alert('Name or email contains profanity');
    default:
      return dialogs.alert('', PROBLEM, [{ text: 'OK' }]);
  }
}

export function EmailSignup({ navigation }: ScreenProps<'EmailSignup'>) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [name, setName] = useState('');
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [showPassword, setShowPassword] = useState(false);
  const [inPassword, setInPassword] = useState(false);
  const [emailOptIn, setEmailOptIn] = useState(!Device.isCanadianLocale());
  const [busy, setBusy] = useState(false);
  const emailField = useRef<TextInput>(null);
  const passwordField = useRef<TextInput>(null);

  useEffect(() => {
    track('Email Signup Loaded', { location: 'Onboarding' });
  }, []);

  const valid = { name: isValidName(name), email: isValidEmail(email), password: isValidPassword(password) };
  const fault = faultIn({ name, email, password });

  const signInWithEmail = () =>
    navigation.reset({ index: 1, routes: [{ name: 'Welcome' }, { name: 'Signin', params: { email } }] });

  const logInWith = async (provider: 'facebook' | 'google') => {
    if (busy) return;
    setBusy(true);
    const outcome = await connectAccount(provider);
    const mechanism = provider === 'google' ? GOOGLE : FACEBOOK;
    if (outcome.end === 'signedIn') return finishLogin(outcome.user, mechanism, navigation);
    if (outcome.end === 'refused') say(messageOf(outcome.error, NOT_MADE));
    else if (outcome.end === 'nobody') say(NOT_MADE);
    else explainOutcome(provider, outcome);
    setBusy(false);
  };

  const submit = usePressGuard(() => {
    if (fault) say(fault);
    if (fault || busy) return undefined;
    setBusy(true);
    track('Email Signup - Next Touched', { location: 'Onboarding' });
    setPeopleProperties({ emailOptIn });
    const names = { firstName: getFirstName(name), lastName: getLastName(name) };
    const data = { ...names, email, password, userCreatedVia: 'email', emailOptIn };
    return new Promise<void>((answered) => {
      AuthManager.createUser('email', data, (_, error) => {
        answered();
        // Check the session, because a response without an error may still lack the user or the token.
        if (!error && session.signedIn) return beginSetUp(session.user, EMAIL, navigation);
        if (error !== OVERTAKEN) explainSignUpFailure(error, { signInWithEmail, logInWith });
        setBusy(false);
      });
    });
  }, 200);

  useNextAction('Sign Up', submit, { enabled: !fault, busy, missing: fault ?? undefined });

  const banner = (
    <TouchableButton
      role="link"
      style={[styles.banner, { backgroundColor: Colors.F6F6F6 }]}
      onPress={() => navigate('Signin')}
    >
      <Text style={TextStyles.regular}>
        {'Already have an account?  '}
        <Text style={[TextStyles.weightMedium, { color: Colors.PRIMARY_BLUE }]}>Log In</Text>
      </Text>
    </TouchableButton>
  );

  return (
    <FormPage banner={banner}>
      <FormField
        autoFocus
        label="Full name"
        placeholder="Full name"
        value={name}
        valid={valid.name}
        onChangeText={setName}
        onNext={() => emailField.current?.focus()}
        autoComplete="name"
        autoCapitalize="words"
        maxLength={Constants.MAX_LENGTH_NAME_FIELD}
        enablesReturnKeyAutomatically
      />
      <FormField
        ref={emailField}
        label="Email"
        placeholder="Your email"
        value={email}
        valid={valid.email}
        onChangeText={setEmail}
        onNext={() => passwordField.current?.focus()}
        autoCapitalize="none"
        autoComplete="email"
        textContentType="username" // lets iPhones save it together with the password
        keyboardType="email-address"
      />
      <FormField
        ref={passwordField}
        label="Password"
        placeholder="Create a password"
        value={password}
        valid={valid.password}
        onChangeText={setPassword}
        onDone={busy ? undefined : submit}
        onFocus={() => setInPassword(true)}
        onBlur={() => setInPassword(false)}
        autoCapitalize="none"
        autoComplete="new-password"
        secureTextEntry={!showPassword}
      />
      <View style={styles.rule}>
        {inPassword || password ? (
          <>
            <Text style={[TextStyles.regular, { color: Colors.BLACK_50 }]}>Min. 8 characters or more</Text>
            <ShowPassword shown={showPassword} onChange={setShowPassword} />
          </>
        ) : null}
      </View>
      {Device.isCanadianLocale() ? <NewsletterConsent value={emailOptIn} onChange={setEmailOptIn} /> : null}
    </FormPage>
  );
}

EmailSignup.navigationOptions = NavigationHeaders.shadowHeader('Sign Up');

export default EmailSignup;

const styles = StyleSheet.create({
  banner: { minHeight: 56, marginTop: 28, alignItems: 'center', justifyContent: 'center' },
  rule: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: 30 },
});
