import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { dialogs } from '@/platform/dialogs';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ReportContentModal } from './ReportContentModal';

test('keeps the text of a closed report, and calls back only once if the user closes the form before the response arrives', async () => {
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  session.begin('token');
  session.setUser({ _id: 'ann' });
  fakeServer({});
  render(<ReportContentModal />, { wrapper: ThemeProvider });
  const callback = jest.fn();
  const report = (more: object) =>
    act(() => EventEmitterManager.emit(null, EVENTS.SHOW_REPORT_CONTENT_MODAL, { reportedUser: 'ben', ...more }));

  report({});
  fireEvent.changeText(screen.getByLabelText(/DETAILS/), 'Only advertisements.');
  fireEvent.press(screen.getByText('Cancel'));
  report({ callback });
  expect(screen.getByLabelText(/DETAILS/).props.value).toBe('Only advertisements.');
  fireEvent.press(screen.getByRole('button', { name: 'Report' }));
  fireEvent.press(screen.getByText('Cancel'));
  report({});
  await act(settled);
  const [title, , buttons] = alert.mock.calls[0]!;
  expect(title).toBe('Report Sent');
  act(() => buttons!.find(({ style }) => style === 'cancel')!.onPress!());
  expect(callback).toHaveBeenCalledTimes(1);
  // The next report was opened in the meantime and stays open.
  expect(screen.getByRole('button', { name: 'Report' })).toBeTruthy();
});
