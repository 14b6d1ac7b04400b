import { observer } from 'mobx-react-lite';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { usePressGuard } from '@/core/pressGuard';
import { walkthroughs } from '@/features/onboarding/walkthroughs';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { WalkthroughAnchor } from '@/platform/WalkthroughAnchor';
import { Glyph } from '@/ui/icons/Glyph';
import { ZephrinButton } from '@/ui/kit/Button';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { SpeakingButton } from './SpeakingButton';

type Props = Pick<ScreenProps<'LiveEventDetail'>, 'route'>;

/** The microphone, or the way to one, and the way out. */
export const LiveEventActionRow = observer(function LiveEventActionRow({ route }: Props) {
  const { liveEventStore: store } = useStores();
  return (
    <View style={styles.row}>
      {store.isEventLive && store.isOnCall ? store.role === 'member' ? <AskToSpeak /> : <Microphone /> : <View />}
      <LeaveEventButton route={route} />
    </View>
  );
});

const TIP_MS = 1000;
const explainSoon = () => void setTimeout(walkthroughs.checkEventMicLiveWalkthroughStatus, TIP_MS);

const Microphone = observer(function Microphone() {
  const { liveEventStore: store } = useStores();
  const { TextStyles } = useTheme().Theme;
  const { isMuted } = store;
  const toggle = usePressGuard(() => store.toggleMute(explainSoon));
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

const AskToSpeak = observer(function AskToSpeak() {
  const { liveEventStore: store } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const ask = usePressGuard(store.askToSpeak);
  return (
    <ZephrinButton
      text="Ask to Speak"
      disabled={store.askedToSpeak}
      rightIcon={<Glyph name="microphoneOff" size={20} color={Colors['8E8E93']} />}
      rightIconStyle={styles.icon}
      backgroundStyle={[styles.ask, { backgroundColor: Colors.WHITE, borderColor: Colors.ITEM_OUTLINE }]}
      textStyle={[TextStyles.weightMedium, { color: Colors.BLACK }]}
      onPress={() => ask()}
    />
  );
});

const LeaveEventButton = observer(function LeaveEventButton({ route }: Props) {
  const { liveEventStore: store } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const { isHost } = store;
  const text = isHost ? 'End Event' : 'Leave';
  const leave = async () => {
    Keyboard.dismiss();
    const event = await store.leaveEvent(isHost);
    if (isHost && event) route.params?.onClubEventUpdate?.(event);
  };
  const ask = () =>
    dialogs.alert(
      `${text}?`,
      isHost ? 'Are you sure you want to end this event?' : 'Are you sure?',
      [
        { text: 'No', style: 'cancel' },
        { text: 'Yes', onPress: () => void leave() },
      ],
      { cancelable: false },
    );
  return (
    <TouchableButton hitSlop={6} style={[styles.leave, { borderColor: Colors.ITEM_OUTLINE }]} onPress={ask}>
      <Text style={[TextStyles.regular, TextStyles.semiBold, { color: Colors.RED }]}>{text}</Text>
    </TouchableButton>
  );
});

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  microphone: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  line: { lineHeight: 18 },
  ask: { borderWidth: 1, borderRadius: 22, paddingHorizontal: 16 },
  icon: { marginLeft: 8, marginRight: 0 },
  leave: { height: 36, paddingHorizontal: 16, borderWidth: 1, borderRadius: 18, justifyContent: 'center' },
});
