import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { usePressGuard } from '@/core/pressGuard';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  text: string;
  /** Whether the option is selected. Omit it for a chip that triggers an action. */
  isOn?: boolean;
  /** Background while selected. */
  color?: string;
  disabled?: boolean;
  icon?: ReactNode;
  onPress(): void;
}

export function Chip({ text, isOn, color, disabled, icon, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const press = usePressGuard(onPress);
  const fill = color ?? Colors.CATEGORY_COLORS.Screenplay;
  const look = disabled
    ? { backgroundColor: Colors.WHITE_80, borderColor: Colors.C7C7CC }
    : isOn
      ? { backgroundColor: fill, borderColor: fill }
      : { borderColor: Colors.C7C7CC };
  return (
    <TouchableButton
      aria-pressed={isOn}
      disabled={disabled}
      hitSlop={{ top: 4, bottom: 4 }}
      style={[styles.chip, look]}
      onPress={() => press()}
    >
      {icon}
      <Text
        allowFontScaling={false}
        style={[TextStyles.h6, disabled ? { color: Colors.C7C7CC } : isOn ? styles.on : null]}
      >
        {text}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  chip: {
    minHeight: 36,
    borderRadius: 18,
    borderWidth: 1,
    paddingHorizontal: 14,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
  },
  on: { color: 'white' },
});
