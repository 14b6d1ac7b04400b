import { SignInPill } from './SignInPill';
import { useProviderSignIn, type ProviderButtonProps } from './useProviderSignIn';

/** Signs in with Apple. Leave it out where `identity.isSupported` says no. */
export function AppleSigninButton(props: ProviderButtonProps) {
  const { started, press } = useProviderSignIn('apple', props);
  return (
    <SignInPill
      text={started ? 'Connecting...' : 'Sign in with Apple'}
      icon="AppleLogo"
      color="black"
      light
      busy={started}
      disabled={props.disabled}
      style={props.style}
      onPress={press}
    />
  );
}
