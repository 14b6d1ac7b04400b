import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { TouchableButton } from './TouchableButton';

afterEach(cleanup);

// A real button is pressed by the browser itself.
test.each(['link', 'checkbox'] as const)('the Enter key presses a %s once', (role) => {
  const press = jest.fn();
  render(<TouchableButton role={role} onPress={press} />);
  const target = screen.getByRole(role);
  fireEvent.keyDown(target, { key: 'Enter' });
  fireEvent.keyUp(target, { key: 'Enter' });
  expect(press).toHaveBeenCalledTimes(1);
});
