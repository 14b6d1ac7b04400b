import { render, screen } from '@testing-library/react-native';
import type { Ask } from '@/core/types';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { PosterStrip } from './PosterStrip';

test.each([
  ['1 Movie total', ['Movies']],
  ['2 Shows total', ['Shows', 'Shows']],
  ['2 TV & Movies total', ['Movies', 'Shows']],
])('says "%s" if an ask for films and shows has suggestions in %j', (text, categories) => {
  const suggestions = categories.map((category, at) => ({ _id: `${at}`, itemInfo: { categories: [category] } }));
  const ask = { _id: 'a', categories: ['Movies', 'Shows'], suggestions } as Ask;
  render(<PosterStrip ask={ask} />, { wrapper: ThemeProvider });
  screen.getByText(text);
});
