import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Columns } from '@/ui/theme/columns';
import { useTheme } from '@/ui/theme/useTheme';
import { Microphone } from './chat/Microphone';

/** The microphone button for the attachments tab. On the chat tab, the button is part of the chat. */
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
