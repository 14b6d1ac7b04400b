import { useRef, useState, type PropsWithChildren } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View, type RefreshControlProps } from 'react-native';

/** Minimum distance that the content must be pulled down, in points. The finger or wheel has to move twice as far. */
const PULL_DISTANCE = 70;
/** Shorter movements don't tell the direction yet, because fingers tremble. */
const MIN_MOVEMENT = 8;
/** Wheel events belong to the same turn of the wheel until there is a pause of this length. */
const WHEEL_PAUSE_MS = 300;

/** Whether everything scrollable under the pointer is scrolled to the top. */
function isAtTop(target: EventTarget, root: Element) {
  for (let node = target as Element | null; node && node !== root; node = node.parentElement) {
    if (node.scrollTop > 0) return false;
  }
  return true;
}

/**
 * Pull to refresh for browsers, by dragging or scrolling past the top. Keyboard users get a button that appears only
 * while it is focused. The list is passed as children.
 */
export function RefreshControl(props: PropsWithChildren<RefreshControlProps>) {
  const { refreshing, onRefresh, enabled = true, tintColor, progressViewOffset: below = 0, style, children } = props;
  const [pulled, setPulled] = useState(0);
  const [focused, setFocused] = useState(false);
  /** Start position of a touch that may become a pull. */
  const touch = useRef<{ x: number; y: number; isPull?: boolean } | null>(null);
  const wheel = useRef({ pulled: 0, time: 0, counts: false });

  const refresh = () => {
    if (enabled && !refreshing) onRefresh?.();
  };

  const letGo = () => {
    touch.current = null;
    setPulled(0);
  };

  const handlers = {
    onTouchStart: ({ touches, target, currentTarget }: React.TouchEvent) => {
      const { clientX: x, clientY: y } = touches[0]!;
      if (touches.length > 1) letGo(); // The user zooms with two fingers.
      else touch.current = isAtTop(target, currentTarget) ? { x, y } : null;
    },
    onTouchMove: ({ touches }: React.TouchEvent) => {
      const start = touch.current;
      if (!start) return;
      const [dx, dy] = [touches[0]!.clientX - start.x, touches[0]!.clientY - start.y];
      if (start.isPull === undefined && Math.hypot(dx, dy) < MIN_MOVEMENT) return;
      // A swipe that begins sideways scrolls a row of cards, however far it drifts down.
      start.isPull ??= Math.abs(dy) > Math.abs(dx);
      if (start.isPull) setPulled(Math.max(0, Math.min(PULL_DISTANCE * 1.3, dy / 2)));
    },
    onTouchEnd: () => {
      if (pulled >= PULL_DISTANCE) refresh();
      letGo();
    },
    onTouchCancel: letGo,
    onWheel: ({ deltaY, target, currentTarget, timeStamp }: React.WheelEvent) => {
      const turn = wheel.current;
      // Only count a turn that begins at the top, so that scrolling back up to the top doesn't trigger a refresh.
      if (timeStamp - turn.time > WHEEL_PAUSE_MS) {
        turn.pulled = 0;
        turn.counts = isAtTop(target, currentTarget);
      }
      turn.time = timeStamp;
      turn.pulled -= deltaY;
      if (!turn.counts || turn.pulled < PULL_DISTANCE * 2) return;
      turn.counts = false; // Refresh only once per turn.
      refresh();
    },
  };

  return (
    <View style={[style, styles.frame]} {...(handlers as object)}>
      {(refreshing || pulled > 0) && (
        <View
          style={[styles.spinner, { height: refreshing ? PULL_DISTANCE : pulled, transform: [{ translateY: below }] }]}
        >
          <ActivityIndicator
            color={tintColor}
            animating={refreshing || pulled >= PULL_DISTANCE}
            hidesWhenStopped={false}
          />
        </View>
      )}
      {enabled && onRefresh && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Refresh"
          onPress={refresh}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          style={[styles.button, { top: below + 8 }, (!focused || refreshing) && styles.unseen]}
        >
          <Text style={styles.label}>Refresh</Text>
        </Pressable>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  spinner: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', zIndex: 1 },
  button: {
    position: 'absolute',
    alignSelf: 'center',
    zIndex: 1,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 18,
    backgroundColor: '#1c1c1e',
  },
  unseen: { opacity: 0, pointerEvents: 'none' },
  label: { color: '#ffffff', fontWeight: '600' },
});
