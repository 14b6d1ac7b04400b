import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';
import { MarkdownSimple } from '../MarkdownSimple';
import { TouchableButton } from '../TouchableButton';
import { RingedCheck } from './RingedCheck';

interface Props {
  message?: string;
  actionText?: string;
  action?: () => void;
  icon?: ReactNode;
  color?: string;
  dismissToast?: () => void;
}

export function TodayStyleToast({ message, actionText, action, icon, color, dismissToast }: Props) {
  const { Colors, TextStyles, ShadowStyles } = useTheme().Theme;
  const accent = color ?? Colors.PRIME_TANGERINE;
  const onPress = () => {
    action?.();
    dismissToast?.();
  };

  return (
    <View style={[styles.row, ShadowStyles.defaultShadow, { backgroundColor: Colors.TOAST_BG }]}>
      <View style={styles.left}>
        {icon ?? <RingedCheck color={accent} size={20} />}
        <MarkdownSimple
          separator="**"
          separatorStyle="em"
          numberOfLines={2}
          styles={{ view: styles.message, text: [TextStyles.regular, styles.text], em: TextStyles.bold }}
        >
          {message}
        </MarkdownSimple>
      </View>
      <TouchableButton aria-label={actionText ?? 'Dismiss'} style={styles.right} onPress={onPress}>
        {actionText ? (
          <Text style={[TextStyles.small, TextStyles.semiBold, { color: accent }]}> {actionText}</Text>
        ) : (
          <Text style={{ color: Colors.BLACK, fontSize: 10 }}>✕</Text>
        )}
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 40, paddingVertical: 4, paddingHorizontal: 20, flexDirection: 'row', alignItems: 'center' },
  left: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  message: { flex: 1, marginLeft: 8 },
  text: { lineHeight: 20 },
  right: { minWidth: 48, height: 40, marginVertical: -4, alignItems: 'flex-end', justifyContent: 'center' },
});
