import { Picker } from '@react-native-picker/picker';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState, type ReactElement } from 'react';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { DateTimeSelector } from '../DateTimeSelector';
import { ZephrinPicker } from '../ZephrinPicker';

const value = { Theme: buildTheme('light') };
const show = (element: ReactElement) => render(<ThemeContext value={value}>{element}</ThemeContext>);

test('selects nothing if the user picks the first row', () => {
  const onValueChange = jest.fn();
  const data = ['Film', 'Book'].map((label) => ({ label, value: label }));
  show(<ZephrinPicker isVisible onHide={() => {}} data={data} onValueChange={onValueChange} />);
  const turn = (row: number) => fireEvent(screen.UNSAFE_getByType(Picker), 'valueChange', row);
  turn(2);
  turn(0);
  expect(onValueChange.mock.calls).toEqual([[data[1], 1], []]);
});

/** A parent that stores a copy of each date instead of the date itself. */
function Owner({ start, told }: { start: Date; told: Date[] }) {
  const [date, setDate] = useState(start);
  const change = (next: Date) => {
    told.push(next);
    setDate(new Date(next));
  };
  return <DateTimeSelector date={date} onChangeDate={change} />;
}

describe('the start of an event', () => {
  beforeAll(() => jest.useFakeTimers({ now: new Date(2031, 0, 30, 9) }));
  afterAll(() => jest.useRealTimers());

  test('keeps the time when the day changes, and disables past days', () => {
    const told: Date[] = [];
    show(<Owner start={new Date(2031, 0, 31, 10, 15)} told={told} />);
    fireEvent.press(screen.getByText('Fri Jan 31 2031'));
    expect(screen.getByRole('button', { name: 'Wednesday, January 29, 2031' })).toBeDisabled();
    expect(screen.getByRole('button', { name: 'Thursday, January 30, 2031' })).toBeEnabled();
    fireEvent.press(screen.getByRole('button', { name: 'Next month' }));
    fireEvent.press(screen.getByRole('button', { name: 'Friday, February 14, 2031' }));
    expect(told.at(-1)).toEqual(new Date(2031, 1, 14, 10, 15));
    expect(told.length).toBeLessThan(4);
  });

  test.each([
    [11, 30, 23],
    [12, 5, 0],
  ])('switches between AM and PM on the same day: hour %i, minute %i becomes hour %i', (hour, minute, turned) => {
    const told: Date[] = [];
    show(<Owner start={new Date(2031, 0, 31, hour, minute)} told={told} />);
    fireEvent.press(screen.getByRole('switch'));
    expect(told[0]).toEqual(new Date(2031, 0, 31, turned, minute));
  });
});
