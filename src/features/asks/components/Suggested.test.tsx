import { render, screen } from '@testing-library/react-native';
import type { User } from '@/core/types';
import { session } from '@/session/session';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { Suggested } from './Suggested';

const ann = { _id: 'ann', firstName: 'Ann' };
const ben = { _id: 'ben', firstName: 'Ben' };
const cleo = { _id: 'cleo', firstName: 'Cleo' };

test.each<[string, User[], string]>([
  ['has voted', [ben, cleo], 'Suggested by Ben and upvoted by 1 other'],
  ['has taken the vote back', [ann], 'Suggested by Ben and upvoted by 1 other'],
  ['has voted again after others', [ann, cleo, ben], 'Suggested by Ben and upvoted by 2 others'],
  ['is the only voter', [ben], 'Suggested by Ben'],
])('names and shows the suggester, not the first voter, if the suggester %s', (_, likes, text) => {
  session.setUser(ann);
  const suggestion = { _id: likes.map(({ _id }) => _id).join(), suggestedBy: ben, likes };
  render(
    <ThemeProvider>
      <Suggested suggestion={suggestion} />
    </ThemeProvider>,
  );
  expect(screen.getByText(text)).toBeTruthy();
  const [initial] = screen.getAllByText(/^[ABC]$/, { includeHiddenElements: true });
  expect(initial).toHaveTextContent('B');
});

test('doesn’t name a suggester whom the user has blocked', () => {
  session.setUser({ ...ann, blockedUsers: ['ben'] });
  render(
    <ThemeProvider>
      <Suggested suggestion={{ _id: 'blocked', suggestedBy: ben, likes: [ben, cleo, ann] }} />
    </ThemeProvider>,
  );
  expect(screen.getByText('Suggested by Cleo and upvoted by 1 other')).toBeTruthy();
});
