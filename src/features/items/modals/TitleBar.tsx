import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  title: string;
  left?: ReactNode;
  right?: ReactNode;
  hasLine?: boolean;
  /** Adds a top margin, for a bar at the top of its tray. */
  isTop?: boolean;
}

/** A tray's title with an action on either side. */
export function TitleBar({ title, left, right, hasLine = false, isTop = false }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View
      style={[
        styles.bar,
        isTop && styles.top,
        hasLine && { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: Colors.BLACK_15 },
      ]}
    >
      <View style={styles.side}>{left}</View>
      <Text role="heading" numberOfLines={2} style={[TextStyles.h5, TextStyles.semiBold, styles.title]}>
        {title}
      </Text>
      <View style={[styles.side, styles.right]}>{right}</View>
    </View>
  );
}

interface ActionProps {
  text: string;
  color: string;
  disabled?: boolean;
  onPress(): void;
}

export function TitleAction({ text, color, disabled, onPress }: ActionProps) {
  const { TextStyles } = useTheme().Theme;
  return (
    <TouchableButton disabled={disabled} style={styles.action} onPress={onPress}>
      <Text numberOfLines={1} style={[TextStyles.h5, { color, opacity: disabled ? 0.4 : 1 }]}>
        {text}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  bar: { minHeight: 35, flexDirection: 'row', alignItems: 'center' },
  top: { marginTop: 12 },
  side: { width: 92 },
  right: { alignItems: 'flex-end' },
  title: { flex: 1, textAlign: 'center' },
  // The touch area is 44 points high and extends beyond the bar.
  action: { height: 44, marginVertical: -5, paddingHorizontal: 16, justifyContent: 'center' },
});
