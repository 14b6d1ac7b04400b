import { useMemo, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { itemsOf } from '@/core/Quiz';
import { MAX_WIDTH } from '@/features/items/components/picks/PickGrid';
import { ItemCard } from '@/features/items/components/views/ItemCard';
import { Person } from '@/features/people/components/Person';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { useBackOut } from '@/nav/useBackOut';
import { ownership } from '@/session/ownership';
import { ErrorBoundary } from '@/ui/kit/ErrorBoundary';
import { NavigationHeaders } from '@/ui/kit/NavigationHeaders';
import { Notice } from '@/ui/kit/Notice';
import { useHeaderOptions } from '@/ui/kit/useHeaderOptions';
import { useTheme } from '@/ui/theme/useTheme';
import { QuizStats } from './QuizStats';
import { suggestionWords } from './quizWords';
import { ResultPanel } from './ResultPanel';
import { type Found, useQuizResults } from './useQuizResults';

const HEADER = { ...NavigationHeaders.shadowHeader('Your Results'), ...NavigationHeaders.initialHeader() };
const ORIGIN = 'Quiz results';

export function TodayQuizResults({ navigation, route }: ScreenProps<'QuizResults'>) {
  const { Colors } = useTheme().Theme;
  const { items, users, ...outcome } = useQuizResults(route.params ?? {});
  const { quiz, result } = outcome;
  const others = users.rows?.filter(({ _id }) => !ownership.isOwner(_id));
  useBackOut({ navigation, route });
  useHeaderOptions(
    useMemo(
      () => ({ ...HEADER, ...NavigationHeaders.rightTextAction('Done', () => closeSelf({ navigation, route })) }),
      [navigation, route],
    ),
  );

  return (
    <ScrollView style={{ backgroundColor: Colors.WHITE }} contentContainerStyle={styles.content}>
      <ResultPanel {...outcome} />
      <Section title={suggestionWords(quiz.category, itemsOf(quiz))}>
        <Rows found={items} empty="There is nothing new for you right now.">
          {(item) => (
            <ErrorBoundary key={item._id} of={item} fallback={null}>
              <ItemCard
                item={item}
                origin={ORIGIN}
                hideOverflow
                feedStyleCard={false}
                isEmbedded={false}
                disableRecBy
                hideActionRow
              />
            </ErrorBoundary>
          )}
        </Rows>
      </Section>
      <Section title="Stats">
        <QuizStats {...outcome} />
      </Section>
      <Section title={`These users also got ${result.title ?? ''} as their result`}>
        <Rows found={{ ...users, rows: others }} empty="There is nobody to show yet.">
          {(user) => (
            <Person
              key={user._id}
              person={user}
              origin={ORIGIN}
              quiz={quiz}
              onPress={() => push('ProfileDetail', { userId: user._id })}
            />
          )}
        </Rows>
      </Section>
    </ScrollView>
  );
}
TodayQuizResults.navigationOptions = HEADER;

export default TodayQuizResults;

interface RowsProps<T> {
  found: Found<T>;
  empty: string;
  children: (row: T) => ReactNode;
}

function Rows<T>({ found: { rows, retry }, empty, children }: RowsProps<T>) {
  if (retry) return <Notice text="This couldn’t be loaded." onRetry={retry} />;
  return rows?.length === 0 ? <Notice text={empty} /> : rows?.map(children);
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  const { TextStyles } = useTheme().Theme;
  return (
    <View style={styles.section}>
      <Text role="heading" aria-level={2} style={[TextStyles.h3, TextStyles.bold, styles.heading]}>
        {title}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: 48 },
  section: { width: '100%', maxWidth: MAX_WIDTH, alignSelf: 'center', paddingTop: 32 },
  heading: { paddingHorizontal: Constants.PAGE_SIDE, lineHeight: 26 },
});
