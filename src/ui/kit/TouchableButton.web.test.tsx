import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { TouchableButton } from './TouchableButton';

afterEach(cleanup);

// Buttons aren't tested, because browsers handle their keys.
test.each([
  ['Enter', 'link'],
  ['Enter', 'checkbox'],
  [' ', 'checkbox'],
  [' ', 'radio'],
] as const)('handles the key "%s" once on an element with the role "%s"', (key, role) => {
  const press = jest.fn();
  render(<TouchableButton role={role} onPress={press} />);
  const target = screen.getByRole(role);
  fireEvent.keyDown(target, { key });
  fireEvent.keyUp(target, { key });
  expect(press).toHaveBeenCalledTimes(1);
});
