import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { dialogs } from '@/platform/dialogs';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { EventActions } from './EventActions';

test.each([
  ['invites friends to an event', {}, /Come to this live event with me!\nhttp.+\/events\/e$/],
  ['invites nobody to an event that has ended', { ended: true }, /Check out this live event!\nhttp.+\/events\/e$/],
  ['invites nobody to an event whose time is over', { endTime: '2020-01-01T20:00:00Z' }, /Check out this live event!/],
])('%s', async (_name, state, message) => {
  const share = jest.spyOn(dialogs, 'share').mockResolvedValue(true);
  render(<EventActions event={{ _id: 'e', ...state }} inTray={false} />, { wrapper: ThemeProvider });
  await act(async () => fireEvent.press(screen.getByText('Share')));
  expect(share.mock.calls.at(-1)![0].message).toMatch(message);
});
