import { StyleSheet, Text, View } from 'react-native';
import { Toggle } from '@/ui/kit/Toggle';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  title: string;
  description: string;
  active: boolean;
  /** Gets what the switch shall say from now on. */
  onPress(active: boolean): void;
}

/** A setting that is on or off, and what that means. */
export function ProfileSettingsToggleSection({ title, description, active, onPress }: Props) {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.section}>
      <View style={styles.header}>
        <Text allowFontScaling={false} style={[TextStyles.h5, TextStyles.weightBold, styles.title]}>
          {title}
        </Text>
        <Toggle aria-label={title} value={active} onValueChange={onPress} />
      </View>
      <Text allowFontScaling={false} style={[TextStyles.regular, styles.description]}>
        {description}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { paddingTop: 12, paddingBottom: 16, gap: 8 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  title: { flexShrink: 1 },
  description: { lineHeight: 20 },
});
