import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ClubsService } from '@/api/ClubsService';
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

test('shows that a group is being joined', () => {
  const join = jest.spyOn(ClubsService, 'join').mockImplementation(() => {});
  render(<FollowUsersCard cardType="group-follow" cardInfo={{ club: { _id: 'g1', name: 'Heists' } }} />, {
    wrapper: ThemeProvider,
  });
  const button = () => screen.getByRole('button', { name: /Heists/ });
  fireEvent.press(button());
  expect(button()).toBeBusy();
  act(() => join.mock.lastCall![2]!(null));
  screen.getByRole('button', { name: 'Following Heists' });
  expect(button()).not.toBeBusy();
});
