import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { WaitingPage } from './WaitingPage';

const onAction = jest.fn();
const group = { name: 'Slow Readers', category: 'Books' };

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [true, 'Done', 'Go on'],
  [false, 'Failed', 'Go back'],
])('displays the outcome and a button when the work is done (success: %s)', async (went, title, action) => {
  const work = jest.fn(async () => went);
  render(
    <ThemeProvider>
      <WaitingPage
        group={group}
        waiting="Working"
        work={work}
        done={{ title: 'Done', action: 'Go on', onAction }}
        failed={{ title: 'Failed', action: 'Go back', onAction }}
      />
    </ThemeProvider>,
  );
  await act(async () => void (await jest.advanceTimersByTimeAsync(2900)));
  expect([screen.queryByText('Working') === null, screen.queryByRole('button')]).toEqual([false, null]);
  await act(async () => void (await jest.advanceTimersByTimeAsync(200)));
  screen.getByText(title);
  fireEvent.press(screen.getByText(action));
  expect([work.mock.calls.length, onAction.mock.calls.length]).toEqual([1, 1]);
  onAction.mockClear();
});
