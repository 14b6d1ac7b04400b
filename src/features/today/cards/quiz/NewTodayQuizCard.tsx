import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { QuizCard } from '@/core/cardTypes';
import { Constants } from '@/core/Constants';
import { EVENTS } from '@/core/constants/appEvents';
import { CACHE } from '@/core/constants/storageKeys';
import { Device } from '@/core/Device';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Item } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { Gradient } from '@/platform/Gradient';
import { CacheManager } from '@/session/cache/CacheManager';
import { ZephrinImage } from '@/ui/kit/ZephrinImage';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { CardPress } from '../CardPress';
import { cardStyles } from '../cardStyles';
import { OutlineButton } from '../OutlineButton';
import { useCardColors } from '../useCardColors';
import { ViewsLine } from '../ViewsLine';

const { ACTION_TAB_BAR_HEIGHT } = Constants;
const { BLACK, BLACK_10, WHITE, WHITE_70, WHITE_80 } = DefaultColors;
const AT_FIRST = {
  ground: BLACK,
  top: [BLACK, BLACK, BLACK_10, 'transparent'],
  bottom: ['transparent', BLACK_10, BLACK, BLACK],
} as const;
const TOP_STOPS = [0, 0.35, 0.95, 1] as const;
const BOTTOM_STOPS = [0, 0.1, 0.45, 0.91] as const;
/** Minimum height of the gradient behind the text. Even in a short window, the text needs this much space. */
const MIN_SHADE = 456;
/** Minimum height of the gradient behind the header, without the status bar. */
const MIN_HEADER_SHADE = 200;
interface Result {
  quiz?: { _id?: string };
  [field: string]: unknown;
}

/** Returns the user's result if this is the last quiz that they took. Older results aren't stored. */
function useQuizResult(quizId?: string) {
  const [result, setResult] = useState<Result>();
  useEffect(() => {
    let isOpen = true;
    const read = () =>
      CacheManager.getItem<Result>(CACHE.TODAY_QUIZ_RESULTS, (kept) => {
        if (isOpen && quizId && kept?.quiz?._id === quizId) setResult(kept);
      });
    read();
    const subscription = EventEmitterManager.addListener(null, EVENTS.COMPLETE_QUIZ, read);
    return () => {
      isOpen = false;
      subscription.remove();
    };
  }, [quizId]);
  return result;
}

const RAISED = Device.isAndroid() ? 20 : 0;
type Stops = readonly [string, string, string, string];

function backdropOf({ items = [] }: QuizCard) {
  const known = items.filter((item): item is Item => typeof item === 'object');
  return known.find((item) => item.imageBackdrop)?.imageBackdrop ?? known.find((item) => item.image)?.image;
}

export const NewTodayQuizCard = observer(function NewTodayQuizCard({ quiz }: { quiz: QuizCard }) {
  const { todayOrigin: origin } = useStores().todayStore;
  const { TextStyles } = useTheme().Theme;
  const { height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const topShade = Math.max(0.2 * height, top + MIN_HEADER_SHADE);
  const backdrop = backdropOf(quiz);
  const colors = useCardColors(backdrop) ?? AT_FIRST;
  const result = useQuizResult(quiz._id);
  const { title, description, meta } = quiz;

  const open = () => {
    const headerColor = colors.ground;
    if (result) push('QuizResults', { ...result, headerColor, origin });
    else push('QuizSelection', { quiz, origin, headerColor });
  };

  return (
    <CardPress style={[cardStyles.card, { backgroundColor: colors.ground }]} onPress={open}>
      <ZephrinImage
        source={{ uri: backdrop }}
        resizeMode="cover"
        style={{ position: 'absolute', left: 0, right: 0, top: 0.07 * height - RAISED, height: 0.73 * height }}
      />
      <Gradient colors={colors.top as Stops} locations={TOP_STOPS} style={[styles.top, { height: topShade }]} />
      <Gradient
        colors={colors.bottom as unknown as Stops}
        locations={BOTTOM_STOPS}
        style={[styles.bottom, { height: Math.max(0.54 * height, MIN_SHADE) + ACTION_TAB_BAR_HEIGHT }]}
      />
      <View style={[styles.content, cardStyles.column]}>
        <View style={styles.words}>
          <Text style={[TextStyles.unlucky, TextStyles.semiBold, styles.kind]}>KORVANTA DAILY QUIZ</Text>
          <Text
            role="heading"
            aria-level={2}
            style={[TextStyles.defaultWithSize(32), TextStyles.semiBold, styles.title]}
          >
            {title}
          </Text>
          {description ? <Text style={[TextStyles.h5, styles.description]}>{description}</Text> : null}
          {(meta?.views ?? 0) >= 2 ? <ViewsLine views={meta?.views ?? 0} hasUnit /> : null}
        </View>
        <OutlineButton text={result ? 'See The Results' : 'Take The Quiz'} width={130} onPress={open} />
      </View>
    </CardPress>
  );
});

const styles = StyleSheet.create({
  top: { position: 'absolute', top: 0, left: 0, right: 0 },
  bottom: { position: 'absolute', bottom: 0, left: 0, right: 0 },
  content: { flex: 1, justifyContent: 'flex-end', paddingBottom: ACTION_TAB_BAR_HEIGHT + 24 },
  words: { minHeight: 192, padding: 20, gap: 8, justifyContent: 'flex-end' },
  kind: { color: WHITE_70, letterSpacing: 0.8 },
  title: { color: WHITE, lineHeight: 40, letterSpacing: -0.4 },
  description: { color: WHITE_80, lineHeight: 22 },
});
