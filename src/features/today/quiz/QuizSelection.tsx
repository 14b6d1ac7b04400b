import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { itemEvents } from '@/analytics/events/items';
import { todayEvents } from '@/analytics/events/today';
import { quizProps } from '@/analytics/groups/quizProps';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { itemsOf } from '@/core/Quiz';
import type { Item } from '@/core/types';
import { ItemDisplayImage } from '@/features/items/components/images/ItemDisplayImage';
import { PickGrid, MAX_WIDTH } from '@/features/items/components/picks/PickGrid';
import { SelectionItem } from '@/features/items/components/picks/SelectionItem';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import { replace } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { useBackOut } from '@/nav/useBackOut';
import { windowEdges } from '@/platform/WindowEdges';
import { Loader } from '@/ui/kit/Loader';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { quizColors, randomCardColor } from './quizColors';
import { progressWords } from './quizWords';
import { useQuiz } from './useQuiz';

const HEADER = NavigationHeaders.defaultHeader("Today's Quiz!");

export function QuizSelection({ navigation, route }: ScreenProps<'QuizSelection'>) {
  const { quiz: card, quizId, origin = 'Deeplink' } = route.params ?? {};
  const { itemStore } = useStores();
  const { Colors, TextStyles } = useTheme().Theme;
  const [headerColor] = useState(() => route.params?.headerColor ?? randomCardColor());
  const { ground, veil } = useMemo(() => quizColors(headerColor), [headerColor]);
  const [isContinuing, setContinuing] = useState(false);

  useEffect(() => todayEvents.quizSelectionScreenLoaded(origin, card), [origin, card]);
  useBackOut({ navigation, route }, 'Back Button on Quiz Selection', origin);

  const leave = useCallback(() => closeSelf({ navigation, route }), [navigation, route]);
  const { quiz, picks, toggle } = useQuiz(card?._id ?? quizId, origin, leave);

  /** Ids of the picked items that have been reported to analytics. Each is reported only once. */
  const reported = useRef(new Set<string>());
  const press = useCallback(
    (item: Item) => {
      const id = String(item.thirdPartyId);
      // Picking a title also marks it as finished and, in some quizzes, as liked. Unpicking it doesn't undo that.
      if (!picks.has(id)) {
        const event = { item, origin, quiz };
        if (!reported.current.has(id)) itemEvents[quiz?.autoLikeItems ? 'recommendedItem' : 'completedItem'](event);
        reported.current.add(id);
        itemStore.markDone(item);
        if (quiz?.autoLikeItems) itemStore.likeItem(item);
      }
      toggle(id);
    },
    [quiz, picks, toggle, itemStore, origin],
  );

  const submit = useCallback(() => {
    if (!quiz) return;
    setContinuing(true);
    const event = { Location: origin, 'Num Items Selected': picks.size, ...quizProps(quiz) };
    track('Quiz Selection Screen - Next Touched', event);
    replace('QuizResults', {
      quiz,
      itemsSelected: picks.size,
      selectedIds: picks,
      totalQuizItems: itemsOf(quiz).length,
      averageReleaseYear: quiz.meta?.averageReleaseYear,
      averageSelected: quiz.meta?.averageSelected,
      headerColor,
    });
  }, [quiz, picks, origin, headerColor]);

  const canSubmit = !!quiz && picks.size > 0;
  useHeaderOptions(
    useMemo(() => {
      const action = NavigationHeaders.rightTextAction('Submit', canSubmit ? submit : null, 'Pick at least one first.');
      return { ...HEADER, ...(isContinuing ? NavigationHeaders.rightLoader() : action) };
    }, [isContinuing, canSubmit, submit]),
  );

  const page = { backgroundColor: Colors.WHITE };
  if (!quiz) return <Loader wrapperStyle={page} />;

  const items = itemsOf(quiz);
  const white = { color: DefaultColors.WHITE };
  return (
    <ScrollView bounces={false} style={page} contentContainerStyle={styles.content} stickyHeaderIndices={[1]}>
      <View style={[styles.top, { backgroundColor: ground }]}>
        {items[0] ? (
          <View style={styles.poster}>
            <ItemDisplayImage item={items[0]} hideEars style={styles.cover} />
          </View>
        ) : null}
        <View style={[StyleSheet.absoluteFill, styles.title, { backgroundColor: veil }]}>
          <Text role="heading" style={[TextStyles.xH1, TextStyles.bold, styles.titleText, white]}>
            {quiz.title}
          </Text>
        </View>
      </View>
      <View style={[styles.bar, { backgroundColor: ground }]}>
        <Text aria-live="polite" style={[TextStyles.h5, TextStyles.semiBold, styles.barText, white]}>
          {progressWords(quiz.category, picks.size)}
        </Text>
      </View>
      <View style={styles.grid}>
        <PickGrid items={items} gap={8} rowGap={30}>
          {(item, size) => (
            <SelectionItem
              item={item}
              isSelected={picks.has(String(item.thirdPartyId))}
              overlayType="recommend"
              showTitle
              style={size}
              onPress={press}
            />
          )}
        </PickGrid>
      </View>
    </ScrollView>
  );
}
QuizSelection.navigationOptions = HEADER;

export default QuizSelection;

/** Makes the text as wide as the posters below it. */
const COLUMN = { width: '100%', maxWidth: MAX_WIDTH - 40, alignSelf: 'center' } as const;

const styles = StyleSheet.create({
  content: { paddingBottom: 24 + windowEdges.bottom },
  top: { height: 264, overflow: 'hidden' },
  // Shows only the upper part of the poster. Most posters have their title further down, where it would clash with the
  // quiz's title.
  poster: { width: '100%', aspectRatio: 2 / 3 },
  cover: { resizeMode: 'cover' },
  title: { padding: 20 },
  titleText: { ...COLUMN, fontSize: 32, lineHeight: 40 },
  bar: { paddingHorizontal: Constants.PAGE_SIDE, paddingVertical: 14 },
  barText: { ...COLUMN, lineHeight: 22 },
  grid: { paddingTop: 24 },
});
