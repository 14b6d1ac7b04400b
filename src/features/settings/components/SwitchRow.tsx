import { StyleSheet, Text, View } from 'react-native';
import { Toggle } from '@/ui/kit/Toggle';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  title: string;
  isOn: boolean;
  onChange(isOn: boolean): void;
}

/** A setting that is on or off and needs no explanation. */
export function SwitchRow({ title, isOn, onChange }: Props) {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.row}>
      <Text allowFontScaling={false} style={[TextStyles.h5, styles.title]}>
        {title}
      </Text>
      <Toggle aria-label={title} value={isOn} onValueChange={onChange} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  title: { flex: 1, lineHeight: 21 },
});
