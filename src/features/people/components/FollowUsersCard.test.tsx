import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { UserService } from '@/api/UserService';
import { session } from '@/session/session';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { FollowUsersCard } from './FollowUsersCard';

test("offers to follow only people whom the user doesn't follow yet, even after changes on other pages", () => {
  session.begin('token');
  session.setUser({ _id: 'ann', following: [] });
  const follow = jest.spyOn(UserService, 'followAll').mockImplementation(() => {});
  const users = [{ _id: 'ben' }, { _id: 'maya' }];
  render(<FollowUsersCard cardType="user-follow" cardInfo={{ title: 'Alike', users }} />, { wrapper: ThemeProvider });
  screen.getByLabelText('Follow All: Alike');

  act(() => session.setUser({ _id: 'ann', following: ['ben'] }));
  fireEvent.press(screen.getByLabelText('Follow: Alike'));
  expect(follow.mock.calls[0]![0]).toEqual(['maya']);

  act(() => session.setUser({ _id: 'ann', following: ['ben', 'maya'] }));
  screen.getByLabelText('Following: Alike');
  act(() => session.setUser({ _id: 'ann', following: [] }));
  screen.getByLabelText('Follow All: Alike');
  act(() => session.setUser({ _id: 'ann', following: [], blockedUsers: ['ben'] }));
  fireEvent.press(screen.getByLabelText('Follow: Alike'));
  expect(follow.mock.lastCall![0]).toEqual(['maya']);
});
