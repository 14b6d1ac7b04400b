import { useState } from 'react';
import type { DateTimePickerProps } from './DateTimePicker';
import { PickerFrame } from './PickerFrame';

const two = (number: number) => String(number).padStart(2, '0');
const dayOf = (date: Date) => `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
const timeOf = (date: Date) => `${two(date.getHours())}:${two(date.getMinutes())}`;

/** Applies the field's date or time to `date` in local time. `new Date('2023-03-03')` would be UTC. */
export function withField(date: Date, mode: 'date' | 'time', field: string) {
  const [first = 0, second = 0, third = 1] = field.split(/[-:]/).map(Number);
  const next = new Date(date);
  // If the user types "24" as the year, the browser reports the year 24.
  if (mode === 'date') next.setFullYear(first < 100 ? 2000 + first : first, second - 1, third);
  else next.setHours(first, second, 0, 0);
  return next;
}

export function DateTimePicker(props: DateTimePickerProps) {
  const { mode, date, minimumDate, maximumDate, minuteStep = 1, isDark, onConfirm, onCancel } = props;
  const [field, setField] = useState(mode === 'date' ? dayOf(date) : timeOf(date));
  const limits = mode === 'date' && { min: minimumDate && dayOf(minimumDate), max: maximumDate && dayOf(maximumDate) };

  return (
    <PickerFrame
      title={`Choose a ${mode}`}
      isDark={isDark}
      onConfirm={() => (field ? onConfirm(withField(date, mode, field)) : onCancel())}
      onCancel={onCancel}
    >
      <input
        type={mode}
        aria-label={mode === 'date' ? 'Date' : 'Time'}
        value={field}
        step={mode === 'time' ? minuteStep * 60 : undefined}
        {...limits}
        onChange={({ currentTarget }) => setField(currentTarget.value)}
        style={{ font: '20px Inter, system-ui', padding: 12, margin: 12, borderRadius: 8, border: '1px solid #8889' }}
      />
    </PickerFrame>
  );
}
