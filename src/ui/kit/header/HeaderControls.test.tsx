import { fireEvent, render, screen } from '@testing-library/react-native';
import { buildTheme } from '@/ui/theme/buildTheme';
import { ThemeContext } from '@/ui/theme/useTheme';
import { TextAction } from './HeaderControls';

const value = { Theme: buildTheme('light') };

test("ignores the second tap of a double tap, which would trigger the next page's action", () => {
  const now = jest.spyOn(performance, 'now').mockReturnValue(1000);
  const passed: string[] = [];
  const open = (page: string) => {
    render(
      <ThemeContext value={value}>
        <TextAction text="Next" onPress={() => void passed.push(page)} />
      </ThemeContext>,
    );
    fireEvent.press(screen.getByRole('button', { name: 'Next' }));
    screen.unmount();
  };
  open('genres');
  now.mockReturnValue(1200);
  open('services');
  now.mockReturnValue(1600);
  open('services');
  expect(passed).toEqual(['genres', 'services']);
});
