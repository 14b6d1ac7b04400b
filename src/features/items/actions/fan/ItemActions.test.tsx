import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { TODAY_EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { PlainEvent } from '@/core/events';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { session } from '@/session/session';
import { fakeServer } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ItemActions, type ItemActionsProps } from './ItemActions';

const { CLOSE_ITEM_ACTIONS, EXPAND_ITEM_ACTIONS } = TODAY_EVENTS;
const film = { thirdPartyId: '1', categories: ['Movies'], title: 'Up' };
const pass = (ms: number) => act(async () => void (await jest.advanceTimersByTimeAsync(ms)));
const isFanShown = () => !!screen.queryByRole('button', { name: 'Disliked' });
const emit = (event: PlainEvent) => act(() => EventEmitterManager.emit(null, event));

function show(props: Partial<ItemActionsProps>) {
  jest.useFakeTimers();
  session.begin('token');
  session.setUser({ _id: 'ann' });
  fakeServer({}, {}, {});
  render(
    <StoreProvider>
      <ThemeProvider>
        <ItemActions item={film} showSave {...props} />
      </ThemeProvider>
    </StoreProvider>,
  );
}
afterEach(() => jest.useRealTimers());

test('opens the fan when the item is marked as done, and closes it after a while', async () => {
  show({});
  expect(isFanShown()).toBe(false);
  fireEvent.press(screen.getByRole('button', { name: 'Seen it' }));
  await pass(4500);
  expect(isFanShown()).toBe(true);
  await pass(2000);
  expect(isFanShown()).toBe(false);
});

test('doesn’t display another user’s marks as the user’s own', () => {
  show({ item: { ...film, doneIt: true, recommended: true, bookmarked: true } });
  screen.getByRole('button', { name: 'Seen it' });
  expect(screen.queryByRole('button', { selected: true })).toBeNull();
});

test('keeps the fan open during a walkthrough until the walkthrough closes it', async () => {
  show({ walkthroughRateId: 'rate', expandEvent: EXPAND_ITEM_ACTIONS, closeEvent: CLOSE_ITEM_ACTIONS });
  emit(EXPAND_ITEM_ACTIONS);
  await pass(900);
  expect(isFanShown()).toBe(false);
  await pass(9000);
  expect(isFanShown()).toBe(true);
  emit(CLOSE_ITEM_ACTIONS);
  await pass(1000);
  expect(isFanShown()).toBe(false);
});
