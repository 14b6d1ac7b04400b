import { observer } from 'mobx-react-lite';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { usePressGuard } from '@/core/pressGuard';
import { useStores } from '@/features/stores/StoreContext';
import type { ScreenProps } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { Glyph } from '@/ui/icons/Glyph';
import { ZephrinButton } from '@/ui/kit/Button';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { Microphone } from './Microphone';

type Props = Pick<ScreenProps<'LiveEventDetail'>, 'route'>;

export const LiveEventActionRow = observer(function LiveEventActionRow({ route }: Props) {
  const { current, call } = useStores().liveEventStore;
  return (
    <View style={styles.row}>
      {call.isOnStage ? <Microphone /> : current.isEventLive && call.isOnCall ? <AskToSpeak /> : <View />}
      <LeaveEventButton route={route} />
    </View>
  );
});

const AskToSpeak = observer(function AskToSpeak() {
  const { stage } = useStores().liveEventStore;
  const { Colors, TextStyles } = useTheme().Theme;
  const ask = usePressGuard(stage.askToSpeak);
  return (
    <ZephrinButton
      text="Ask to Speak"
      disabled={stage.askedToSpeak}
      rightIcon={<Glyph name="microphoneOff" size={20} color={Colors['8E8E93']} />}
      rightIconStyle={styles.icon}
      backgroundStyle={[styles.ask, { backgroundColor: Colors.WHITE, borderColor: Colors.ITEM_OUTLINE }]}
      textStyle={[TextStyles.weightMedium, { color: Colors.BLACK }]}
      onPress={() => ask()}
    />
  );
});

const LeaveEventButton = observer(function LeaveEventButton({ route }: Props) {
  const { current, call } = useStores().liveEventStore;
  const { Colors, TextStyles } = useTheme().Theme;
  const { isHost } = current;
  const text = isHost ? 'End Event' : 'Leave';
  const leave = async () => {
    Keyboard.dismiss();
    const event = await call.leaveEvent(isHost);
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
  ask: { borderWidth: 1, borderRadius: 22, paddingHorizontal: 16 },
  icon: { marginLeft: 8, marginRight: 0 },
  leave: { height: 36, paddingHorizontal: 16, borderWidth: 1, borderRadius: 18, justifyContent: 'center' },
});
