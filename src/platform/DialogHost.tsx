import { useEffect } from 'react';
import { Modal, Pressable, StyleSheet, Text, useColorScheme, View } from 'react-native';
import { answerDialog, useTopDialog, type DialogButton, type DialogRequest } from './dialogRequests';
import { shell } from './shell';

const LIGHT = { box: '#ffffff', text: '#1c1c1e', soft: '#5c5c61', line: '#d1d1d6', link: '#0062cc', danger: '#c9241a' };
const DARK = { box: '#2c2c2e', text: '#ffffff', soft: '#b8b8be', line: '#48484a', link: '#5eb0ff', danger: '#ff7a70' };

/** Two buttons share a line if neither label has more characters than this. */
const MAX_HALF_LENGTH = 14;

const close = (request: DialogRequest) => request.closable && answerDialog(request, request.closable);

/**
 * Renders the alerts and option sheets of `dialogs` where the system has none that the app can use. Browsers need it
 * for both, and Android only for option sheets. Mounted once, at the root of the app. Without `dark`, it follows the
 * system's color scheme.
 */
export function DialogHost({ dark }: { dark?: boolean }) {
  const systemDark = useColorScheme() === 'dark';
  const request = useTopDialog();
  useEffect(() => {
    // Back closes the dialog, or does nothing if it must be answered. The screen below stays open.
    const onBack = () => {
      close(request!);
      return true;
    };
    return request && shell.onBack(onBack);
  }, [request]);
  if (!request) return null;

  const { kind, title, message, buttons } = request;
  const colors = (dark ?? systemDark) ? DARK : LIGHT;
  const sideBySide =
    kind === 'alert' && buttons.length === 2 && buttons.every(({ text = '' }) => text.length <= MAX_HALF_LENGTH);
  const name = title || message || 'Options';

  const button = (item: DialogButton, index: number) => (
    <Pressable
      key={index}
      accessibilityRole="button"
      onPress={() => answerDialog(request, item.onPress)}
      style={({ pressed }) => [
        styles.button,
        sideBySide && styles.half,
        sideBySide && index > 0 ? { borderLeftWidth: 1, borderColor: colors.line } : null,
        { borderTopWidth: 1, borderColor: colors.line, opacity: pressed ? 0.5 : 1 },
      ]}
    >
      <Text
        style={[
          styles.label,
          { color: item.style === 'destructive' ? colors.danger : colors.link },
          item.style === 'cancel' && styles.strong,
        ]}
      >
        {item.text}
      </Text>
    </Pressable>
  );

  return (
    <Modal key={request.key} transparent visible onRequestClose={() => close(request)} aria-label={name}>
      <View style={[styles.backdrop, kind === 'sheet' && styles.low]}>
        {kind === 'sheet' && <View style={StyleSheet.absoluteFill} onTouchEnd={() => close(request)} />}
        <View
          role={kind === 'alert' ? 'alertdialog' : 'group'}
          aria-label={name}
          style={[styles.box, kind === 'sheet' && styles.wide, { backgroundColor: colors.box }]}
        >
          {title || message ? (
            <View style={styles.words}>
              {title ? <Text style={[styles.title, { color: colors.text }]}>{title}</Text> : null}
              {message ? <Text style={[styles.message, { color: colors.soft }]}>{message}</Text> : null}
            </View>
          ) : null}
          <View style={sideBySide && styles.row}>{buttons.map(button)}</View>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 16, backgroundColor: '#00000066' },
  low: { justifyContent: 'flex-end' },
  box: { width: 290, maxWidth: '100%', maxHeight: '100%', borderRadius: 14, overflow: 'hidden' },
  wide: { width: 420 },
  words: { padding: 18, gap: 6 },
  title: { fontFamily: 'Inter', fontSize: 17, fontWeight: '600', textAlign: 'center' },
  message: { fontFamily: 'Inter', fontSize: 14, lineHeight: 19, textAlign: 'center' },
  row: { flexDirection: 'row' },
  button: { minHeight: 46, paddingHorizontal: 12, paddingVertical: 12, alignItems: 'center', justifyContent: 'center' },
  half: { flex: 1 },
  label: { fontFamily: 'Inter', fontSize: 17, textAlign: 'center' },
  strong: { fontWeight: '600' },
});
