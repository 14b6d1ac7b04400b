import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { Microphone } from './chat/Microphone';

/** Keeps the microphone button visible on the attachments tab, where the chat with its controls is hidden. */
export function MicrophoneBar() {
  const { Colors } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingBottom: 12 + bottom, backgroundColor: Colors.WHITE }]}>
      <Microphone />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...Columns.reading, paddingTop: 12, paddingHorizontal: 16, borderTopLeftRadius: 20, borderTopRightRadius: 20 },
});
