import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { FeedbackHelper } from '@/features/items/components/menus/FeedbackHelper';
import { globalRootStore } from '@/features/stores/RootStore';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { itemRecords } from '@/records/items/records';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { ListItemCard, ListItemCardLive } from './ListItemCard';
import type { ListItem } from './ListTip';

const ben = { _id: 'ben', firstName: 'Ben' };
const heat: ListItem = { _id: 'i1', thirdPartyId: 1, title: 'Heat', categories: ['Movies'] };
const list = { _id: 'l1', owner: ben, live: true };

async function show(Card: typeof ListItemCard, item: ListItem, owner: string | typeof ben = ben) {
  render(
    <StoreProvider>
      <ThemeProvider>
        <Card item={item} list={{ ...list, owner }} />
      </ThemeProvider>
    </StoreProvider>,
  );
  await act(settled);
}

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'ann', firstName: 'Ann' });
});

test.each([
  [0, false, null],
  [1, false, 'Rated by 1 other'],
  [1234, false, 'Rated by 1,234 others'],
  [1, true, 'Rated by you'],
  [2, true, 'Rated by you and 1 other'],
  [3, true, 'Rated by you and 2 others'],
])(
  'shows who has rated an item (ratings: %d, one by the user: %s): %s',
  async (totalRecommendations, isMine, words) => {
    await show(ListItemCardLive, { ...heat, totalRecommendations, userLikes: isMine ? [{ _id: 'ann' }] : [] });
    expect(screen.queryByText(/^Rated by/)?.props.children ?? null).toBe(words);
  },
);

test("counts the user's new rating immediately", async () => {
  await show(ListItemCardLive, { ...heat, totalRecommendations: 2, userLikes: [ben] });
  fakeServer({ item: { ...heat, rating: 3 } });
  await act(async () => {
    globalRootStore.itemStore.addRating(heat, 3);
    await settled();
  });
  screen.getByText('Rated by you and 2 others');
});

test.each<[string, ListItem['sourceUser'], string | typeof ben, 'showPersonalFeedbackOptions' | 'showFeedbackOptions']>(
  [
    ['another user’s item', ben, ben, 'showFeedbackOptions'],
    ['an item that the user has added', 'ann', ben, 'showPersonalFeedbackOptions'],
    ['an item of the user’s own list', ben, 'ann', 'showPersonalFeedbackOptions'],
  ],
)('opens the right menu for %s', async (_, sourceUser, owner, menu) => {
  const opened = jest.spyOn(FeedbackHelper, menu).mockImplementation(() => {});
  await show(ListItemCard, { ...heat, sourceUser }, owner);
  fireEvent.press(screen.getByRole('button', { name: 'More about Heat' }));
  expect(opened).toHaveBeenCalledWith(expect.objectContaining({ category: 'TV & Movies' }));
});

test("offers to hide or report the owner's record, even if the user has the same title", async () => {
  itemRecords.addItemToMap({ ...heat, _id: 'own', rating: 4 });
  const opened = jest.spyOn(FeedbackHelper, 'showFeedbackOptions').mockImplementation(() => {});
  await show(ListItemCard, { ...heat, sourceUser: ben });
  fireEvent.press(screen.getByRole('button', { name: 'More about Heat' }));
  expect(opened.mock.lastCall![0].item).toMatchObject({ _id: 'i1', sourceUser: ben });
});
