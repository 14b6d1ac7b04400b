import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { Device } from '@/core/Device';
import { Blur } from '@/platform/Blur';
import { DefaultColors } from '@/ui/theme/palettes';

interface Props extends ViewProps {
  /** Enables the blur on Android, where it is slow. Without it, Android displays a dark overlay. */
  enableOnAndroid?: boolean;
  blurAmount?: number;
  blurType?: 'light' | 'dark';
  children?: ReactNode;
}

export function ZephrinBlurView({ enableOnAndroid, blurAmount = 10, blurType = 'dark', children, ...view }: Props) {
  const plain = Device.isAndroid() && !enableOnAndroid;
  return (
    <View {...view} style={[plain && styles.veil, view.style]}>
      {plain ? null : <Blur blurAmount={blurAmount} blurType={blurType} style={StyleSheet.absoluteFill} />}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ veil: { backgroundColor: DefaultColors.BLACK_80 } });
