import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { ActionSheetEvent } from '@/core/models/ActionSheetEvent';
import { shell } from '@/platform/shell';
import { SheetFrame } from '@/ui/kit/modals/SheetFrame';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ActionSheet } from './ActionSheet';

const back: (() => boolean)[] = [];
jest.spyOn(shell, 'onBack').mockImplementation((handler) => {
  back.push(() => handler('back'));
  return () => void back.pop();
});
const ask = (options: string[], pick: (index: number) => void) => {
  const request = new ActionSheetEvent(options, options.length - 1, pick);
  act(() => EventEmitterManager.emit(null, Constants.EVENTS.SHOW_ACTION_SHEET, request));
};
const pass = (ms: number) => act(() => void jest.advanceTimersByTime(ms));

test("keeps a sheet open when the sheet that opened it closes, and doesn't call back when Back closes it", () => {
  jest.useFakeTimers();
  render(<ActionSheet />, { wrapper: ThemeProvider });
  const second = jest.fn();
  ask(['Feedback', 'Cancel'], () => ask(['Good', 'Bad', 'Cancel'], second));
  pass(300);
  fireEvent.press(screen.getByText('Feedback'));
  pass(1000);
  expect(screen.getByText('Bad')).toBeTruthy();
  expect(back).toHaveLength(1);

  act(() => void back[0]!());
  pass(1000);
  expect(screen.queryByText('Bad')).toBeNull();
  expect([second.mock.calls, back]).toEqual([[], []]);
});

test("doesn't close the next sheet when an animation of the previous one ends", () => {
  jest.useFakeTimers();
  const closes: (() => void)[] = [];
  render(
    <SheetFrame event={Constants.EVENTS.SHOW_ACTION_SHEET} heightOf={() => 100}>
      {({ options }, close) => {
        closes.push(close);
        return <Text>{options[0]}</Text>;
      }}
    </SheetFrame>,
    { wrapper: ThemeProvider },
  );
  ask(['First'], () => {});
  pass(300);
  const first = closes.at(-1)!;
  act(first);
  ask(['Second'], () => {});
  pass(300);
  act(first);
  pass(1000);
  expect(screen.getByText('Second')).toBeTruthy();
});
