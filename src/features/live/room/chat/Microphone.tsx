import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { usePressGuard } from '@/core/pressGuard';
import { walkthroughs } from '@/features/onboarding/walkthroughs';
import { useStores } from '@/features/stores/StoreContext';
import { WalkthroughAnchor } from '@/platform/WalkthroughAnchor';
import { useTheme } from '@/ui/theme/useTheme';
import { SpeakingButton } from './SpeakingButton';

const TIP_DELAY_MS = 1000;
const showTipSoon = () => void setTimeout(walkthroughs.checkEventMicLiveWalkthroughStatus, TIP_DELAY_MS);

export const Microphone = observer(function Microphone() {
  const { stage } = useStores().liveEventStore;
  const { TextStyles } = useTheme().Theme;
  const { isMuted } = stage;
  const toggle = usePressGuard(() => stage.toggleMute(showTipSoon));
  return (
    <View style={styles.microphone}>
      <WalkthroughAnchor id="community.event">
        <WalkthroughAnchor id="community.event.micLive">
          <SpeakingButton isMuted={isMuted} onPress={() => toggle()} />
        </WalkthroughAnchor>
      </WalkthroughAnchor>
      <View role="status">
        <Text style={[TextStyles.regular, TextStyles.bold, styles.line]}>
          {isMuted ? 'Mic is Muted' : 'Mic is Live'}
        </Text>
        <Text style={[TextStyles.small, styles.line]}>Be kind and civil.</Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  microphone: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  line: { lineHeight: 18 },
});
