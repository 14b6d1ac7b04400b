import { createContext, type ReactNode } from 'react';
import { choices } from '@/features/onboarding/choices';

/**
 * For tests and tools: provides the choices that the user made during setup as a React context. The app's screens
 * import `choices` directly.
 */
export const OnboardingContext = createContext<Partial<typeof choices>>({});

export const OnboardingContextProvider = ({ children }: { children: ReactNode }) => (
  <OnboardingContext value={choices}>{children}</OnboardingContext>
);
