import type { Ref } from 'react';
import { StyleSheet, View, type StyleProp, type ViewProps, type ViewStyle } from 'react-native';
import type { Item } from '@/core/types';
import { Glyph } from '@/ui/icons/Glyph';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchArea } from '@/ui/kit/touchArea';
import { useTheme } from '@/ui/theme/useTheme';
import { DismissManager } from './DismissManager';

interface Props {
  item?: Item;
  /** Called immediately. The item is dismissed a few seconds later, so the caller can offer to undo it. */
  onDismiss?: () => void;
  color?: string;
  size?: number;
  style?: StyleProp<ViewStyle>;
  viewRef?: Ref<View>;
  onLayout?: ViewProps['onLayout'];
}

export function DismissButton({ item = {}, onDismiss = () => {}, color, size = 45, style, viewRef, onLayout }: Props) {
  const { Colors } = useTheme().Theme;
  return (
    <View ref={viewRef} style={style} onLayout={onLayout}>
      <TouchableButton
        aria-label={item.title ? `Dismiss ${item.title}` : 'Dismiss'}
        style={touchArea(8)}
        onPress={() => DismissManager.addDismissForItem(item, onDismiss)}
      >
        <View style={[styles.box, { width: size, height: size }]}>
          <Glyph name="close" size={size * 0.6} color={color ?? Colors.BLACK} />
        </View>
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
