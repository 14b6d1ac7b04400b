import { useEffect, type PropsWithChildren } from 'react';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import { shell } from './shell';

interface Props {
  title: string;
  isDark: boolean;
  onConfirm(): void;
  onCancel(): void;
}

export function PickerFrame({ title, isDark, onConfirm, onCancel, children }: PropsWithChildren<Props>) {
  useEffect(() => {
    // In browsers, Back doesn't call the modal's `onRequestClose`.
    const onBack = () => {
      onCancel();
      return true;
    };
    return shell.onBack(onBack);
  }, [onCancel]);
  const button = (label: string, onPress: () => void) => (
    <Pressable accessibilityRole="button" onPress={onPress} style={styles.button}>
      <Text style={[styles.label, { color: isDark ? '#5eb0ff' : '#0062cc' }]}>{label}</Text>
    </Pressable>
  );
  return (
    <Modal transparent visible onRequestClose={onCancel} aria-label={title}>
      <View style={styles.backdrop}>
        <View style={[styles.sheet, { backgroundColor: isDark ? '#2c2c2e' : '#ffffff' }]}>
          <View style={styles.bar}>
            {button('Cancel', onCancel)}
            {button('Done', onConfirm)}
          </View>
          {children}
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, justifyContent: 'flex-end', alignItems: 'center', backgroundColor: '#00000066' },
  sheet: { width: '100%', maxWidth: 480, padding: 12, paddingBottom: 32, borderRadius: 14 },
  bar: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { minHeight: 44, minWidth: 64, padding: 10, justifyContent: 'center' },
  label: { fontFamily: 'Inter', fontSize: 17, fontWeight: '600' },
});
