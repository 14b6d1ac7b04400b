import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { session } from '@/session/session';
import { Avatar } from '@/ui/kit/Avatar';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { ProgressRing } from '@/ui/kit/ProgressRing';
import { useTheme } from '@/ui/theme/useTheme';

const DISPLAY_MS = 1500;

export function FinishedOnboardingScreen() {
  const { Colors, TextStyles } = useTheme().Theme;

  // Don't cancel the timer on unmount, because the setup is over even if the user goes back.
  useEffect(() => {
    const finish = session.unlessEnded(() => OnboardingManager.finishOnboarding());
    setTimeout(finish, DISPLAY_MS);
  }, []);

  return (
    <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <View style={styles.above} />
      <Text role="heading" aria-live="polite" style={[TextStyles.defaultWithSize(18), TextStyles.semiBold]}>
        Setup complete!
      </Text>
      <ProgressRing label="Account set-up" percent={100} radius={52} color={Colors.CATEGORY_COLORS['TV & Movies']}>
        <Avatar user={session.user} size={85} />
      </ProgressRing>
      <View style={styles.below} />
    </View>
  );
}
FinishedOnboardingScreen.navigationOptions = {
  ...NavigationHeaders.defaultHeader(''),
  ...NavigationHeaders.initialHeader(),
};

export default FinishedOnboardingScreen;

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', gap: 24 },
  above: { flex: 1 },
  below: { flex: 2 },
});
