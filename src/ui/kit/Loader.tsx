import { ActivityIndicator, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Colors } from '@/ui/theme/palettes';

interface Props {
  size?: 'small' | 'large';
  color?: string;
  style?: StyleProp<ViewStyle>;
  wrapperStyle?: StyleProp<ViewStyle>;
}

export const Loader = ({ size = 'large', color = Colors.PRIMARY_BLUE, style, wrapperStyle }: Props) => (
  <View style={[styles.box, wrapperStyle]}>
    <ActivityIndicator aria-label="Loading" animating size={size} color={color} style={[styles.spinner, style]} />
  </View>
);

const styles = StyleSheet.create({
  box: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'transparent' },
  spinner: { height: 40 },
});
