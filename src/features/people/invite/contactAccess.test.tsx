import { fireEvent, render, screen } from '@testing-library/react-native';
import { contacts } from '@/platform/contacts';
import { permissions } from '@/platform/permissions';
import { session } from '@/session/session';
import { fakeServer } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { InviteContactsView } from '../components/InviteContactsView';
import { useContactAccess } from './useContactAccess';

const Contacts = () => <InviteContactsView {...useContactAccess()} />;

test("says that the contacts can't be read, not that there are none, and offers to retry", async () => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  fakeServer({}, {});
  jest.spyOn(permissions, 'check').mockResolvedValue('granted');
  const dora = { id: '1', firstName: 'Dora', lastName: 'Lind', phones: ['503 555 0100'], emails: [] };
  jest.spyOn(contacts, 'all').mockRejectedValueOnce(new Error('Locked')).mockResolvedValue([dora]);
  render(<Contacts />, { wrapper: ThemeProvider });
  await screen.findByText('Your contacts could not be read.');
  fireEvent.press(screen.getByText('Try again'));
  await screen.findByText(/Dora/);
});

test('lets users who have allowed access to only some contacts choose more', async () => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
  fakeServer({}, {});
  jest.spyOn(permissions, 'check').mockResolvedValue('granted');
  jest.spyOn(contacts, 'isPartial').mockResolvedValue(true);
  const [dora, alma] = ['Dora', 'Alma'].map((firstName) => ({
    id: firstName,
    firstName,
    lastName: 'Lind',
    phones: ['503 555 0100'],
    emails: [],
  }));
  const all = jest.spyOn(contacts, 'all').mockResolvedValue([dora!]);
  jest.spyOn(contacts, 'chooseMore').mockImplementation(async () => void all.mockResolvedValue([dora!, alma!]));
  render(<Contacts />, { wrapper: ThemeProvider });
  fireEvent.press(await screen.findByText(/Choose more/));
  await screen.findByText(/Alma/);
});
