import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { OnboardingManager } from '@/features/account/OnboardingManager';
import { startPicture } from '@/platform/startPicture';
import { LoaderAnimation } from '@/ui/art/LoaderAnimation';
import { ModalButton } from '@/ui/kit/modals/ModalButton';
import { useTheme } from '@/ui/theme/useTheme';
import { loadUserData } from './start/followSession';

/** How long the splash screen may cover the app while it starts. */
const START_COVER_MS = 10_000;
/** How long the splash screen may cover the app while the user's data loads. */
const LOAD_COVER_MS = 5000;
/** The loading animation appears only after this time, because fetching it would delay the first card. */
const ANIMATION_DELAY_MS = 1000;
const RETRY_DELAY_MS = 10_000;
const LATE_TEXT = 'This is taking longer than usual';

export function LoadingView({ started }: { started: boolean }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [covered, setCovered] = useState(startPicture.isShown);
  const [moves, setMoves] = useState(false);
  const [late, setLate] = useState(false);

  useEffect(() => {
    if (!covered) return startPicture.leave();
    const timer = setTimeout(() => setCovered(false), started ? LOAD_COVER_MS : START_COVER_MS);
    return () => clearTimeout(timer);
  }, [covered, started]);

  useEffect(() => {
    if (covered) return;
    const timer = setTimeout(() => setMoves(true), ANIMATION_DELAY_MS);
    return () => clearTimeout(timer);
  }, [covered]);

  useEffect(() => {
    if (!started || late) return;
    const timer = setTimeout(() => setLate(true), RETRY_DELAY_MS);
    return () => clearTimeout(timer);
  }, [late, started]);

  if (covered) return null;
  // Show no text after the first time, because later loads don't personalize anything.
  const text = started && !OnboardingManager.getAppLoadedStatus() ? 'Personalizing for you' : ' ';
  return (
    <View role="status" aria-label="Loading" style={[styles.page, { backgroundColor: Colors.WHITE }]}>
      <Text style={[TextStyles.semiBold, styles.text, { color: Colors.BLACK }]}>{late ? LATE_TEXT : text}</Text>
      <View style={styles.loader}>{moves ? <LoaderAnimation /> : null}</View>
      <View style={styles.retry}>
        {late ? (
          <ModalButton
            text="Try again"
            onPress={() => {
              setLate(false);
              loadUserData();
            }}
          />
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 24, lineHeight: 28, marginBottom: 40, textAlign: 'center' },
  loader: { width: Constants.LOADER_SIDE, height: Constants.LOADER_SIDE },
  retry: { height: 44, marginTop: 32 },
});
