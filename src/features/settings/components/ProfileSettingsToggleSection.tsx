import { StyleSheet, Text } from 'react-native';
import { Constants } from '@/core/Constants';
import { ToggleRow } from '@/ui/kit/ToggleRow';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  title: string;
  description: string;
  active: boolean;
  onPress(active: boolean): void;
}

export function ProfileSettingsToggleSection({ title, description, active, onPress }: Props) {
  const { TextStyles } = useTheme().Theme;
  return (
    <ToggleRow
      label={title}
      isOn={active}
      onChange={onPress}
      style={styles.section}
      below={
        <Text allowFontScaling={false} style={[TextStyles.regular, styles.description]}>
          {description}
        </Text>
      }
    >
      <Text allowFontScaling={false} style={[TextStyles.h5, TextStyles.weightBold]}>
        {title}
      </Text>
    </ToggleRow>
  );
}

const styles = StyleSheet.create({
  section: { paddingTop: 12, paddingBottom: 16, gap: 8 },
  description: { maxWidth: Constants.FORM_WIDTH, lineHeight: 20 },
});
