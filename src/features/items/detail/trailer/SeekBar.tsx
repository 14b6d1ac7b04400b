import { useRef, useState } from 'react';
import { PanResponder, Platform, StyleSheet, View, type ViewProps } from 'react-native';
import { useStable } from '@/core/useStable';
import { DefaultColors } from '@/ui/theme/palettes';

interface Props {
  /** Playback position, from 0 to 1. */
  share: number;
  length: number;
  onScrub(isScrubbing: boolean): void;
  /** Called with the new position, from 0 to 1. During a drag, called only at its end. */
  onSeek(share: number): void;
}

const THUMB_SIZE = 16;
const STEP_S = 5;
const STEP_BY_KEY: Record<string, number> = {
  ArrowLeft: -STEP_S,
  ArrowDown: -STEP_S,
  ArrowRight: STEP_S,
  ArrowUp: STEP_S,
};

/** On iPhones, `role="slider"` has no effect. */
const SLIDER: ViewProps =
  Platform.OS === 'web' ? { role: 'slider' } : { accessible: true, accessibilityRole: 'adjustable' };

const clamp = (share: number) => Math.min(1, Math.max(0, share));

export function SeekBar({ share, length, onScrub, onSeek }: Props) {
  const width = useRef(0);
  /** Position of the thumb during a drag. */
  const [dragged, setDragged] = useState<number | null>(null);
  const drag = useRef({ from: 0, at: 0 });

  const begin = useStable(() => {
    drag.current = { from: share, at: share };
    onScrub(true);
  });
  const move = useStable((dx: number) => {
    const to = drag.current.from + dx / (width.current || 1);
    if (to <= 0 || to >= 1) return;
    drag.current.at = to;
    setDragged(to);
  });
  const end = useStable(() => {
    setDragged(null);
    onScrub(false);
    onSeek(drag.current.at);
  });
  const [pan] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: () => true,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: begin,
      onPanResponderMove: (_event, { dx }) => move(dx),
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
    }),
  );

  const shown = dragged ?? share;
  const step = (seconds: number) => length > 0 && onSeek(clamp(share + seconds / length));
  return (
    <View
      {...SLIDER}
      aria-label="Position"
      aria-valuemin={0}
      aria-valuemax={Math.round(length)}
      aria-valuenow={Math.round(shown * length)}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? STEP_S : -STEP_S)}
      focusable
      {...{
        tabIndex: 0,
        onKeyDown: (event: KeyboardEvent) => {
          const seconds = STEP_BY_KEY[event.key];
          if (!seconds) return;
          event.preventDefault();
          step(seconds);
        },
      }}
      style={styles.track}
      onLayout={({ nativeEvent }) => void (width.current = nativeEvent.layout.width)}
    >
      <View style={styles.bar}>
        <View style={[styles.filled, { width: `${shown * 100}%` }]} />
      </View>
      <View {...pan.panHandlers} style={[styles.reach, { left: `${shown * 100}%` }]}>
        <View style={styles.thumb} />
      </View>
    </View>
  );
}

const TOUCH_SIZE = 44;

const styles = StyleSheet.create({
  track: { flex: 1, height: TOUCH_SIZE, justifyContent: 'center' },
  bar: {
    height: 10,
    borderRadius: 5,
    overflow: 'hidden',
    backgroundColor: DefaultColors.EXTRA_DARK_GREY,
    opacity: 0.8,
  },
  filled: { height: '100%', backgroundColor: DefaultColors.DARK_GREY },
  reach: {
    position: 'absolute',
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
    marginLeft: -TOUCH_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    ...({ touchAction: 'none', cursor: 'grab' } as object),
  },
  thumb: { width: THUMB_SIZE, height: THUMB_SIZE, borderRadius: THUMB_SIZE / 2, backgroundColor: DefaultColors.WHITE },
});
