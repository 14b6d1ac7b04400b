import dayjs from 'dayjs';
import { StyleSheet, Text, View } from 'react-native';
import { ArcadeService } from '@/api/ArcadeService';
import { addDays, dayOf } from '@/core/days';
import { useLoadOnce } from '@/nav/useLoadOnce';
import { Glyph } from '@/ui/icons/Glyph';
import { ToggleRow } from '@/ui/kit/ToggleRow';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { gameOf, type GameId } from '../Games';
import { useReminder } from './useReminder';

interface Props {
  game: GameId;
  /** The server's name for the game. */
  gameName?: string;
  /** Days won in a row. */
  streak?: number;
}

const WEEK = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];
const GOLD = '#FFB45C';

/** Loads this week's statuses, from Sunday to Saturday. */
function useWeek(game: GameId) {
  return useLoadOnce<string[]>((done) => {
    const sunday = dayOf(dayjs().startOf('week'));
    ArcadeService.getGameStreak(game, sunday, addDays(sunday, 6)).then(
      ({ gamesByDate }) => done(null, Object.values(gamesByDate)),
      done,
    );
  });
}

export function StreakPanel({ game, gameName, streak }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const week = useWeek(game) ?? [];
  const [isOn, change] = useReminder(gameName);
  const reminder = `Notify Me for tomorrow’s ${gameOf(game)?.title ?? ''}`;

  return (
    <View style={[styles.bubble, { backgroundColor: Colors.STREAK_BUBBLE }]}>
      {streak ? (
        <Text style={[TextStyles.small, TextStyles.weightBold, { color: Colors.ARCADE.TEXT[game] }]}>
          {`${streak} DAY WIN STREAK`}
        </Text>
      ) : null}
      <Text role="heading" aria-level={2} style={[TextStyles.h4, TextStyles.semiBold]}>
        Keep The Streak Going
      </Text>
      {week.length > 0 ? (
        <View style={styles.week}>
          <View style={[styles.line, { backgroundColor: Colors.STREAK_CIRCLE }]} />
          {week.map((status, at) => (
            <Day key={at} name={WEEK[at] ?? ''} status={status} />
          ))}
        </View>
      ) : null}
      <ToggleRow label={reminder} isOn={isOn} onChange={change} style={styles.reminder}>
        <Text style={[TextStyles.regular, TextStyles.weightBold, { color: Colors.BLACK_60 }]}>{reminder}</Text>
        <Text style={[TextStyles.small, { color: Colors.BLACK_60 }]}>New Game drops at 12:00am everyday</Text>
      </ToggleRow>
    </View>
  );
}

function Day({ name, status }: { name: string; status: string }) {
  const { Colors, TextStyles } = useTheme().Theme;
  const isPlayed = status !== 'DID_NOT_PLAY' && status !== 'IN_PROGRESS';
  const isWon = status === 'VICTORY';
  const played = isWon ? GOLD : Colors.STREAK_PLAY;
  const outcome = isWon ? 'won' : 'not won';
  return (
    <View accessible role="img" aria-label={`${name}: ${isPlayed ? outcome : 'not played'}`} style={styles.day}>
      <Text style={[TextStyles.small, { color: Colors.BLACK_60 }]}>{name.charAt(0)}</Text>
      <View style={[styles.circle, { backgroundColor: isPlayed ? played : Colors.STREAK_CIRCLE }]}>
        {isPlayed ? <Glyph name="check" size={14} color={DefaultColors.WHITE} /> : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { alignItems: 'center', gap: 12, padding: 16, borderRadius: 12 },
  week: { width: '70%', flexDirection: 'row', justifyContent: 'space-between' },
  line: { position: 'absolute', left: 12, right: 12, bottom: 11, height: 2 },
  day: { alignItems: 'center', gap: 4 },
  circle: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  reminder: { width: '100%', paddingVertical: 4 },
});
