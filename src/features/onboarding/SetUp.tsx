import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { UserService } from '@/api/UserService';
import { messageOf } from '@/core/messageOf';
import { usePressGuard } from '@/core/pressGuard';
import { AuthManager } from '@/features/account/AuthManager';
import { CoverFan } from '@/features/account/components/CoverFan';
import { WarmPage } from '@/features/account/components/WarmPage';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { PillButton } from '@/ui/kit/PillButton';
import { useTheme } from '@/ui/theme/useTheme';

const FIRST_CATEGORIES = ['Movies', 'Shows'];

/** The one step of a new account's set-up: it begins with films and shows. */
export function SetUp() {
  const { TextStyles, Colors } = useTheme().Theme;
  const [busy, setBusy] = useState(false);
  const name = session.user.firstName;

  const finish = usePressGuard(() => {
    setBusy(true);
    UserService.flowComplete(FIRST_CATEGORIES, (error, user) => {
      if (error || !user) {
        setBusy(false);
        return dialogs.alert('Oops', messageOf(error, 'Something went wrong. Please try again.'), [{ text: 'OK' }]);
      }
      AuthManager.setCurrentUser(user);
      OnboardingManager.finishOnboarding();
    });
  });

  return (
    <WarmPage actions={<PillButton text="Next" disabled={busy} showActivityWhenDisabled onPress={finish} />}>
      <CoverFan />
      <Text role="heading" style={[TextStyles.h1, TextStyles.weightBold, TextStyles.center]}>
        {name ? `Welcome, ${name}!` : 'Welcome!'}
      </Text>
      <Text style={[TextStyles.h5, TextStyles.center, styles.text, { color: Colors.BLACK_65 }]}>
        Save what you want to watch, and see what your friends recommend.
      </Text>
    </WarmPage>
  );
}

SetUp.navigationOptions = { headerShown: false };

export default SetUp;

const styles = StyleSheet.create({ text: { lineHeight: 24, marginTop: 12, maxWidth: 340 } });
