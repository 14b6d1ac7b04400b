import { useEffect, useEffectEvent, type ReactNode } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { shell } from '@/platform/shell';
import { DefaultColors } from '@/ui/theme/palettes';
import { useHeldFocus } from './useHeldFocus';

interface Props {
  onClose(): void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Darkens the screens beneath a card that the app itself has raised. Back, Escape and a tap beside the card close it. */
export function DimmedLayer({ onClose, style, children }: Props) {
  const view = useHeldFocus();
  const close = useEffectEvent(onClose);
  useEffect(
    () =>
      shell.onBack(() => {
        close();
        return true;
      }),
    [],
  );
  return (
    <View ref={view} tabIndex={-1} style={[StyleSheet.absoluteFill, styles.layer, style]}>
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
});
