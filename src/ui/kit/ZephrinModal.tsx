import { useImperativeHandle, useState, type ReactNode, type Ref } from 'react';
import { StyleSheet, View, type ModalProps } from 'react-native';
import { windowEdges } from '@/platform/WindowEdges';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { Button } from './Button';
import { ModalLayer } from './ModalLayer';
import { Separator } from './Separator';

export interface ModalControls {
  toggleVisibility(): void;
}

interface Props extends Pick<ModalProps, 'animationType' | 'transparent'> {
  showLeftButton?: boolean;
  leftButtonText?: string;
  leftButtonCallback?: () => void;
  showRightButton?: boolean;
  rightButtonText?: string;
  rightButtonCallback?: () => void;
  /** Called on Back, on Escape and when a link opens a page. None of these closes the modal by itself. */
  onRequestClose?: () => void;
  children?: ReactNode;
  ref?: Ref<ModalControls>;
}

/** A full-screen page on top of everything else, which the parent opens and closes through `ref`. */
export function ZephrinModal({ ref, children, animationType = 'slide', transparent = false, ...props }: Props) {
  const { ButtonStyles, Colors } = useTheme().Theme;
  const [visible, setVisible] = useState(false);
  useImperativeHandle(ref, () => ({ toggleVisibility: () => setVisible((now) => !now) }));
  if (!visible) return null;

  const button = (text: string, onPress?: () => void, narrow?: boolean) => (
    <Button
      text={text}
      aria-label={text === 'X' ? 'Close' : text}
      backgroundStyle={[ButtonStyles.linkBackground, narrow && styles.narrow]}
      textStyle={[ButtonStyles.linkText, styles.label]}
      onPress={() => {
        onPress?.();
        setVisible(false);
      }}
    />
  );
  return (
    <ModalLayer animationType={animationType} transparent={transparent} onClose={() => props.onRequestClose?.()}>
      <View style={[styles.page, { backgroundColor: Colors.WHITE }]}>
        <View style={styles.bar}>
          <View>
            {props.showLeftButton ? button(props.leftButtonText ?? 'X', props.leftButtonCallback, true) : null}
          </View>
          <View>
            {props.showRightButton ? button(props.rightButtonText ?? 'Close', props.rightButtonCallback) : null}
          </View>
        </View>
        <Separator />
        <View style={styles.content}>{children}</View>
      </View>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: Math.max(22, windowEdges.top) },
  bar: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 10,
  },
  content: { flex: 16 },
  narrow: { width: 44, height: 44 },
  label: { fontSize: 18, color: DefaultColors.PRIMARY_BLUE },
});
