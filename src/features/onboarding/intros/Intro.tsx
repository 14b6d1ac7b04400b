import { useEffect, useRef, useState, type ReactNode } from 'react';
import { Dimensions, StyleSheet, View, type ColorValue } from 'react-native';
import { track } from '@/core/analytics';
import { closeSelf } from '@/nav/closeSelf';
import type { ScreenProps } from '@/nav/params';
import { promptQueue } from '@/nav/promptQueue';
import { useBack } from '@/nav/useBack';
import { Layer } from '@/ui/kit/modals/Layer';
import { DefaultColors } from '@/ui/theme/palettes';

/** Top padding that keeps the slides clear of the status bar. */
export const TOP = Dimensions.get('window').height < 813 ? 40 : 62;
/** Maximum delay between the end of a touch and the browser's click event. */
const MAX_CLICK_DELAY_MS = 50;

export type Slide = ((props: { onNext(): void }) => ReactNode) & { ground?: ColorValue };

interface Props extends Pick<ScreenProps<'HomeIntroNew'>, 'route' | 'navigation'> {
  label: string;
  stages: Slide[];
  /** Called after the last slide, before the intro closes. */
  onComplete(): void;
  /** Ignores touches outside the slides' buttons. */
  disabled?: boolean;
}

/**
 * Introduces a page in a few slides. A touch anywhere shows the next one, unless `disabled` is set. Back doesn't close
 * the intro. Its screens must also set `gestureEnabled: false`. Otherwise, swiping down on an iPhone would close it, and
 * it would appear again on the next visit.
 */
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
  // Delayed, because the click that follows the touch would otherwise hit the next slide's button or the page behind
  // the intro.
  const lift = () =>
    void setTimeout(() => {
      isDown.current = false;
      if (isOver.current) close();
    }, MAX_CLICK_DELAY_MS);

  const Current = stages[index];
  return (
    <>
      {/* This view handles touches instead of the slide, because the first touch removes the slide, and browsers don't
          report the end of a touch on a removed element. */}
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
