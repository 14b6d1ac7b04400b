import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState, type ReactNode } from 'react';
import {
  AccessibilityInfo,
  ActivityIndicator,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import type { Done } from '@/core/types';
import { useStable } from '@/core/useStable';
import { useRetryOnReturn } from '@/nav/useReturn';
import { sideKeys } from '@/platform/sideKeys';
import { MarkdownSimple } from '@/ui/kit/MarkdownSimple';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';

// Shared parts of the yearly and monthly recaps.

/** Joins names, for example "A, B, and C". */
export const joined = (names?: (string | null)[] | null) =>
  (names ?? [])
    .filter((name) => name)
    .map((name, at, { length }) => name + (['', ', and '][length - 1 - at] ?? ', '))
    .join('');

/**
 * Replaces placeholders such as "<favGenre>". `text` has one sentence per line. Sentences with a missing value are left
 * out.
 */
export const filled = (text: string, values: Record<string, string | null | undefined>) =>
  text
    .split('\n')
    .filter((line) => Array.from(line.matchAll(/<(\w+)>/g)).every(([, name]) => values[name!]))
    .map((line) => line.replace(/<(\w+)>/g, (_place, name: string) => values[name] ?? ''))
    .join('\n');

/**
 * Returns the sentences about the user's favorite genres. In their first month, many users like titles in only one
 * genre, or no titles at all.
 */
export function genreSentences(genresLiked: number | null | undefined, genres: string) {
  if (!genresLiked) return ['We don’t know your favorite genres yet.'];
  if (genresLiked === 1) return ['Your favorite genre was **<favGenre>**.'];
  return [`Your tastes stretched across **<genresLiked>** ${genres}.`, 'Your favorites were **<favGenre>**.'];
}

/**
 * Requests the statistics when the recap opens. After a failure, retries when the user returns. Call `ask` to retry
 * earlier.
 */
export function useFigures<T>(request: (done: Done<T>) => void) {
  const [figures, setFigures] = useState<T | null>(null);
  const [isFailed, setFailed] = useState(false);
  const ask = useStable(() => {
    setFailed(false);
    request((error, reply) => {
      if (error || !reply) setFailed(true);
      else setFigures((first) => first ?? reply);
    });
  });
  useEffect(ask, [ask]);
  useRetryOnReturn(isFailed ? ask : undefined);
  return { figures, isFailed, ask };
}

/** Returns whether the user has turned on reduced motion in the system's settings. */
export function useLessMotion() {
  const [isStill, setStill] = useState(false);
  useEffect(() => void AccessibilityInfo.isReduceMotionEnabled().then(setStill, () => {}), []);
  return isStill;
}

/** Lets the user change slides with the arrow keys while the recap is the current screen. */
export function useSlideKeys(step: (by: 1 | -1) => void) {
  const turn = useStable(step);
  useFocusEffect(useCallback(() => sideKeys.listen(turn), [turn]));
}

interface ButtonProps {
  label: 'Start!' | 'Next' | 'Done';
  /** The recap's shade of blue, for the "Start!" button on the first slide. The other buttons are white. */
  blue: string;
  isBusy?: boolean;
  onPress(): void;
}

export function RecapButton({ label, blue, isBusy = false, onPress }: ButtonProps) {
  const { TextStyles } = useTheme().Theme;
  const { width } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const isFirst = label === 'Start!';
  return (
    <TouchableButton
      hitSlop={{ left: 24, right: 24, top: 4, bottom: 4 }}
      style={[
        styles.button,
        { bottom: 30 + bottom, maxWidth: width - 80, backgroundColor: isFirst ? blue : DefaultColors.WHITE },
      ]}
      aria-label={label}
      aria-busy={isBusy}
      onPress={onPress}
    >
      {isBusy ? (
        <ActivityIndicator color={DefaultColors.WHITE} />
      ) : (
        <Text
          allowFontScaling={false}
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[TextStyles.h5_5, TextStyles.weightBold, { color: isFirst ? DefaultColors.WHITE : INK }]}
        >
          {label}
        </Text>
      )}
    </TouchableButton>
  );
}

/** Scales down a slide's content if it is too tall for the window, so that the button doesn't cover it. */
export function Fitted({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  const [room, setRoom] = useState(0);
  const [height, setHeight] = useState(0);
  const scale = room && height > room ? room / height : 1;
  return (
    <View
      style={[styles.room, { marginBottom: bottom }, scale < 1 && styles.middle]}
      onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
    >
      <View
        style={[style, { minHeight: room, transform: [{ scale }] }]}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      >
        {children}
      </View>
    </View>
  );
}

interface WordsProps {
  /** In `text`, "**" marks emphasis. */
  slide: { key: string; text?: string; emphasis?: string; description?: string };
  look: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

export function SlideWords({ slide: { key, text, emphasis, description }, look, style }: WordsProps) {
  const { TextStyles } = useTheme().Theme;
  if (!text) return null;
  return (
    <View style={[styles.words, style]}>
      <MarkdownSimple
        separator="**"
        separatorStyle="em"
        numberOfLines={12}
        styles={{ text: [look, styles.lines], em: { color: emphasis } }}
      >
        {text}
      </MarkdownSimple>
      {key === 'welcome' ? <View style={styles.rule} /> : null}
      {description ? <Text style={[TextStyles.h5_5, TextStyles.center, styles.description]}>{description}</Text> : null}
    </View>
  );
}

export const RecapBack = ({ color = DefaultColors.WHITE, onPress }: { color?: string; onPress(): void }) => (
  <View style={[styles.back, { top: Constants.STATUS_BAR_HEIGHT }]}>
    {NavigationHeaders.backIcon(onPress, { tintColor: color })}
  </View>
);

/** Announces the text of the current slide to screen readers. */
export function SlideReader({ at, of, text = '' }: { at: number; of: number; text?: string }) {
  const words = `Slide ${at + 1} of ${of}. ${text.replaceAll('*', '')}`;
  return (
    <Text role="status" aria-live="polite" style={styles.unseen}>
      {words}
    </Text>
  );
}

const INK = '#000000';

const styles = StyleSheet.create({
  room: { flex: 1, width: '100%' },
  middle: { justifyContent: 'center' },
  button: {
    position: 'absolute',
    alignSelf: 'center',
    minWidth: 100,
    height: 40,
    paddingHorizontal: 24,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  words: { alignItems: 'center', gap: 20 },
  // Makes room for letters such as "g", which extend below the last line because the line height is so tight.
  lines: { paddingBottom: 8 },
  rule: { width: 145, height: 1, backgroundColor: INK },
  description: { maxWidth: 400, lineHeight: 20, color: DefaultColors.BLACK },
  back: { position: 'absolute', left: 0 },
  unseen: { position: 'absolute', width: 1, height: 1, opacity: 0, overflow: 'hidden', pointerEvents: 'none' },
});
