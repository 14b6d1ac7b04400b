import SystemPicker from '@react-native-community/datetimepicker';
import { useEffect, useRef, useState } from 'react';
import { Platform } from 'react-native';
import { PickerFrame } from './PickerFrame';

export interface DateTimePickerProps {
  mode: 'date' | 'time';
  date: Date;
  minimumDate?: Date;
  maximumDate?: Date;
  minuteStep?: 1 | 5 | 10 | 15 | 30;
  /** Whether the app's theme is dark. The system's color scheme may differ in browsers. */
  isDark: boolean;
  onConfirm(date: Date): void;
  onCancel(): void;
}

/** iPhones round the displayed time down to the step. Returns that time, so that "Done" confirms what the user sees. */
function displayedTime(date: Date, minuteStep: number) {
  const shown = new Date(date);
  shown.setMinutes(Math.floor(date.getMinutes() / minuteStep) * minuteStep, 0, 0);
  return shown;
}

/** The picker is open as long as it is mounted. */
export function DateTimePicker(props: DateTimePickerProps) {
  const { mode, date, minuteStep = 1, isDark, onConfirm, onCancel, ...limits } = props;
  const [chosen, setChosen] = useState(() => (mode === 'time' ? displayedTime(date, minuteStep) : date));
  const options = { mode, minuteInterval: minuteStep, ...limits };
  const latest = useRef({ onConfirm, onCancel });
  useEffect(() => void (latest.current = { onConfirm, onCancel }));
  // Keep the same functions, because Android would reopen its dialog if they changed.
  const [answers] = useState(() => ({
    onValueChange: (_event: unknown, value: Date) => latest.current.onConfirm(value),
    onDismiss: () => latest.current.onCancel(),
  }));
  if (Platform.OS === 'android') return <SystemPicker {...options} {...answers} value={date} />;
  return (
    <PickerFrame title={`Choose a ${mode}`} isDark={isDark} onConfirm={() => onConfirm(chosen)} onCancel={onCancel}>
      <SystemPicker {...options} value={chosen} display="spinner" onValueChange={(_event, value) => setChosen(value)} />
    </PickerFrame>
  );
}
