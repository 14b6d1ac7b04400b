import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useStores } from '@/features/stores/StoreContext';
import { Glyph } from '@/ui/icons/Glyph';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';

const { BLACK, E5E5EA, EVENT_GREEN, WHITE } = DefaultColors;

/** Turns the user's microphone on or off. The ring lights up while the user speaks. */
export const SpeakingButton = observer(function SpeakingButton(props: { isMuted: boolean; onPress(): void }) {
  const { isMuted, onPress } = props;
  const { people } = useStores().liveEventStore;
  const isHeard = !isMuted && people.localIsSpeaking;
  return (
    <TouchableButton aria-label="Microphone" role="switch" aria-checked={!isMuted} onPress={onPress}>
      <View style={[styles.face, { borderColor: isHeard ? EVENT_GREEN : E5E5EA }]}>
        <Glyph name={isMuted ? 'microphoneOff' : 'microphone'} size={22} color={isMuted ? BLACK : EVENT_GREEN} />
      </View>
    </TouchableButton>
  );
});

const styles = StyleSheet.create({
  face: {
    width: 44,
    height: 44,
    borderRadius: 22,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: WHITE,
  },
});
