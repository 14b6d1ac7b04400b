import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AskService } from '@/api/AskService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { AskBandFilters } from './AskBandFilters';

test('reloads failed genres when the user returns, but not loaded ones', () => {
  const request = jest.spyOn(AskService, 'getAvailableAskGenres');
  request.mockImplementationOnce((_category, done) => done?.({ code: 1 }));
  request.mockImplementation((_category, done) => done?.(null, ['Comedy']));
  render(
    <ThemeContext value={{ Theme: buildTheme('light') }}>
      <AskBandFilters categories={['Movies']} />
    </ThemeContext>,
  );
  expect(screen.queryByText('Comedy')).toBeNull();
  const comeBack = () => act(() => EventEmitterManager.emit(null, Constants.APP_EVENTS.RESUME));
  comeBack();
  screen.getByText('Comedy');
  comeBack();
  expect(request).toHaveBeenCalledTimes(2);
});

test('reloads the genres when the list is refreshed, and keeps them if that fails', () => {
  const request = jest.spyOn(AskService, 'getAvailableAskGenres');
  const draw = (refreshCount: number) => (
    <ThemeContext value={{ Theme: buildTheme('light') }}>
      <AskBandFilters categories={['Books']} refreshCount={refreshCount} />
    </ThemeContext>
  );
  request.mockImplementationOnce((_category, done) => done?.(null, ['Fantasy']));
  render(draw(0));
  request.mockImplementationOnce((_category, done) => done?.(null, ['Fantasy', 'Poetry']));
  screen.rerender(draw(1));
  screen.getByText('Poetry');
  request.mockImplementationOnce((_category, done) => done?.({ code: 1 }));
  screen.rerender(draw(2));
  screen.getByText('Poetry');
});

test('lets the user clear a genre whose last ask has ended', () => {
  jest.spyOn(AskService, 'getAvailableAskGenres').mockImplementation((_category, done) => done?.(null, []));
  const clear = jest.fn();
  render(
    <ThemeContext value={{ Theme: buildTheme('light') }}>
      <AskBandFilters categories={['Podcasts']} activeGenre="History" onGenrePress={() => {}} onClearGenre={clear} />
    </ThemeContext>,
  );
  fireEvent.press(screen.getByRole('button', { name: 'All genres' }));
  fireEvent.press(screen.getByRole('button', { name: 'History' }));
  expect(clear).toHaveBeenCalledTimes(2);
});
