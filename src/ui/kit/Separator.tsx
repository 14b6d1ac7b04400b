import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTheme } from '@/ui/theme/useTheme';

export function Separator({ color, style }: { color?: string; style?: StyleProp<ViewStyle> }) {
  const { Colors } = useTheme().Theme;
  return <View style={[styles.line, { backgroundColor: color ?? Colors.CCCCCC }, style]} />;
}

const styles = StyleSheet.create({ line: { height: StyleSheet.hairlineWidth } });
