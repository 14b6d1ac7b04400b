import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

interface Props {
  /** Percentage from 0 to 100. */
  completePercentage: number;
  color?: string;
  backgroundColor?: string;
  borderColor?: string;
  radius?: number;
  style?: StyleProp<ViewStyle>;
}

export const ProgressBar = ({ completePercentage, color, backgroundColor, borderColor, radius, style }: Props) => (
  <View
    role="progressbar"
    aria-valuemin={0}
    aria-valuemax={100}
    aria-valuenow={Math.round(completePercentage)}
    style={[styles.bar, !!borderColor && styles.edge, style, { borderColor, backgroundColor: color }]}
  >
    <View style={{ flex: completePercentage, borderRadius: radius }} />
    <View style={{ flex: Math.abs(completePercentage - 100), backgroundColor }} />
  </View>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', height: 6, overflow: 'hidden' },
  edge: { borderWidth: StyleSheet.hairlineWidth },
});
