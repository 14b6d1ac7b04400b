import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { DialogHost } from './DialogHost';
import { dialogs } from './dialogs';
import { shell } from './shell';

const answers: string[] = [];
const button = (text: string, style?: 'cancel') => ({ text, style, onPress: () => void answers.push(text) });
const ask = (title: string, buttons: ReturnType<typeof button>[], options?: { cancelable: boolean }) =>
  act(() => dialogs.alert(title, 'Really?', buttons, options));
const escape = () => act(() => void fireEvent.keyUp(document.activeElement ?? document.body, { key: 'Escape' }));

beforeEach(() => {
  answers.length = 0;
  render(<DialogHost />);
});
afterEach(cleanup);

test('stacks dialogs and closes each with one answer', () => {
  ask('Delete?', [button('Keep', 'cancel'), button('Delete')]);
  ask('Offline', [button('OK')]);
  expect(screen.queryByRole('alertdialog', { name: 'Delete?' })).toBeNull();
  const ok = screen.getByRole('button', { name: 'OK' });
  fireEvent.click(ok);
  fireEvent.click(ok);
  expect(screen.getByRole('alertdialog', { name: 'Delete?' })).toBeTruthy();
  escape();
  expect(screen.queryByRole('alertdialog')).toBeNull();
  expect(answers).toEqual(['OK', 'Keep']);
});

test('ignores Escape and Back in a dialog that must be answered, and doesn’t pass them to the screen below', () => {
  const below = jest.fn(() => true);
  const stop = shell.onBack(below);
  ask('Permissions', [button('Maybe Later'), button('Open Settings', 'cancel')], { cancelable: false });
  escape();
  expect(screen.getByRole('alertdialog')).toBeTruthy();
  fireEvent.click(screen.getByRole('button', { name: 'Maybe Later' }));
  expect([answers, below.mock.calls]).toEqual([['Maybe Later'], []]);
  escape();
  expect(below).toHaveBeenCalledTimes(1);
  stop();
});

test("returns the index of a sheet's selected option, or of its cancel button on Escape", () => {
  const picked: number[] = [];
  const sheet = { options: ['Edit', 'Delete', 'Cancel'], cancelButtonIndex: 2 };
  act(() => dialogs.actionSheet(sheet, (index) => picked.push(index)));
  fireEvent.click(screen.getByRole('button', { name: 'Delete' }));
  act(() => dialogs.actionSheet(sheet, (index) => picked.push(index)));
  escape();
  expect(picked).toEqual([1, 2]);
});
