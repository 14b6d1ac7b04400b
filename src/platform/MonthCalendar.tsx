import dayjs, { type Dayjs } from 'dayjs';
import { Pressable, StyleSheet, Text, View } from 'react-native';

interface Colors {
  text: string;
  soft: string;
  accent: string;
  onAccent: string;
}

interface Props {
  /** Any day of the displayed month. */
  month: Date;
  selected?: Date;
  minDate?: Date;
  /** Days to mark with a dot, in the format "2024-05-31". */
  marked?: string[];
  onDay(day: Date): void;
  onMonth(month: Date): void;
  colors: Colors;
}

const WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** Returns the weeks of a month, starting on Sundays, with gaps for days of other months. */
function weeksOf(month: Dayjs) {
  const days: (Dayjs | null)[] = Array.from({ length: month.day() }, () => null);
  for (let day = 0; day < month.daysInMonth(); day++) days.push(month.add(day, 'day'));
  while (days.length % 7) days.push(null);
  return Array.from({ length: days.length / 7 }, (_, week) => days.slice(week * 7, week * 7 + 7));
}

export function MonthCalendar({ month, selected, minDate, marked = [], onDay, onMonth, colors }: Props) {
  const first = dayjs(month).startOf('month');
  const earliest = minDate && dayjs(minDate).startOf('day');

  const turn = (by: 1 | -1) => {
    const target = first.add(by, 'month');
    const isOver = by < 0 && !!earliest && first.isBefore(earliest.add(1, 'day'));
    return (
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={by > 0 ? 'Next month' : 'Previous month'}
        disabled={isOver}
        onPress={() => onMonth(target.toDate())}
        style={[styles.turn, isOver && styles.off]}
      >
        <Text style={[styles.arrow, { color: colors.accent }]}>{by > 0 ? '›' : '‹'}</Text>
      </Pressable>
    );
  };

  const cell = (day: Dayjs | null, column: number) => {
    if (!day) return <View key={column} style={styles.day} />;
    const isSelected = !!selected && day.isSame(selected, 'day');
    const isOver = !!earliest && day.isBefore(earliest);
    const plain = day.isSame(dayjs(), 'day') ? colors.accent : colors.text;
    const color = isSelected ? colors.onAccent : isOver ? colors.soft : plain;
    return (
      <Pressable
        key={column}
        accessibilityRole="button"
        accessibilityLabel={day.format('dddd, MMMM D, YYYY')}
        accessibilityState={{ selected: isSelected, disabled: isOver }}
        disabled={isOver}
        onPress={() => onDay(day.toDate())}
        style={styles.day}
      >
        <View style={[styles.round, isSelected && { backgroundColor: colors.accent }]}>
          <Text style={[styles.number, { color: color }]}>{day.date()}</Text>
          {marked.includes(day.format('YYYY-MM-DD')) && <View style={[styles.dot, { backgroundColor: color }]} />}
        </View>
      </Pressable>
    );
  };

  return (
    <View>
      <View style={styles.head}>
        {turn(-1)}
        <Text style={[styles.title, { color: colors.text }]}>{first.format('MMMM YYYY')}</Text>
        {turn(1)}
      </View>
      <View style={styles.week}>
        {WEEKDAYS.map((name) => (
          <Text key={name} accessibilityLabel={name} style={[styles.weekday, { color: colors.soft }]}>
            {name.slice(0, 1)}
          </Text>
        ))}
      </View>
      {weeksOf(first).map((week, n) => (
        <View key={n} style={styles.week}>
          {week.map(cell)}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontFamily: 'Inter', fontSize: 17, fontWeight: '600' },
  turn: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  off: { opacity: 0.3 },
  arrow: { fontFamily: 'Inter', fontSize: 28, lineHeight: 30 },
  week: { flexDirection: 'row' },
  weekday: { flex: 1, fontFamily: 'Inter', textAlign: 'center', fontSize: 13, paddingVertical: 6 },
  day: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
  round: { width: 38, height: 38, borderRadius: 19, alignItems: 'center', justifyContent: 'center' },
  number: { fontFamily: 'Inter', fontSize: 16 },
  dot: { position: 'absolute', bottom: 5, width: 4, height: 4, borderRadius: 2 },
});
