import { createContext, type ReactNode } from 'react';
import { choices } from '@/features/onboarding/choices';

/** Provides the choices that the user made during setup as a context. The app's screens use `choices`. */
export const OnboardingContext = createContext<Partial<typeof choices>>({});

export const OnboardingContextProvider = ({ children }: { children: ReactNode }) => (
  <OnboardingContext value={choices}>{children}</OnboardingContext>
);
