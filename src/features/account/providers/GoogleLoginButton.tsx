import { DefaultColors } from '@/ui/theme/palettes';
import { useProviderSignIn, type ProviderButtonProps } from '../useProviderSignIn';
import { SignInPill } from './SignInPill';

export function GoogleLoginButton({ text = 'Sign in with Google', ...props }: ProviderButtonProps & { text?: string }) {
  const { started, press } = useProviderSignIn('google', props);
  return (
    <SignInPill
      text={started ? 'Connecting...' : text}
      icon="GoogleLoginIcon"
      color={DefaultColors.E5E5EA}
      busy={started}
      disabled={props.disabled}
      style={props.style}
      onPress={press}
    />
  );
}
