import SystemPicker from '@react-native-community/datetimepicker';
import { useState } from 'react';
import { Platform } from 'react-native';
import { PickerFrame } from './PickerFrame';

export interface DateTimePickerProps {
  mode: 'date' | 'time';
  date: Date;
  minimumDate?: Date;
  maximumDate?: Date;
  /** Steps of the minutes. */
  minuteStep?: 1 | 5 | 10 | 15 | 30;
  onConfirm(date: Date): void;
  onCancel(): void;
}

/** Asks for a day or a time. Shown while it is drawn. */
export function DateTimePicker({ mode, date, minuteStep = 1, onConfirm, onCancel, ...limits }: DateTimePickerProps) {
  const [chosen, setChosen] = useState(date);
  const options = { mode, minuteInterval: minuteStep, ...limits };
  if (Platform.OS === 'android') {
    const answer = (type: string, value?: Date) => (type === 'set' && value ? onConfirm(value) : onCancel());
    return <SystemPicker {...options} value={date} onChange={({ type }, value) => answer(type, value)} />;
  }
  return (
    <PickerFrame title={`Choose a ${mode}`} onConfirm={() => onConfirm(chosen)} onCancel={onCancel}>
      <SystemPicker
        {...options}
        value={chosen}
        display="spinner"
        onChange={(_event, value) => value && setChosen(value)}
      />
    </PickerFrame>
  );
}
