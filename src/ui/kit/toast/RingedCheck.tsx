import { StyleSheet, Text, View } from 'react-native';

export const RingedCheck = ({ color, size }: { color: string; size: number }) => (
  <View aria-hidden style={[styles.ring, { width: size, height: size, borderRadius: size / 2, borderColor: color }]}>
    <Text allowFontScaling={false} style={{ color, fontSize: size * 0.6, lineHeight: size - 2 }}>
      ✓
    </Text>
  </View>
);

const styles = StyleSheet.create({ ring: { borderWidth: 1, alignItems: 'center' } });
