import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ClubsService } from '@/api/ClubsService';
import type { Done, List } from '@/core/types';
import type { RouteParams, ScreenProps } from '@/nav/params';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ClubEventModal } from './ClubEventModal';

const list = { _id: 'l', title: 'Tea at seven', items: [{ title: 'Dune' }], club: { category: 'Books' } };
const ask = jest.spyOn(ClubsService, 'getCustomListForEvent');
const answer = (found: object) => ask.mockImplementation((_id, done: Done<List>) => done(null, found as List));

function open(params: RouteParams['ClubEventModal']) {
  const dispatch = jest.fn();
  const navigation = { dispatch, getState: () => ({ key: 's', routes: [{ key: 'k' }] }) };
  const props = { navigation, route: { key: 'k', name: 'ClubEventModal', params } };
  render(<ClubEventModal {...(props as unknown as ScreenProps<'ClubEventModal'>)} />, { wrapper: ThemeProvider });
  return dispatch;
}
const waiting = { list: {}, clubEvent: { _id: 'e' }, ctaButton: 'See Details', dismissButton: 'Go to events' };

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test('opens the list once the server has created it', () => {
  const ctaAction = jest.fn();
  answer({});
  const closed = open({ ...waiting, ctaAction });
  fireEvent.press(screen.getByText('See Details'));
  expect([closed, ctaAction].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);
  answer(list);
  act(() => jest.advanceTimersByTime(5000));
  expect([screen.getByText('Tea at seven'), screen.getByText('(1) Books')]).toHaveLength(2);
  fireEvent.press(screen.getByText('See Details'));
  expect(closed).toHaveBeenCalledTimes(1);
  expect(ctaAction).toHaveBeenCalledWith(list);
});

test('offers other events after eleven attempts without a list', () => {
  const dismissAction = jest.fn();
  answer({});
  open({ ...waiting, dismissAction });
  act(() => jest.advanceTimersByTime(120_000));
  expect(ask).toHaveBeenCalledTimes(11);
  expect(screen.queryByText('See Details')).toBeNull();
  fireEvent.press(screen.getByText('Go to events'));
  expect(dismissAction).toHaveBeenCalledTimes(1);
});

test('closes without an action when the card itself is tapped', () => {
  const act = jest.fn();
  const closed = open({ ctaAction: act, dismissAction: act });
  fireEvent.press(screen.getByText('Looks good'));
  expect([closed.mock.calls.length, act.mock.calls.length]).toEqual([1, 0]);
});
