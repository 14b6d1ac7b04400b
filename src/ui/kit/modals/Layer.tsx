import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, View, type ColorValue, type StyleProp, type ViewStyle } from 'react-native';
import { EVENTS } from '@/core/constants/appEvents';
import { Device } from '@/core/Device';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';
import { promptQueue } from '@/nav/promptQueue';
import { useBack } from '@/nav/useBack';
import { Blur } from '@/platform/Blur';
import { modalFocus } from '@/platform/modalFocus';
import { addTopGround, topGround, useTopGround } from '@/ui/theme/barStyle';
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

/** On these grounds, the text of the status bar is readable as it is on the page below. On others, it must be light. */
const LIGHT_GROUNDS: unknown[] = ['transparent', DefaultColors.BLACK_40, DefaultColors.BLACK_50];

/** The page below loses the focus, and with it the color that it has set for the status bar. */
function StatusBarText({ isLight }: { isLight: boolean }) {
  const [below] = useState(topGround);
  useTopGround(isLight ? 'dark' : below);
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

  // The blur already darkens the screen, so a lighter background is enough.
  const ground = props.ground ?? (isBlurred ? DefaultColors.BLACK_30 : DefaultColors.BLACK_80);
  const needsLightText = isBlurred || !LIGHT_GROUNDS.includes(ground);
  const isDark = isOpen && isAboveScreens && needsLightText;
  useEffect(() => (isDark ? addTopGround('dark') : undefined), [isDark]);
  return (
    <View
      ref={layer}
      style={[StyleSheet.absoluteFill, { backgroundColor: ground }, !isOpen && styles.gone, props.style]}
      onLayout={props.onLayout}
    >
      {isOpen && !isAboveScreens ? <StatusBarText isLight={needsLightText} /> : null}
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
