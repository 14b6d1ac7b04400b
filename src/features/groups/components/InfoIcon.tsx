import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

export function InfoIcon({ color }: { color?: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const ink = color ?? Colors.BLACK;
  return (
    <View style={[styles.ring, { borderColor: ink }]}>
      <Text aria-hidden allowFontScaling={false} style={[TextStyles.semiBold, styles.letter, { color: ink }]}>
        i
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { width: 24, height: 24, borderRadius: 12, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  letter: { fontSize: 13, lineHeight: 16 },
});
