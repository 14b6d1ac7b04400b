import { fireEvent, render, screen } from '@testing-library/react-native';
import { DateTimePicker } from './DateTimePicker';

jest.mock('@react-native-community/datetimepicker', () => () => null);

test('confirms the time that iPhones display, rounded down to the step', () => {
  const onConfirm = jest.fn();
  const props = { isDark: false, onConfirm, onCancel() {} };
  render(<DateTimePicker mode="time" minuteStep={5} date={new Date(2027, 0, 3, 18, 3, 20)} {...props} />);
  fireEvent.press(screen.getByText('Done'));
  expect(onConfirm.mock.calls).toEqual([[new Date(2027, 0, 3, 18, 0)]]);
});
