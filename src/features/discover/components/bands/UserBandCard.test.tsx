import { render, screen } from '@testing-library/react-native';
import { people } from '@/records/tables';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { UserBandCard } from './UserBandCard';

test('gives the same reason for a suggestion after the user has opened the profile, which contains a city', () => {
  people.upsertAll([{ _id: 'cleo', firstName: 'Cleo', cityState: 'Bergen' }]);
  render(<UserBandCard data={{ _id: 'cleo', recommendedCount: 5 }} />, { wrapper: ThemeProvider });
  expect(screen.queryByText(/Popular in/)).toBeNull();
  expect(screen.getByText('Featured Korvantar')).toBeTruthy();
});
