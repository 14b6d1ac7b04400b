import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { UserService } from '@/api/UserService';
import { AuthManager } from '@/app/session/AuthManager';
import { messageOf } from '@/core/messageOf';
import { usePressGuard } from '@/core/pressGuard';
import { session } from '@/core/session';
import { dialogs } from '@/platform/dialogs';
import { Button } from '@/ui/kit/Button';
import { useTheme } from '@/ui/theme/useTheme';
import { CoverFan } from '../welcome/CoverFan';
import { OnboardingManager } from './OnboardingManager';

const FIRST_CATEGORIES = ['Movies', 'Shows'];

/** The one step of a new account's set-up: it begins with films and shows. */
export function SetUp() {
  const { Layout, TextStyles, Colors } = useTheme().Theme;
  const { top, bottom } = useSafeAreaInsets();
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
    <View style={[Layout.background, styles.page, { paddingTop: top + 24, paddingBottom: bottom + 24 }]}>
      <View style={styles.middle}>
        <CoverFan />
        <Text role="heading" style={[TextStyles.h1, TextStyles.weightBold, TextStyles.center]}>
          {name ? `Welcome, ${name}!` : 'Welcome!'}
        </Text>
        <Text style={[TextStyles.h5, TextStyles.center, styles.text, { color: Colors.BLACK_65 }]}>
          Save what you want to watch, and see what your friends recommend.
        </Text>
      </View>
      <Button
        text="Next"
        disabled={busy}
        showActivityWhenDisabled
        backgroundStyle={styles.button}
        textStyle={TextStyles.weightMedium}
        onPress={finish}
      />
    </View>
  );
}

SetUp.navigationOptions = { headerShown: false };

export default SetUp;

const styles = StyleSheet.create({
  page: { paddingHorizontal: 24, alignItems: 'stretch' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { lineHeight: 24, marginTop: 12, maxWidth: 340 },
  button: { height: 50, borderRadius: 25, width: '100%', maxWidth: 400, alignSelf: 'center' },
});
