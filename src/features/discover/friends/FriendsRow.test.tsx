import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { PreferenceService } from '@/api/PreferenceService';
import { ActionType } from '@/core/constants/feedback';
import { StoreProvider } from '@/features/stores/StoreProvider';
import { overlays } from '@/nav/overlays';
import { dialogs } from '@/platform/dialogs';
import { isHidden } from '@/records/isHidden';
import { lists } from '@/records/tables';
import { session } from '@/session/session';
import { ThemeProvider } from '@/ui/theme/ThemeProvider';
import { FriendsRow } from './FriendsRow';

const record = { _id: 'list', title: 'Heists', owner: { _id: 'dov' }, categories: ['Movies'], items: [] };
const ben = { _id: 'ben', firstName: 'Ben' };

beforeEach(() => {
  session.begin('token');
  session.setUser({ _id: 'ann' });
});

function show(deed: object) {
  const shown = { kind: 'card', type: 'list', record, deed: { by: ben, did: ' liked a list', ...deed } } as const;
  render(
    <StoreProvider>
      <FriendsRow shown={shown} onChange={() => {}} />
    </StoreProvider>,
    { wrapper: ThemeProvider },
  );
}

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

test("removes a friend's like together with the list when the list is deleted", () => {
  show({});
  screen.getByText(/liked a list/);
  act(() => void lists.upsert({ ...record, archived: true }));
  expect(screen.toJSON()).toBeNull();
});
