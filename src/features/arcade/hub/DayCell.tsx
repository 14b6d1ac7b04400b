import dayjs from 'dayjs';
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, Text, View } from 'react-native';
import { arcadeEvents } from '@/analytics/events/arcade';
import { addDays } from '@/core/days';
import { usePressGuard } from '@/core/pressGuard';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import { ZephrinButton } from '@/ui/kit/Button';
import { useTheme } from '@/ui/theme/useTheme';
import { gameOf, type GameId } from '../Games';

interface Props {
  game: GameId;
  /** "YYYY-MM-DD", like `today`. */
  day: string;
  today: string;
  origin: string;
}

const PLAYABLE: Record<string, string> = { DID_NOT_PLAY: 'Play', IN_PROGRESS: 'Resume' };

/**
 * Returns a title and a subtitle. For the last three days, these are "Today" or the weekday, and "May 3, 2024". For
 * earlier days, they are "May 3" and "2024".
 */
function wordsFor(day: string, today: string) {
  const date = dayjs(day);
  if (day < addDays(today, -2)) return [date.format('MMM D'), date.format('YYYY')];
  return [day === today ? 'Today' : date.format('dddd'), date.format('MMM D, YYYY')];
}

export const DayCell = observer(function DayCell({ game, day, today, origin }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const { route, icon } = gameOf(game)!;
  const label = PLAYABLE[useStores().arcadeStore[`${game}Map`].get(day) ?? ''];
  const [name = '', date = ''] = wordsFor(day, today);
  const open = usePressGuard(() => {
    push(route, label && day === today ? { origin } : { date: day, origin });
    if (label)
      arcadeEvents.gameState({ game: route, step: 'Game Started', gameData: { gameDate: day }, archive: true, origin });
  });

  return (
    <View style={[styles.cell, { borderColor: Colors.ARCADE.TEXT[game] }]}>
      <Image source={icon} alt="" tintColor={Colors.BLACK} style={styles.icon} />
      <Text style={[TextStyles.h4, TextStyles.weightBold]}>{name}</Text>
      <Text style={[TextStyles.small, styles.date, { color: Colors.BLACK_70 }]}>{date}</Text>
      <ZephrinButton
        aria-label={`${label ?? 'See Results'}: ${name}, ${date}`}
        text={label ?? 'See Results'}
        backgroundStyle={[
          styles.button,
          { borderColor: Colors.BLACK, backgroundColor: label ? Colors.BLACK : 'transparent' },
        ]}
        textStyle={[TextStyles.regular, TextStyles.semiBold, { color: label ? Colors.WHITE : Colors.BLACK }]}
        onPress={open}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  cell: { alignItems: 'center', gap: 4, padding: 12, borderWidth: 2, borderRadius: 12 },
  icon: { width: 32, height: 32 },
  date: { textTransform: 'uppercase' },
  button: { minWidth: 120, marginTop: 8, borderWidth: 1, borderRadius: 22 },
});
