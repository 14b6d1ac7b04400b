import { DefaultColors } from '@/ui/theme/palettes';
import { SignInPill } from './SignInPill';
import { useProviderSignIn, type ProviderButtonProps } from './useProviderSignIn';

/** Signs in with Facebook. */
export function FBLoginButton({ text = 'Continue with Facebook', ...props }: ProviderButtonProps & { text?: string }) {
  const { started, press } = useProviderSignIn('facebook', props);
  return (
    <SignInPill
      text={started ? 'Connecting...' : text}
      icon="FacebookLoginIcon"
      color={DefaultColors['1877F2']}
      light
      busy={started}
      disabled={props.disabled}
      style={props.style}
      onPress={press}
    />
  );
}
