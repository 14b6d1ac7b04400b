import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, Text } from 'react-native';
import { Constants } from '@/core/Constants';
import { usePressGuard } from '@/core/pressGuard';
import { useStores } from '@/features/stores/StoreContext';
import { createScreenCheck } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { screens } from '@/nav/screens';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

const HALF_PULSE_MS = 2000;
const LOUDSPEAKER_DELAY_MS = 3000;

/**
 * Replaces the system's status bar during a call, except on the event's own page. Says whether the microphone is on,
 * and opens the event's page when tapped.
 */
export const LiveEventStatus = observer(function LiveEventStatus() {
  const { current, call, stage } = useStores().liveEventStore;
  const isShown = call.isOnCall && call.showLiveEventStatus;
  useEffect(() => overlays.setStatusBarHidden(isShown), [isShown]);
  // Not on iPhones: there, closing the app ends it, and the system may close the window of an app in the background.
  useEffect(() => (Platform.OS === 'android' ? call.followWindow() : undefined), [call]);
  useEffect(() => {
    if (!call.isOnCall) return undefined;
    // iPhones switch to the earpiece whenever the call connects, also after an interruption.
    const timer = setTimeout(() => stage.hasSilencedRoom || stage.setOutputToSpeaker(), LOUDSPEAKER_DELAY_MS);
    return () => clearTimeout(timer);
  }, [call.isOnCall, stage]);
  const open = usePressGuard(() => {
    const { clubEvent, club } = current;
    if (clubEvent) screens.gotoClubEventDetail({ clubEvent, club: club ?? undefined }, createScreenCheck());
  }, 2000);
  return isShown ? <Line isMuted={stage.isMuted} onPress={() => open()} /> : null;
});

function Line({ isMuted, onPress }: { isMuted: boolean; onPress(): void }) {
  const { TextStyles } = useTheme().Theme;
  const [opacity] = useState(() => new Animated.Value(1));
  useEffect(() => {
    const to = (toValue: number) =>
      Animated.timing(opacity, {
        toValue,
        duration: HALF_PULSE_MS,
        // In browsers, lists don't render more rows during interactions, and this animation never ends.
        isInteraction: false,
        useNativeDriver: Platform.OS !== 'web',
      });
    const pulse = Animated.loop(Animated.sequence([to(0.6), to(1)]));
    pulse.start();
    return () => pulse.stop();
  }, [opacity]);
  const text = [TextStyles.small, TextStyles.semiBold, styles.text];
  const state = isMuted ? 'Mic Off' : 'Mic On';
  return (
    <Animated.View style={[styles.place, { opacity }]}>
      <TouchableButton aria-label={`Back to the live event, ${state}`} style={styles.line} onPress={onPress}>
        <Text allowFontScaling={false} style={text}>
          Event &gt;
        </Text>
        <Text allowFontScaling={false} style={text}>
          {state}
        </Text>
      </TouchableButton>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: DefaultColors['4A4A4A'] },
  line: {
    height: Constants.STATUS_BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    paddingHorizontal: 30,
    paddingBottom: 2,
  },
  text: { color: DefaultColors.WHITE, lineHeight: 16 },
});
