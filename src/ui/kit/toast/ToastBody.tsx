import { cloneElement } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { ToastOptions } from '@/core/models/ToastOptions';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from '../TouchableButton';
import { TodayStyleToast } from './TodayStyleToast';

export function ToastBody({ toast, dismissToast }: { toast: ToastOptions; dismissToast: () => void }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { isToday, renderBody, bodyText, message, actionText, action, icon } = toast;

  if (isToday) return <TodayStyleToast {...{ message, actionText, action, icon, dismissToast }} />;
  if (renderBody) {
    const body = renderBody();
    return body && cloneElement(body, { dismissToast });
  }
  if (!bodyText) return null;
  return (
    <>
      <Text style={[TextStyles.h5, styles.text]}>{bodyText}</Text>
      <TouchableButton hitSlop={14} style={styles.dismiss} onPress={dismissToast}>
        <Text style={[TextStyles.regular, { color: Colors.HEX_GREY }]}>Dismiss</Text>
      </TouchableButton>
    </>
  );
}

const styles = StyleSheet.create({ text: { lineHeight: 20 }, dismiss: { marginTop: 16 } });
