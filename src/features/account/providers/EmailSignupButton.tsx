import { DefaultColors } from '@/ui/theme/palettes';
import { SignInPill } from './SignInPill';
import type { ProviderButtonProps } from './useProviderSignIn';

/** Leads to the sign-up with an e-mail address. */
export const EmailSignupButton = (props: Pick<ProviderButtonProps, 'disabled' | 'style' | 'onPress'>) => (
  <SignInPill text="Continue with Email" icon="EmailLoginIcon" color={DefaultColors.E5E5EA} {...props} />
);
