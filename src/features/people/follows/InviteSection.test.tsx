import { render, screen } from '@testing-library/react-native';
import { session } from '@/session/session';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import type { FacebookFriendsFeed } from '../useFacebookFriends';
import { InviteSection } from './InviteSection';

test('counts only the Facebook friends whom the user can still follow', () => {
  session.begin('token');
  session.setUser({ _id: 'ann', following: ['ben'], followRequestsSent: ['oona'], blockedUsers: ['dov'] });
  const rows = ['ben', 'oona', 'dov', 'maya', 'nils'].map((_id) => ({ _id }));
  render(<InviteSection friends={{ rows } as unknown as FacebookFriendsFeed} />, { wrapper: ThemeProvider });
  screen.getByText('2');
});
