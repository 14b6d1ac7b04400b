import { act, render, screen } from '@testing-library/react-native';
import { ArcadeService } from '@/api/ArcadeService';
import { APP_EVENTS } from '@/core/constants/appEvents';
import { today } from '@/core/days';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ArcadeHome } from './ArcadeHome';

test("reloads today's games when the user returns, if they failed to load", async () => {
  const ask = jest.spyOn(ArcadeService, 'getGameStreak').mockRejectedValue(new Error('offline'));
  render(
    <StoreProvider>
      <ArcadeHome />
    </StoreProvider>,
    { wrapper: ThemeProvider },
  );
  await act(async () => {});
  expect(screen.queryByText('Play Game')).toBeNull();
  ask.mockResolvedValue({ gamesByDate: { [today()]: 'DID_NOT_PLAY' } });
  await act(async () => EventEmitterManager.emit(null, APP_EVENTS.RESUME));
  expect(screen.getAllByText('Play Game')).toHaveLength(4);
});
