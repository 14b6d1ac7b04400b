import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from './TouchableButton';
import { missingReach } from './touchArea';

interface Props {
  text: string;
  icon?: ReactNode;
  /** For a button that shows and hides content below it: whether the content is visible. */
  isOpen?: boolean;
  onPress(): void;
}

export function MoreButton({ text, icon, isOpen, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <TouchableButton
      aria-expanded={isOpen}
      hitSlop={{ top: REACH, bottom: REACH }}
      style={[styles.pill, { borderColor: Colors.BLACK_15 }]}
      onPress={() => {
        ignoreSecondTap();
        onPress();
      }}
    >
      {icon}
      <Text style={[TextStyles.regular, TextStyles.semiBold]}>{text}</Text>
    </TouchableButton>
  );
}

const HEIGHT = 40;
const REACH = missingReach(HEIGHT);

const styles = StyleSheet.create({
  pill: {
    height: HEIGHT,
    borderWidth: 1,
    borderRadius: HEIGHT / 2,
    flexDirection: 'row',
    gap: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
