import { StyleSheet, Text } from 'react-native';
import { ToggleRow } from '@/ui/kit/ToggleRow';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  title: string;
  isOn: boolean;
  onChange(isOn: boolean): void;
}

export function SwitchRow({ title, isOn, onChange }: Props) {
  const { TextStyles } = useTheme().Theme;
  return (
    <ToggleRow label={title} isOn={isOn} onChange={onChange} style={styles.row}>
      <Text allowFontScaling={false} style={[TextStyles.h5, styles.title]}>
        {title}
      </Text>
    </ToggleRow>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 60, paddingVertical: 10 },
  title: { lineHeight: 21 },
});
