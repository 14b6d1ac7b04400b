import { StyleSheet, Text, View } from 'react-native';
import type { GameHistory } from '@/api/routes/misc';
import { NumberHelper } from '@/core/NumberHelper';
import { useTheme } from '@/ui/theme/useTheme';
import type { GameId } from '../Games';

type Figure = [name: string, value: string | number];

export function figuresFor(game: GameId, history: Partial<GameHistory>): [Figure[], Figure[]] {
  const { totalGames = 0, totalWins = 0, totalGuesses = 0, totalTimeInGames = 0 } = history;
  const each = (sum: number) => (totalGames ? Math.round(sum / totalGames) : 0);
  return [
    [
      ['Plays', totalGames],
      ['Wins', `${totalGames ? NumberHelper.toPercent(totalWins / totalGames) : 0}%`],
      ['Top # of guesses', history.personalBestGuesses ?? 0],
    ],
    [
      ['Longest Streak', history.longestStreakDays ?? 0],
      ['Average # of guesses', each(totalGuesses)],
      ...(game === 'cinequip' ? [] : [['Average guess time', `${each(totalTimeInGames)} seconds`] satisfies Figure]),
    ],
  ];
}

export function Stats({ game, history }: { game: GameId; history: GameHistory }) {
  const { Colors, TextStyles } = useTheme().Theme;
  return (
    <View style={styles.stats}>
      <Text role="heading" aria-level={2} style={[TextStyles.h3, TextStyles.semiBold]}>
        Stats
      </Text>
      <View style={styles.columns}>
        {figuresFor(game, history).map((figures, side) => (
          <View key={side} style={styles.column}>
            {figures.map(([name, value]) => (
              <View key={name}>
                <Text style={[TextStyles.regular, { color: Colors.TEXT_GRAY_SOFT }]}>{name}</Text>
                <Text style={[TextStyles.semiBold, styles.value, { color: Colors.ARCADE.TEXT[game] }]}>{value}</Text>
              </View>
            ))}
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  stats: { gap: 12 },
  columns: { flexDirection: 'row', gap: 16 },
  column: { flex: 1, gap: 12 },
  value: { fontSize: 30, lineHeight: 38 },
});
