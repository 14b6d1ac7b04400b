import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { PreferenceService } from '@/api/PreferenceService';
import { ActionType } from '@/core/constants/feedback';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { dialogs } from '@/platform/dialogs';
import { isHidden } from '@/records/isHidden';
import { lists } from '@/records/tables';
import { session } from '@/session/session';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { FriendsRow } from './FriendsRow';
import type { Shown } from './prepareEntry';

jest.mock('@/nav/navigationRef', () => ({ ...jest.requireActual('@/nav/navigationRef'), push: jest.fn() }));

const record = { _id: 'list', title: 'Heists', owner: { _id: 'dov' }, categories: ['Movies'], items: [] };
const ben = { _id: 'ben', firstName: 'Ben' };

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
});

const open = (shown: Shown) =>
  render(
    <StoreProvider>
      <FriendsRow shown={shown} onChange={() => {}} />
    </StoreProvider>,
    { wrapper: ThemeProvider },
  );

const show = (deed: object) =>
  open({ kind: 'card', type: 'list', record, deed: { by: ben, did: ' liked a list', ...deed } });

test("mutes the friend who liked a list, but reports the list's author", async () => {
  show({ like: { likeType: 'List', likeOn: record } });
  await act(async () => {}); // waits for the cover's colors
  const menu = jest.spyOn(overlays, 'showActionSheet').mockImplementation(() => {});
  const question = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  const mute = jest.spyOn(PreferenceService, 'muteCategoryForUser').mockImplementation(() => {});
  fireEvent.press(screen.getAllByLabelText('More')[0]!);
  const [{ options }, choose] = menu.mock.calls[0]!;
  choose?.(options.indexOf("Don't show me TV & Movies from Ben"));
  question.mock.calls[0]![2]![0]!.onPress?.();
  expect(isHidden(mute.mock.calls[0]![0]!, ActionType.MUTE_CATEGORY_FOR_USER, { record, by: ben })).toBe(true);

  const report = jest.spyOn(overlays, 'open').mockImplementation(() => {});
  choose?.(options.indexOf('Report content'));
  expect(report).toHaveBeenCalledWith('reportContent', expect.objectContaining({ reportedUser: 'dov' }));
});

test('removes the row about a liked list when the list is deleted', () => {
  show({});
  screen.getByText(/liked a list/);
  act(() => void lists.upsert({ ...record, archived: true }));
  expect(screen.toJSON()).toBeNull();
});

test('opens everything that a friend has rated, but renders only the first posters', () => {
  const book = { categories: ['Books'], rating: 4, sourceUser: ben };
  const items = Array.from({ length: 200 }, (_, at) => ({ _id: `${at}`, ...book }));
  open({ kind: 'items', items });
  expect(screen.getAllByLabelText(/4 stars/).length).toBeLessThan(20);
  fireEvent.press(screen.getByText('See all'));
  expect(push).toHaveBeenCalledWith(
    'BundledItemsView',
    expect.objectContaining({ title: 'Ben rated 200 books', items }),
  );
});

test("opens an ask with the friend's suggestion first", () => {
  const ask = { _id: 'ask', askText: 'What next?', categories: ['Books'] };
  const source = { _id: 's', itemInfo: { _id: 'book', title: 'Emma', categories: ['Books'] }, parentAsk: ask };
  const rows: Shown[] = [
    { kind: 'suggestion', ask, suggestion: source, deed: { by: ben, did: ' suggested an item for an ask' } },
    { kind: 'suggestions', items: [{ source }] },
  ];
  for (const row of rows) {
    open(row);
    fireEvent.press(screen.getByLabelText('What next?'));
    expect(push).toHaveBeenLastCalledWith('AskDetail', expect.objectContaining({ suggestionId: 's' }));
    screen.unmount();
  }
});
