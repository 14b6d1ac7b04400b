import { createContext, type ReactNode } from 'react';
import { choices } from '@/features/onboarding/choices';

/** What the user chooses in the set-up, for whoever takes it from a context. The app’s own screens read `choices`. */
export const OnboardingContext = createContext<Partial<typeof choices>>({});

export const OnboardingContextProvider = ({ children }: { children: ReactNode }) => (
  <OnboardingContext value={choices}>{children}</OnboardingContext>
);
