import { useEffect, useState } from 'react';
import { Animated, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { useStable } from '@/core/useStable';
import { Glyph } from '@/ui/icons/Glyph';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { touchSquare } from '@/ui/kit/touchArea';
import { useTheme } from '@/ui/theme/useTheme';
import { startPost } from './startPost';
import { useTurn } from './useTurn';

const { ACTIVATE_ACTION_BUTTON, RESET_ACTION_BUTTON, SHOW_ACTION_BUTTON_MODAL, HIDE_ACTION_BUTTON_MODAL } =
  Constants.EVENTS;

interface Props {
  /**
   * Whether the overlay is already open when the button first renders. The button is invisible while the overlay is
   * open.
   */
  active?: boolean;
  onPress?: () => void;
  /** If this is "Asks Tab", a press starts an ask immediately, without the overlay. */
  origin?: string;
  /** Disables the button. Used by the page that shows samples of all components. */
  isDummy?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * Opens the overlay for a new post or, on the Asks tab, starts an ask. The button and the overlay communicate only
 * through events.
 */
export function ActionButton({ active: initial = false, onPress, origin, isDummy, style }: Props) {
  const { Colors } = useTheme().Theme;
  const [active, setActive] = useState(initial);
  const [value, turnTo] = useTurn(initial ? 1 : 0);

  const turn = (next: boolean) => {
    setActive(next);
    turnTo(next ? 1 : 0);
  };
  const open = (event: string) => {
    turn(true);
    track(event);
    EventEmitterManager.emit(null, SHOW_ACTION_BUTTON_MODAL, null);
  };
  const press = () => {
    onPress?.();
    if (origin === 'Asks Tab') return startPost.ask();
    if (!active) return open('Post Action Opened');
    turn(false);
    track('Post Action Closed');
    EventEmitterManager.emit(null, HIDE_ACTION_BUTTON_MODAL, null);
  };

  const activate = useStable(() => open('Post Action Opened - Onboarding'));
  const reset = useStable(() => turn(false));
  useEffect(() => {
    const subscriptions = [
      EventEmitterManager.addListener(null, ACTIVATE_ACTION_BUTTON, () => activate()),
      EventEmitterManager.addListener(null, RESET_ACTION_BUTTON, () => reset()),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [activate, reset]);

  const color = active ? Colors.WHITE : Colors.BLACK;
  const between = (from: number | string, to: number | string) =>
    value.interpolate({ inputRange: [0, 1], outputRange: [from, to] as number[] });
  return (
    <TouchableButton
      aria-label="New post"
      aria-expanded={origin === 'Asks Tab' ? undefined : active}
      disabled={isDummy}
      style={[styles.touch, style]}
      onPress={press}
    >
      <Animated.View
        style={[
          styles.ring,
          {
            borderColor: color,
            opacity: between(1, 0),
            transform: [{ scale: between(0.35, 0.5) }, { rotate: between('0deg', '45deg') }],
          },
        ]}
      >
        <Glyph name="plus" size={52} line={6} color={color} />
      </Animated.View>
    </TouchableButton>
  );
}

const styles = StyleSheet.create({
  touch: touchSquare,
  // Rendered large and scaled down, so that the lines stay sharp during the animation.
  ring: {
    position: 'absolute',
    width: 80,
    height: 80,
    borderRadius: 40,
    borderWidth: 6,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
