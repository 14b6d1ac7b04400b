import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ChevronRightIcon } from '@/ui/icons/Chevrons';
import { Separator } from '@/ui/kit/Separator';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** At the row's start: a logo, say. */
  mark: ReactNode;
  label?: string;
  /** For screen readers, where the label says less than the eye sees. */
  name?: string;
  /** Without it the row leads nowhere. */
  onPress?: () => void;
}

/** A row that leads out of the app, or says that it can't. A line ends it. */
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
