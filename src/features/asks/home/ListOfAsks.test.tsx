import { render, screen } from '@testing-library/react-native';
import { FeedService } from '@/api/FeedService';
import { Constants } from '@/core/Constants';
import type { Ask } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { StoreProvider } from '@/features/stores/StoreProvider';
import type { ScreenProps } from '@/nav/params';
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
