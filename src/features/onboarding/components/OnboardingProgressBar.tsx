import { StyleSheet, Text, View } from 'react-native';
import { ProgressBar } from '@/ui/kit/ProgressBar';
import { useTheme } from '@/ui/theme/useTheme';

interface Props {
  /** 0 to 100. */
  completePercentage: number;
  currentStep: number;
  totalSteps: number;
  progressText: string;
}

export function OnboardingProgressBar({ completePercentage, currentStep, totalSteps, progressText }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.column}>
      <Text style={[TextStyles.small, TextStyles.semiBold, styles.line]}>
        <Text style={{ color: Colors.PRIMARY_BLUE }}>{currentStep}</Text>
        {`/${totalSteps} ${progressText}`}
      </Text>
      <ProgressBar
        completePercentage={completePercentage}
        color={Colors.PRIMARY_BLUE}
        backgroundColor={Colors.ITEM_SEPARATOR}
        style={styles.line}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 8 },
  line: { width: 295 },
});
