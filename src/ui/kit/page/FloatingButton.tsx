import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PlusIcon } from '@/ui/icons/PlusIcon';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from '../TouchableButton';

interface Props {
  text: string;
  /** Replaces the plus icon. */
  icon?: ReactNode;
  color?: string;
  onPress(): void;
}

/** Floats over a list. Render it before the list, so that it comes first in tab order. */
export function FloatingButton({ text, icon, color, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { bottom } = useSafeAreaInsets();
  return (
    <TouchableButton
      style={[styles.pill, { bottom: bottom + 20, backgroundColor: color ?? Colors.BLACK }]}
      onPress={onPress}
    >
      {icon || <PlusIcon size={18} fill={Colors.WHITE} />}
      <Text style={[TextStyles.h5, TextStyles.semiBold, { color: color ? DefaultColors.WHITE : Colors.WHITE }]}>
        {text}
      </Text>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    zIndex: 1,
    alignSelf: 'center',
    minWidth: 160,
    height: 44,
    paddingHorizontal: 20,
    borderRadius: 22,
    flexDirection: 'row',
    gap: 6,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
