import { useEffect, useRef, useState, type ReactNode } from 'react';
import { Dimensions, StyleSheet, View, type ColorValue } from 'react-native';
import { track } from '@/core/analytics';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { promptQueue } from '@/nav/promptQueue';
import { useBack } from '@/nav/useBack';
import { Layer } from '@/ui/kit/modals/Layer';
import { DefaultColors } from '@/ui/theme/palettes';

/** Keeps clear of the system's bar and of what stands beside it. */
export const TOP = Dimensions.get('window').height < 813 ? 40 : 62;
/** A browser sends the click of a touch a moment after the finger has gone. */
const CLICK_MS = 50;

export type Slide = ((props: { onNext(): void }) => ReactNode) & { ground?: ColorValue };

interface Props extends Pick<ScreenProps<'HomeIntroNew'>, 'route' | 'navigation'> {
  /** What it introduces, for screen readers. */
  label: string;
  stages: Slide[];
  /** The user has passed the last slide. */
  onComplete(): void;
  /** Only the buttons lead on. */
  disabled?: boolean;
}

/** Introduces a page in a few slides. There is no way round them, but a touch anywhere leads to the next one. */
export function Intro({ route, navigation, label, stages, onComplete, disabled = false }: Props) {
  const [index, setIndex] = useState(0);
  const location = route.params?.location ?? 'deeplink';
  useEffect(() => track('Home Intro Started', { Location: location }), [location]);
  useEffect(() => promptQueue.hold(), []);
  useBack(() => {});

  const isDown = useRef(false);
  const isOver = useRef(false);
  const close = () => closeSelf({ navigation, route });
  const advance = () => {
    if (isOver.current) return;
    setIndex(index + 1);
    if (index + 1 < stages.length) return;
    isOver.current = true;
    onComplete();
    if (!isDown.current) close();
  };
  // The click of the touch would hit the next slide's button, or the page beneath.
  const lift = () =>
    void setTimeout(() => {
      isDown.current = false;
      if (isOver.current) close();
    }, CLICK_MS);

  const Current = stages[index];
  return (
    <>
      {/* Beneath the slides, which let touches through: a browser doesn't tell of the end of a touch on what has gone. */}
      <View
        style={StyleSheet.absoluteFill}
        onStartShouldSetResponder={() => !disabled}
        onResponderGrant={() => {
          isDown.current = true;
          advance();
        }}
        onResponderRelease={lift}
        onResponderTerminate={lift}
      />
      {Current ? (
        <Layer
          key={index}
          label={label}
          ground={Current.ground ?? DefaultColors.GLASS_BLACK_90}
          style={styles.layer}
          contentStyle={styles.slide}
        >
          <Current onNext={() => isDown.current || advance()} />
        </Layer>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  layer: { pointerEvents: 'box-none' },
  slide: { padding: 0, justifyContent: 'flex-start' },
});
