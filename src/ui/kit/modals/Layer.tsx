import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, type ReactNode } from 'react';
import { Pressable, StyleSheet, View, type ColorValue, type StyleProp, type ViewStyle } from 'react-native';
import { EVENTS } from '@/core/constants/appEvents';
import { Device } from '@/core/Device';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';
import { promptQueue } from '@/nav/promptQueue';
import { useBack } from '@/nav/useBack';
import { Blur } from '@/platform/Blur';
import { modalFocus } from '@/platform/modalFocus';
import { addTopGround, useTopGround } from '@/ui/theme/barStyle';
import { DefaultColors } from '@/ui/theme/palettes';

interface Props {
  /** Accessible name. Defaults to the first heading. */
  label?: string;
  role?: 'dialog' | 'alertdialog';
  /**
   * Called on Back, on Escape and on a press outside the content. For a layer on top of the navigator, also called when
   * a link opens a page or the user signs out.
   */
  onClose?(): void;
  /** False during the closing transition. */
  isOpen?: boolean;
  /** Set this to false to keep the screen behind the layer usable. */
  isModal?: boolean;
  ground?: ColorValue;
  /** Blurs the screen behind the layer, except on Android. */
  isBlurred?: boolean;
  /** Positions the layer. Its content is centered unless `contentStyle` changes that. */
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  onLayout?(): void;
  children: ReactNode;
}

/** The layer dims the page behind the status bar, which therefore needs light text. */
function DarkTop() {
  useTopGround('dark');
  return null;
}

/**
 * The base of dialogs, sheets and trays, whether they are routes of the navigator or rendered on top of it. Keeps
 * keyboard and screen reader focus inside while it is open, and restores it afterward.
 */
export function Layer({ label, role = 'dialog', onClose, isOpen = true, isModal = true, children, ...props }: Props) {
  const isBlurred = !!props.isBlurred && !Device.isAndroid();
  // In a route, the navigator already keeps the screens below from being focused.
  const isAboveScreens = !useContext(NavigationContext);
  const isBeside = isAboveScreens && isModal;
  const layer = useRef<View>(null);
  const dialog = useRef<View>(null);
  const close = useStable(() => onClose?.());
  useBack(close, isOpen && !!onClose);
  useEffect(() => {
    if (!isOpen || !isAboveScreens) return undefined;
    // Close the layer when a link opens another page or the user signs out. Otherwise, it would cover the new page, and
    // its actions would seem to belong to that page.
    const subscriptions = [EVENTS.LINK_OPENED, EVENTS.LOGGED_OUT].map((event) =>
      EventEmitterManager.addListener(null, event, close),
    );
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [isOpen, isAboveScreens, close]);
  useEffect(() => {
    if (!isOpen || !dialog.current) return undefined;
    return modalFocus.hold(dialog.current, isBeside ? layer.current : null);
  }, [isOpen, isBeside]);

  useEffect(() => (isOpen && isModal ? promptQueue.hold() : undefined), [isOpen, isModal]);

  // On top of all screens, only sheets set a ground. It is light enough for dark text.
  const isDark = isOpen && isAboveScreens && !props.ground;
  useEffect(() => (isDark ? addTopGround('dark') : undefined), [isDark]);

  // The blur already darkens the screen, so a lighter background is enough.
  const ground = props.ground ?? (isBlurred ? DefaultColors.BLACK_30 : DefaultColors.BLACK_80);
  return (
    <View
      ref={layer}
      style={[StyleSheet.absoluteFill, { backgroundColor: ground }, !isOpen && styles.gone, props.style]}
      onLayout={props.onLayout}
    >
      {isOpen && !isAboveScreens ? <DarkTop /> : null}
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
  // The screen behind is usable again during the closing transition.
  gone: { pointerEvents: 'none' },
  content: {
    flex: 1,
    justifyContent: 'center',
    padding: 20,
    pointerEvents: 'box-none',
    outlineStyle: 'none' as 'solid',
  },
});
