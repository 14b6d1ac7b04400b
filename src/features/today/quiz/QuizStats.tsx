import { StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import type { Quiz } from '@/core/Quiz';
import type { Item } from '@/core/types';
import { useTheme } from '@/ui/theme/useTheme';
import { favoriteWords, verbFor } from './quizWords';

interface Props {
  quiz: Quiz;
  itemsSelected: number;
  totalQuizItems?: number;
  averageSelected?: number;
  itemWithMostRecs: Item;
}

export function QuizStats({ quiz, itemsSelected, totalQuizItems, averageSelected, itemWithMostRecs }: Props) {
  const verb = verbFor(quiz.category);
  return (
    <View style={styles.stats}>
      <View style={styles.row}>
        <Stat label={`You've ${verb}`} value={`${itemsSelected}/${totalQuizItems}`} isLarge />
        {averageSelected === undefined ? null : (
          <Stat label="Average" value={`${averageSelected}/${totalQuizItems}`} isLarge />
        )}
      </View>
      {itemWithMostRecs.totalRecommendations === 0 ? null : (
        <Stat label={favoriteWords(quiz.category, itemWithMostRecs)} value={itemWithMostRecs.title} />
      )}
    </View>
  );
}

function Stat({ label, value, isLarge }: { label: string; value?: string; isLarge?: boolean }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={[styles.stat, isLarge && styles.half, { backgroundColor: Colors.CTA_BACKGROUND }]}>
      <Text style={[TextStyles.regular, { color: Colors.BLACK_65 }]}>{label}</Text>
      <Text style={[isLarge ? TextStyles.xH1 : TextStyles.h4, TextStyles.bold]}>{value}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  stats: { paddingHorizontal: Constants.PAGE_SIDE, paddingTop: 16, gap: 12 },
  row: { flexDirection: 'row', gap: 12 },
  stat: { borderRadius: 12, padding: 16, gap: 6 },
  half: { flex: 1 },
});
