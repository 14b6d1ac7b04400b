import { useRef, useState } from 'react';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { User } from '@/core/types';
import { identity, type Provider } from '@/platform/identity';
import { connectAccount, type Outcome } from './providers/connectAccount';
import { explainOutcome } from './providers/explainOutcome';

export interface ProviderButtonProps {
  disabled?: boolean;
  style?: object;
  onPress?: () => void;
  onSuccess?: (user: User) => void;
  onCancel?: () => void;
  onError?: (error?: unknown) => void;
}

/** Signs out of the provider after the server has rejected the account. */
function forget(provider: Provider) {
  void identity.signOut();
  // During a sign-in with Apple, the other buttons stay enabled, so the user may have opened another screen. Return to
  // the welcome screen.
  if (provider === Constants.APPLE) EventEmitterManager.emit(null, Constants.EVENTS.LOG_OUT);
}

/** Runs a provider's sign-in and explains errors. Ignores further presses until the sign-in has ended. */
export function useProviderSignIn(provider: Provider, { onPress, onSuccess, onCancel, onError }: ProviderButtonProps) {
  const [started, setStarted] = useState(false);
  const running = useRef(false);

  const finish = (outcome: Outcome) => {
    running.current = false;
    setStarted(false);
    if (outcome.end === 'cancelled') return onCancel?.();
    if (outcome.end === 'signedIn' || outcome.end === 'linked') return onSuccess?.(outcome.user);
    if (outcome.end === 'refused' && !outcome.linking) forget(provider);
    explainOutcome(provider, outcome);
    onError?.('error' in outcome ? outcome.error : undefined);
  };

  const press = () => {
    if (running.current) return;
    running.current = true;
    onPress?.();
    setStarted(true);
    void connectAccount(provider).then(finish);
  };

  return { started, press };
}
