import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Easing, Image, StyleSheet, Text, View } from 'react-native';
import { itemEvents } from '@/analytics/events/items';
import type { ReviewSummary } from '@/api/routes/misc';
import type { Item } from '@/core/types';
import { useStable } from '@/core/useStable';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { SparkleIcon } from '@/ui/icons/SparkleIcon';
import { TouchableButton } from '@/ui/kit/TouchableButton';
import { useTheme } from '@/ui/theme/useTheme';
import { nextPhrase, PHRASE_MS, phraseAt, randomPhrase } from './waitingPhrases';

interface Props {
  summary?: ReviewSummary | null;
  /** Whether the request for the summary is in progress. */
  isAsked: boolean;
  ask(): Promise<void>;
  commentCount: number;
  item: Item;
}

const BUTTON_HEIGHT = 34;
const WAITING_HEIGHT = 100;
const SUMMARY_HEIGHT = 200;
const POINT_DELAY_MS = 500;
const FADE_OUT_MS = 500;

/** Animates a value. Calls `then` only if the animation wasn't interrupted. */
const animate = (value: Animated.Value, toValue: number, duration: number, then?: () => void) =>
  Animated.timing(value, { toValue, duration, easing: Easing.linear, useNativeDriver: false }).start(
    ({ finished }) => finished && then?.(),
  );

/** Offers an AI summary of the reviews, shows phrases while it loads, then reveals it step by step. */
export function VeskSummaryView({ summary, isAsked, ask, commentCount, item }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [stage, setStage] = useState<'idle' | 'opening' | 'waiting' | 'summary' | 'revealed'>('idle');
  const [{ height, opacity }] = useState(() => ({
    height: new Animated.Value(BUTTON_HEIGHT),
    opacity: new Animated.Value(0),
  }));

  const press = () => {
    void ask();
    if (stage !== 'idle') return;
    setStage('opening');
    animate(opacity, 1, 600);
    animate(height, WAITING_HEIGHT, 600, () => setStage('waiting'));
  };

  const isThere = !!summary && stage === 'waiting';
  const show = useStable(() => {
    setStage('summary');
    itemEvents.viewedReviewsSummary({ item, origin: 'item' });
    animate(height, SUMMARY_HEIGHT, 600, () => setStage('revealed'));
  });
  useEffect(() => {
    if (!isThere) return undefined;
    // Wait until the phrases have faded out.
    const timer = setTimeout(show, FADE_OUT_MS);
    return () => clearTimeout(timer);
  }, [isThere, show]);
  useEffect(
    () => () => {
      height.stopAnimation();
      opacity.stopAnimation();
    },
    [height, opacity],
  );

  return (
    <View style={styles.summary}>
      {!summary && !isAsked ? (
        <TouchableButton hitSlop={10} style={[styles.action, { borderColor: Colors.ITEM_OUTLINE }]} onPress={press}>
          <SparkleIcon size={17} color={Colors.KV_ORANGE} />
          <Text style={[TextStyles.regular, { color: Colors.PERSIMMON }]}>Summarize the reviews for me</Text>
        </TouchableButton>
      ) : null}
      {stage === 'idle' ? null : (
        <Animated.View
          role="status"
          aria-busy={isAsked}
          style={[styles.box, { borderColor: Colors.ITEM_OUTLINE, opacity }, stage !== 'revealed' && { height }]}
        >
          {stage === 'waiting' ? <Waiting isAsked={isAsked} isOver={!!summary} /> : null}
          {stage === 'revealed' && summary ? <Revealed summary={summary} commentCount={commentCount} /> : null}
        </Animated.View>
      )}
    </View>
  );
}

/** Fades its children in when it mounts, and out when `isOver` is set. */
function Fade({
  after = 0,
  over,
  isOver,
  children,
}: {
  after?: number;
  over: number;
  isOver?: boolean;
  children: ReactNode;
}) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const timer = setTimeout(
      () => (isOver ? animate(opacity, 0, FADE_OUT_MS) : animate(opacity, 1, over)),
      isOver ? 0 : after,
    );
    return () => {
      clearTimeout(timer);
      opacity.stopAnimation();
    };
  }, [opacity, isOver, after, over]);
  return <Animated.View style={{ opacity }}>{children}</Animated.View>;
}

const TICK_MS = 60;

/** Types short phrases, one after another, while the summary loads. If loading fails, shows an error message. */
function Waiting({ isAsked, isOver }: { isAsked: boolean; isOver: boolean }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [state, setState] = useState(() => ({ phrase: randomPhrase(), ms: 0 }));
  const isTyping = isAsked || state.ms > 0;
  useEffect(() => {
    if (!isTyping) return undefined;
    const timer = setInterval(
      () =>
        setState(({ phrase, ms }) =>
          ms + TICK_MS < PHRASE_MS ? { phrase, ms: ms + TICK_MS } : { phrase: nextPhrase(phrase), ms: 0 },
        ),
      TICK_MS,
    );
    return () => clearInterval(timer);
  }, [isTyping]);

  const text = [TextStyles.regular, TextStyles.center, { color: Colors.PERSIMMON }];
  return (
    <Fade over={300} isOver={isOver}>
      <View style={styles.waiting}>
        <Image source={ZephrinImages.VeskLogo} alt="" style={styles.logo} />
        {isTyping || isOver ? (
          phraseAt(state.phrase, state.ms).map((line, at) => (
            <Text key={at} aria-hidden style={[text, { opacity: line.opacity }]}>
              {line.text}
            </Text>
          ))
        ) : (
          <Text style={text}>The reviews could not be summarized. Please try again.</Text>
        )}
      </View>
    </Fade>
  );
}

function Revealed({ summary, commentCount }: { summary: ReviewSummary; commentCount: number }) {
  const { Colors, TextStyles } = useTheme().Theme;
  // Keep the number of reviews that the summary is based on. Others may be added while it is displayed.
  const [count] = useState(commentCount);
  const { overview, commonly_mentioned_pros: pros, commonly_mentioned_cons: cons } = summary;
  const points = [...pros.map((text) => ({ text, isPro: true })), ...cons.map((text) => ({ text, isPro: false }))];
  return (
    <View style={styles.revealed}>
      <Fade over={800}>
        <Text style={[TextStyles.regular, styles.line]}>{overview}</Text>
      </Fade>
      <View style={styles.points}>
        {points.map(({ text, isPro }, at) => (
          <Fade key={`${text}${at}`} after={800 + POINT_DELAY_MS * (at + 1)} over={1000}>
            <Text style={[TextStyles.regular, styles.line, { color: isPro ? Colors.KV_ORANGE : Colors.BLACK_65 }]}>
              {isPro ? `✓ ${text}` : text}
            </Text>
          </Fade>
        ))}
      </View>
      <Fade after={800 + 550 * points.length} over={800}>
        <View style={styles.footer}>
          <Image source={ZephrinImages.VeskLogo} alt="" style={styles.logo} />
          <Text style={[TextStyles.small, { color: Colors.BLACK_65 }]}>AI summary of {count} community reviews</Text>
        </View>
      </Fade>
    </View>
  );
}

const styles = StyleSheet.create({
  summary: { marginBottom: 20, gap: 12 },
  action: {
    height: BUTTON_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 8,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: BUTTON_HEIGHT / 2,
  },
  box: { borderWidth: 1, borderRadius: 12, justifyContent: 'center', overflow: 'hidden' },
  waiting: { alignItems: 'center', gap: 4 },
  logo: { width: 26, height: 26 },
  revealed: { padding: 16, gap: 12 },
  line: { lineHeight: 24 },
  points: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16 },
  footer: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
