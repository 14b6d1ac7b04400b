import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ChevronRightIcon } from '@/ui/icons/Chevrons';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** The icon or logo at the start of the row. */
  mark: ReactNode;
  label?: string;
  /** Accessible name, if the label alone isn't enough. */
  name?: string;
  /** Without it, the row isn't pressable. */
  onPress?: () => void;
}

export function LinkRow({ mark, label, name, onPress }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const content = (
    <>
      {mark}
      <Text allowFontScaling={false} numberOfLines={2} style={[TextStyles.regular, styles.label]}>
        {label}
      </Text>
      {onPress ? <ChevronRightIcon fill={Colors.BLACK} /> : null}
    </>
  );
  return (
    <>
      {onPress ? (
        <TouchableButton role="link" aria-label={name ?? label} style={styles.row} onPress={onPress}>
          {content}
        </TouchableButton>
      ) : (
        <View style={styles.row}>{content}</View>
      )}
      <Separator />
    </>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 16, paddingRight: 4 },
  label: { flex: 1, lineHeight: 18 },
});
