import { useEffect, type ReactNode } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Device } from '@/core/Device';
import { useStable } from '@/core/useStable';
import { Blur } from '@/platform/Blur';
import { shell } from '@/platform/shell';
import { DefaultColors } from '@/ui/theme/palettes';
import { useHeldFocus } from './useHeldFocus';

interface Props {
  /** What lies beneath can't be read, where the device can blur it. */
  isBlurred?: boolean;
  onClose(): void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Darkens the screens beneath a card that the app itself has raised. Back, Escape and a tap beside the card close it. */
export function DimmedLayer({ isBlurred = false, onClose, style, children }: Props) {
  const view = useHeldFocus();
  const close = useStable(onClose);
  useEffect(
    () =>
      shell.onBack(() => {
        close();
        return true;
      }),
    [close],
  );
  return (
    <View
      ref={view}
      tabIndex={-1}
      style={[StyleSheet.absoluteFill, styles.layer, isBlurred && !Device.isAndroid() && styles.light, style]}
    >
      {isBlurred && !Device.isAndroid() ? (
        <Blur blurType="dark" blurAmount={5} style={StyleSheet.absoluteFill} />
      ) : null}
      <Pressable role="button" aria-label="Close" style={StyleSheet.absoluteFill} onPress={onClose} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    justifyContent: 'center',
    paddingHorizontal: 20,
    backgroundColor: DefaultColors.BLACK_80,
    outlineStyle: 'none' as 'solid',
  },
  // The blur is dark already.
  light: { backgroundColor: DefaultColors.BLACK_30 },
});
