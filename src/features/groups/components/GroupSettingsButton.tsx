import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, type ImageSourcePropType } from 'react-native';
import { Constants } from '@/core/Constants';
import { ChevronRightIcon } from '@/ui/icons/Chevrons';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  title: string;
  icon?: ImageSourcePropType;
  color?: string;
  /** Content at the end of the row, instead of the arrow. Pass `null` to show neither. */
  end?: ReactNode;
  onPress(): void;
}

export function GroupSettingsButton({ title, icon, color, end, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const ink = color ?? Colors.BLACK;
  return (
    <TouchableButton style={[styles.row, { borderColor: Colors.BLACK_15 }]} onPress={onPress}>
      {icon ? <Image source={icon} alt="" style={styles.icon} /> : null}
      <Text style={[TextStyles.h5, styles.title, { color: ink }]}>{title}</Text>
      {end === undefined ? <ChevronRightIcon fill={ink} /> : end}
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    paddingHorizontal: Constants.PAGE_SIDE,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  icon: { width: 32, height: 32, resizeMode: 'contain' },
  title: { flex: 1 },
});
