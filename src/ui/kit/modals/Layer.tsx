import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, type ReactNode } from 'react';
import { Pressable, StyleSheet, View, type ColorValue, type StyleProp, type ViewStyle } from 'react-native';
import { Device } from '@/core/Device';
import { promptQueue } from '@/nav/promptQueue';
import { useBack } from '@/nav/useBack';
import { Blur } from '@/platform/Blur';
import { modalFocus } from '@/platform/modalFocus';
import { DefaultColors } from '@/ui/theme/palettes';

interface Props {
  /** Names it for screen readers; without it the first heading does. */
  label?: string;
  role?: 'dialog' | 'alertdialog';
  /** Back, Escape and a touch beside what it shows. Without it only what it shows can close it. */
  onClose?(): void;
  /** False while it moves out of sight. */
  isOpen?: boolean;
  /** False: what lies beneath stays in use. */
  isModal?: boolean;
  ground?: ColorValue;
  /** What lies beneath can't be read, where the device can blur it. */
  isBlurred?: boolean;
  /** Places the layer; what it shows stands in the middle unless `contentStyle` says otherwise. */
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  onLayout?(): void;
  children: ReactNode;
}

/**
 * Lies over the screens with a dialog, a sheet or a tray on it, as a screen of its own or beside all of them. The
 * keyboard and screen readers keep to what it shows, and return to where they were.
 */
export function Layer({ label, role = 'dialog', onClose, isOpen = true, isModal = true, children, ...props }: Props) {
  const isBlurred = !!props.isBlurred && !Device.isAndroid();
  // Between screens the navigator sees to what can be reached.
  const isBeside = !useContext(NavigationContext) && isModal;
  const layer = useRef<View>(null);
  const dialog = useRef<View>(null);
  useBack(() => onClose?.(), isOpen && !!onClose);
  useEffect(() => {
    if (!isOpen || !dialog.current) return undefined;
    return modalFocus.hold(dialog.current, isBeside ? layer.current : null);
  }, [isOpen, isBeside]);

  useEffect(() => (isOpen && isModal ? promptQueue.hold() : undefined), [isOpen, isModal]);

  // The blur is dark already.
  const ground = props.ground ?? (isBlurred ? DefaultColors.BLACK_30 : DefaultColors.BLACK_80);
  return (
    <View
      ref={layer}
      style={[StyleSheet.absoluteFill, { backgroundColor: ground }, !isOpen && styles.gone, props.style]}
      onLayout={props.onLayout}
    >
      {isBlurred ? <Blur blurType="dark" blurAmount={5} style={StyleSheet.absoluteFill} /> : null}
      {onClose ? (
        <Pressable role="button" aria-label="Close" style={StyleSheet.absoluteFill} onPress={onClose} />
      ) : null}
      <View
        ref={dialog}
        role={role}
        aria-modal={isModal}
        aria-label={label}
        tabIndex={-1}
        onAccessibilityEscape={onClose}
        style={[styles.content, props.contentStyle]}
      >
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // What lies beneath can be used again while the rest still moves.
  gone: { pointerEvents: 'none' },
  content: {
    flex: 1,
    justifyContent: 'center',
    padding: 20,
    pointerEvents: 'box-none',
    outlineStyle: 'none' as 'solid',
  },
});
