import { useEffect, useRef, useState } from 'react';
import { AccessibilityInfo, Animated, Easing, Platform, StyleSheet, useWindowDimensions } from 'react-native';

interface ConfettiProps {
  colors: readonly string[];
  /** Origin of the burst, in points from the top left. */
  origin?: { x: number; y: number };
  count?: number;
  fadeOut?: boolean;
  /** Called when the last piece has disappeared, or immediately if the user prefers reduced motion. */
  onEnd?(): void;
}

const DURATION_MS = 4000;
/** Fraction of the duration during which the pieces burst apart. */
const BURST_SHARE = 0.12;

const between = (min: number, max: number) => min + Math.random() * (max - min);

function makePiece(colors: readonly string[], index: number) {
  const width = between(6, 12);
  return {
    /** Position at the end of the burst, as a fraction of the window's size. */
    x: Math.random(),
    y: between(-0.15, 0.45),
    drift: between(-40, 40),
    /** Makes some pieces fall faster. */
    depth: between(1.1, 2),
    turn: `${Math.round(between(-1080, 1080))}deg`,
    look: { width, height: width * between(0.5, 1), backgroundColor: colors[index % colors.length] },
  };
}

/** A burst of confetti over its parent. Starts when it is mounted. */
export function Confetti({ colors, origin = { x: -10, y: 0 }, count = 200, fadeOut = true, onEnd }: ConfettiProps) {
  const { width, height } = useWindowDimensions();
  const [pieces] = useState(() => Array.from({ length: count }, (_, index) => makePiece(colors, index)));
  const [time] = useState(() => new Animated.Value(0));
  const [falls, setFalls] = useState(false);
  const end = useRef(onEnd);
  useEffect(() => {
    end.current = onEnd;
  });

  useEffect(() => {
    let open = true;
    const finish = () => {
      if (!open) return;
      setFalls(false);
      end.current?.();
    };
    const fall = Animated.timing(time, {
      toValue: 1,
      duration: DURATION_MS,
      easing: Easing.linear,
      useNativeDriver: Platform.OS !== 'web',
    });
    void AccessibilityInfo.isReduceMotionEnabled().then((reduced) => {
      if (!open) return;
      if (reduced) return finish();
      setFalls(true);
      fall.start(finish);
    });
    return () => {
      open = false;
      fall.stop();
    };
  }, [time]);

  if (!falls) return null;
  const along = (outputRange: number[] | string[]) =>
    time.interpolate({ inputRange: [0, BURST_SHARE, 1], outputRange });
  const opacity = fadeOut ? time.interpolate({ inputRange: [0, 0.5, 1], outputRange: [1, 1, 0] }) : 1;
  return (
    <Animated.View aria-hidden style={[styles.cover, { opacity }]}>
      {pieces.map(({ x, y, drift, depth, turn, look }, index) => (
        <Animated.View
          key={index}
          style={[
            styles.piece,
            look,
            {
              transform: [
                { translateX: along([origin.x, x * width, x * width + drift]) },
                { translateY: along([origin.y, y * height, (y + depth) * height]) },
                { rotate: along(['0deg', '90deg', turn]) },
              ],
            },
          ]}
        />
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  cover: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, overflow: 'hidden', pointerEvents: 'none' },
  piece: { position: 'absolute', top: 0, left: 0 },
});
