import dayjs from 'dayjs';
import { StyleSheet, Text, View } from 'react-native';
import { DOUBLE_TAP_MS, usePressGuard } from '@/core/pressGuard';
import { useTheme } from '@/ui/theme/useTheme';
import { TouchableButton } from '../TouchableButton';

interface Props {
  date: Date;
  /** Whether the picker is open. */
  active: boolean;
  onPress: () => void;
  onChangeDate: (date: Date) => void;
}

export function TimeOfDay({ date, active, onPress, onChangeDate }: Props) {
  const { Colors, TextStyles } = useTheme().Theme;
  const [hour, minutes] = dayjs(date).format('h:mm').split(':');
  const isMorning = date.getHours() < 12;
  const digits = [TextStyles.h5, { color: active ? Colors.PRIMARY_BLUE : Colors.DARK_GREY }];

  const turnHalf = usePressGuard(() => {
    const next = new Date(date);
    next.setHours(date.getHours() + (isMorning ? 12 : -12));
    onChangeDate(next);
  }, DOUBLE_TAP_MS);
  const half = (label: string, on: boolean) => (
    <View style={[styles.half, on && { backgroundColor: Colors.WHITE }]}>
      <Text style={TextStyles.h5}>{label}</Text>
    </View>
  );

  return (
    <View style={styles.row}>
      <TouchableButton aria-label={`Start time, ${hour}:${minutes}`} style={styles.touch} onPress={onPress}>
        <View
          style={[
            styles.box,
            { backgroundColor: active ? Colors['0A84FF1A'] : Colors.EEEEEE },
            active && { borderWidth: 1, borderColor: Colors.PRIMARY_BLUE },
          ]}
        >
          <Text style={digits}>{hour}</Text>
          <Text style={[digits, styles.colon]}>:</Text>
          <Text style={digits}>{minutes}</Text>
        </View>
      </TouchableButton>
      <TouchableButton
        role="switch"
        aria-label="Afternoon"
        aria-checked={!isMorning}
        style={styles.touch}
        onPress={() => turnHalf()}
      >
        <View style={[styles.halves, { backgroundColor: Colors.D1D1D6 }]}>
          {half('AM', isMorning)}
          {half('PM', !isMorning)}
        </View>
      </TouchableButton>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  touch: { minHeight: 44, justifyContent: 'center' },
  box: { height: 35, width: 65, borderRadius: 6, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  colon: { marginHorizontal: 2 },
  halves: { height: 34, width: 80, borderRadius: 8, paddingHorizontal: 3, flexDirection: 'row', alignItems: 'center' },
  half: { height: '82%', width: '50%', borderRadius: 6, alignItems: 'center', justifyContent: 'center' },
});
