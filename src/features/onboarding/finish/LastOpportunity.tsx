import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { track } from '@/core/analytics';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import type { ScreenProps } from '@/nav/params';
import { LoaderAnimation } from '@/ui/art/LoaderAnimation';
import { useTheme } from '@/ui/theme/useTheme';
import { unlockedNames } from '../categories';
import { setUpFlow } from '../setUpFlow';

const DISPLAY_MS = 500;
/** Categories accepted from links. Others are ignored, because anyone can create a link. */
const KNOWN_CATEGORIES = ['Screenplay', 'Movies', 'Shows', 'Books', 'Podcasts'];

/** Ends the setup for a user who has come back by tapping the reminder notification. */
export function LastOpportunity({ route }: ScreenProps<'LastOpportunity'>) {
  const wanted = route.params?.category ?? '';
  const category = KNOWN_CATEGORIES.includes(wanted) ? wanted : 'Screenplay';
  const { Colors } = useTheme().Theme;

  useEffect(() => {
    const timer = setTimeout(() => {
      track('Loaded Last Opportunity', { category });
      setUpFlow.onboardingFlowComplete(unlockedNames(category), () => OnboardingManager.finishOnboarding());
    }, DISPLAY_MS);
    return () => clearTimeout(timer);
  }, [category]);

  return (
    <View role="status" aria-label="Loading" style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <LoaderAnimation />
    </View>
  );
}
LastOpportunity.navigationOptions = { headerShown: false };

export default LastOpportunity;

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
