import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { usePressGuard } from '@/core/pressGuard';
import { useStores } from '@/features/stores/StoreContext';
import { useRetryOnReturn } from '@/nav/useReturn';
import { permissions } from '@/platform/permissions';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

const WORDS: Record<string, { text: string; canRetry?: boolean }> = {
  Disconnected: { text: 'No sound here: you are in this event on another device.', canRetry: true },
  Reconnecting: { text: 'Connection lost. Reconnecting…' },
  Failed: { text: 'No sound: the voice channel could not be reached.', canRetry: true },
  Waiting: { text: 'No sound: Korvanta isn’t allowed to use the microphone.', canRetry: true },
};

const isAllowed = async () => (await permissions.check('microphone')) === 'granted';

/** Explains why there is no sound. The user can still use the chat. */
export const ConnectionLine = observer(function ConnectionLine() {
  const { call } = useStores().liveEventStore;
  const { TextStyles } = useTheme().Theme;
  const retry = usePressGuard(call.joinVoice);
  const isWaiting = call.callState === 'Waiting';
  // If the microphone is allowed, but missing or in use by another app, a retry would only show the same alert again.
  const wasAllowed = useRef(false);
  useEffect(() => {
    if (isWaiting) void isAllowed().then((isNow) => void (wasAllowed.current = isNow));
  }, [isWaiting]);
  // The user may have allowed the microphone in the system's settings.
  const check = async () => {
    if (!wasAllowed.current && (await isAllowed())) retry();
  };
  useRetryOnReturn(isWaiting ? () => void check() : undefined);
  const words = call.isSettled && WORDS[call.callState];
  if (!words) return null;
  return (
    <View role="status" style={styles.line}>
      <Text style={[TextStyles.regular, styles.text]}>{words.text}</Text>
      {words.canRetry ? (
        <TouchableButton hitSlop={10} onPress={() => retry()}>
          <Text style={[TextStyles.regular, TextStyles.semiBold, styles.text]}>Try again</Text>
        </TouchableButton>
      ) : null}
    </View>
  );
});

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingVertical: 10,
    paddingHorizontal: 16,
    backgroundColor: DefaultColors['2C2C2E_95'],
  },
  text: { color: DefaultColors.WHITE, flexShrink: 1, lineHeight: 18 },
});
