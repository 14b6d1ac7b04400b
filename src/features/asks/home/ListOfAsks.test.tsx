import { render, screen } from '@testing-library/react-native';
import { FeedService } from '@/api/FeedService';
import { Constants } from '@/core/Constants';
import type { Ask } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { StoreProvider } from '@/features/stores/StoreProvider';
import type { ScreenProps } from '@/nav/params';
import { session } from '@/session/session';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ListOfAsks } from './ListOfAsks';

const ask = (_id: string, owner: string): Ask => ({ _id, owner, askText: `by ${owner}`, categories: ['Books'] });

function open(params: ScreenProps<'ListOfAsks'>['route']['params']) {
  const props = { route: { params } } as unknown as ScreenProps<'ListOfAsks'>;
  render(
    <ThemeProvider>
      <StoreProvider>
        <ListOfAsks {...props} />
      </StoreProvider>
    </ThemeProvider>,
  );
}

test('lists only asks from the app’s own account when opened from their band', async () => {
  globalRootStore.askStore.updateAsk(ask('1', 'ben'));
  jest
    .spyOn(FeedService, 'getListOfKVAsks')
    .mockImplementation((_category, _size, done) => done?.(null, { feed: { data: [ask('2', 'korvanta')] } } as never));
  open({ key: Constants.DISCOVER_BANDS.RECENT_KORVANTA_ASKS, category: 'Books', hideHeader: true });
  await screen.findByRole('link', { name: 'by korvanta' });
  expect(screen.queryByRole('link', { name: 'by ben' })).toBeNull();
});

test('lists the asks of a category that a link names in lowercase', async () => {
  jest
    .spyOn(FeedService, 'getListOfAsks')
    .mockImplementation((_category, _size, done) => done?.(null, { feed: { data: [ask('3', 'cleo')] } } as never));
  open({ category: 'books', hideHeader: true });
  await screen.findByRole('link', { name: 'by cleo' });
});

test("includes the user's own asks if it has no section for them", async () => {
  session.begin('token');
  session.setUser({ _id: 'me' });
  const found = [ask('4', 'me'), { ...ask('5', 'me'), club: { _id: 'tea', isPrivate: true } }, ask('6', 'dov')];
  jest
    .spyOn(FeedService, 'getListOfAsks')
    .mockImplementation((_category, _size, done) => done?.(null, { feed: { data: found } } as never));
  open({ category: 'Books', hideHeader: true });
  await screen.findByRole('link', { name: 'by dov' });
  expect(screen.getAllByRole('link', { name: 'by me' })).toHaveLength(1);
});
