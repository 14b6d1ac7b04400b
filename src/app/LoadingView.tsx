import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { OnboardingManager } from '@/features/onboarding/OnboardingManager';
import { ZephrinLottieConfig } from '@/ui/art/ZephrinLottieConfig';
import { ZephrinLottieView } from '@/ui/art/ZephrinLottieView';
import { Button } from '@/ui/kit/Button';
import { useTheme } from '@/ui/theme/useTheme';
import { loadUserData } from './start/followSession';

/** After this time the user may want to try again. */
const PATIENCE_MS = 10_000;
const LATE = 'This takes longer than usual';

/** The moving picture while the app gets ready, under a line of text or the room for one. */
export function LoadingView({ text = ' ', onRetry }: { text?: string; onRetry?: () => void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [late, setLate] = useState(false);

  useEffect(() => {
    if (!onRetry || late) return;
    const timer = setTimeout(() => setLate(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [late, onRetry]);

  return (
    <View role="status" aria-label="Loading" style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <Text style={[TextStyles.semiBold, styles.text, { color: Colors.BLACK }]}>{late ? LATE : text}</Text>
      <ZephrinLottieView
        autoPlay
        loop
        source={ZephrinLottieConfig.OnboardingLoader}
        imageAssetsFolder={ZephrinLottieConfig.OnboardingLoaderAssets}
        style={styles.animation}
      />
      <View style={styles.retry}>
        {late && onRetry ? (
          <Button
            text="Try again"
            backgroundStyle={styles.button}
            onPress={() => {
              setLate(false);
              onRetry();
            }}
          />
        ) : null}
      </View>
    </View>
  );
}

/** Shows until the user's items are there. Only the first time there is something to personalize. */
export const PersonalizingView = () => (
  <LoadingView text={OnboardingManager.getAppLoadedStatus() ? ' ' : 'Personalizing for you'} onRetry={loadUserData} />
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 24, lineHeight: 28, marginBottom: 40, textAlign: 'center' },
  animation: { width: Constants.LOADER_SIDE, height: Constants.LOADER_SIDE },
  retry: { height: 44, marginTop: 32 },
  button: { borderRadius: 46, paddingHorizontal: 24 },
});
