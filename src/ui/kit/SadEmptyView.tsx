import type { ReactNode } from 'react';
import { Image, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { Gradient } from '@/platform/Gradient';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { useTheme } from '@/ui/theme/useTheme';

export function SadEmptyView({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  const { Colors } = useTheme().Theme;
  return (
    <Gradient colors={[Colors.WHITE, Colors.EEEEEE]} style={[styles.page, style]}>
      <Image source={ZephrinImages.SadDoggoIcon} style={styles.dog} resizeMode="contain" alt="" />
      {children}
    </Gradient>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  dog: { width: 120, height: 120, marginBottom: 16 },
});
