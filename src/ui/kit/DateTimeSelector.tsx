import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { Constants } from '@/core/Constants';
import { DOUBLE_TAP_MS, usePressGuard } from '@/core/pressGuard';
import { useStable } from '@/core/useStable';
import { DateTimePicker } from '@/platform/DateTimePicker';
import { MonthCalendar } from '@/platform/MonthCalendar';
import { shell } from '@/platform/shell';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { TimeOfDay } from './pickers/TimeOfDay';
import { TouchableButton } from './TouchableButton';

interface Props {
  date: Date;
  onChangeDate: (date: Date) => void;
}

export function DateTimeSelector({ date, onChangeDate }: Props) {
  const { Colors, TextStyles, themeName } = useTheme().Theme;
  const [open, setOpen] = useState<'calendar' | 'time' | null>(null);
  const [month, setMonth] = useState(date);
  const [today] = useState(() => new Date());
  const time = date.getTime();

  const report = useStable(() => {
    try {
      onChangeDate(date);
    } catch {
      // Ignore errors in the parent's handler. The parent already has this date.
    }
  });
  const [first] = useState(time);
  useEffect(() => {
    if (time !== first) report();
  }, [report, time, first]);

  const show = (next: typeof open) => {
    Keyboard.dismiss();
    shell.animateNextLayout();
    setMonth(date);
    setOpen(next);
  };
  const toggleCalendar = usePressGuard(() => show(open === 'calendar' ? null : 'calendar'), DOUBLE_TAP_MS);
  const pickDay = (day: Date) => {
    const next = new Date(date);
    next.setFullYear(day.getFullYear(), day.getMonth(), day.getDate());
    onChangeDate(next);
  };

  return (
    <View style={styles.box}>
      <View style={styles.day}>
        <View style={styles.row}>
          <Text style={TextStyles.h5}>Start Date</Text>
          <TouchableButton aria-expanded={open === 'calendar'} style={styles.value} onPress={() => toggleCalendar()}>
            <Text style={[TextStyles.h5, { color: Colors.PRIMARY_BLUE }]}>{date.toString().slice(0, 15)}</Text>
          </TouchableButton>
        </View>
        {open === 'calendar' ? (
          <MonthCalendar
            month={month}
            selected={date}
            minDate={today}
            onDay={pickDay}
            onMonth={setMonth}
            colors={{
              text: Colors.BLACK,
              soft: Colors.BLACK_50,
              accent: Colors.PRIMARY_BLUE,
              onAccent: DefaultColors.WHITE,
            }}
          />
        ) : null}
      </View>
      <View style={[styles.divider, { backgroundColor: Colors.EEEEEE }]} />
      <View style={[styles.row, styles.time]}>
        <Text style={TextStyles.h5}>Start Time</Text>
        <TimeOfDay date={date} active={open === 'time'} onPress={() => show('time')} onChangeDate={onChangeDate} />
      </View>
      {open === 'time' ? (
        <DateTimePicker
          mode="time"
          date={date}
          minuteStep={5}
          isDark={themeName === 'dark'}
          onConfirm={(next) => {
            onChangeDate(next);
            show(null);
          }}
          onCancel={() => show(null)}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingHorizontal: Constants.PAGE_SIDE },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  day: { marginVertical: 8 },
  value: { minHeight: 44, justifyContent: 'center' },
  divider: { height: 2 },
  time: { marginVertical: 12 },
});
