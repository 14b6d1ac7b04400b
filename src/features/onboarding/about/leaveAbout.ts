import { KVLogger } from '@/core/KVLogger';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import type { ScreenProps } from '@/nav/params';
import { checks } from '@/session/checks';
import { ownership } from '@/session/ownership';
import { processState } from '@/session/processState';
import { setUpFlow } from '../setUpFlow';

/** Opens the next step of the setup, with no way back. */
export function leaveAbout(navigation: ScreenProps<'DemographicInfo'>['navigation'], onFailure: () => void) {
  const goTo = (name: string, params = {}) => navigation.reset({ index: 0, routes: [{ name, params }] });
  // Users who started the setup on their TV have already unlocked a category.
  if (ownership.getUnlockedCategories().length) return goTo('FollowInterstitial', { origin: 'Onboarding' });
  if (!checks.isFromArcadeCampaign())
    return goTo(processState.useTVOnboardingFlow ? 'GenreSelection' : 'CategorySelection');

  // Users who installed the app from an ad for its games (the "arcade") skip the rest of the setup.
  setUpFlow.onboardingFlowComplete([], (error, user) => {
    if (error || !user) {
      onFailure();
      const retry = () => leaveAbout(navigation, onFailure);
      return KVLogger.errorAlert('Oops!', 'There was an error. Please try again later.', retry);
    }
    OnboardingManager.finishOnboarding();
  });
}
