import { act, render } from '@testing-library/react-native';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { StoreProvider } from '@/features/stores/StoreProvider';
import type { ScreenProps } from '@/nav/params';
import { screens } from '@/nav/screens';
import { dialogs } from '@/platform/dialogs';
import { drafts } from '@/session/drafts';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { discussionDraft } from '../discussionDraft';
import { useSubmissions } from './useSubmissions';

const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});

/** Renders the hook as the page of a group. */
function openPage(id: string) {
  const focus: (() => void)[] = [];
  const reload = jest.fn();
  const navigation = {
    isFocused: () => true,
    addListener: (_event: string, listener: () => void) => (focus.push(listener), () => focus.pop()),
  } as unknown as ScreenProps['navigation'];
  let composes = () => {};
  function Page() {
    const route = { key: id, name: 'ClubDetail' } as ScreenProps['route'];
    ({ composes } = useSubmissions({ navigation, route, club: { _id: id }, origin: 'Group', reload }));
    return null;
  }
  const { unmount } = render(<Page />, { wrapper: StoreProvider });
  return { reload, unmount, composes: () => composes(), comeToFront: () => focus.forEach((listen) => listen()) };
}

const submit = async () => {
  EventEmitterManager.emit(null, EVENTS.SUBMIT_CLUB_DISCUSSION, { text: 'Why?' });
  await act(settled);
};

beforeEach(() => {
  jest.clearAllMocks();
  session.begin('token');
  session.setUser({ _id: 'ann', firstName: 'Ann' });
});

const clubsOf = (asked: { body: unknown }[]) =>
  asked.flatMap(({ body }) => (body as { discussion?: { club: string } } | null)?.discussion?.club ?? []);

test('posts to the group whose page opened the composer, or else to the group whose page was focused last', async () => {
  const asked = fakeServer({ discussion: { _id: 'd1' } });
  const [first, second] = [openPage('first'), openPage('second')];
  await submit();
  first.comeToFront();
  await submit();
  // The user returns to the second page while the first one's composer is still open.
  first.composes();
  second.comeToFront();
  await submit();
  first.unmount();
  await submit();
  expect(clubsOf(asked)).toEqual(['second', 'first', 'first', 'second']);
  expect([first, second].map(({ reload }) => reload.mock.calls.length)).toEqual([2, 2]);
  second.unmount();
});

test('restores the text of a rejected discussion, and resends it unchanged', async () => {
  const asked = fakeServer({ error: { code: 1000, message: 'Not now.' } }, { discussion: { _id: 'd1' } });
  const page = openPage('only');
  const textInComposer = () => drafts.get(discussionDraft('only'))?.text;
  const textInOpenForm = jest.fn();
  const stop = drafts.watch(discussionDraft('only'), (draft) => draft && textInOpenForm(draft.text));
  drafts.save(discussionDraft('only'), { text: 'Why?' });
  const isSent = submit();
  expect(textInComposer()).toBeUndefined();
  await isSent;
  expect(textInComposer()).toBe('Why?');
  const [, message, buttons] = alert.mock.calls[0]!;
  expect([message, page.reload.mock.calls.length]).toEqual(['Not now.', 0]);
  buttons!.find(({ text }) => text === 'Retry')!.onPress!();
  await act(settled);
  expect(asked[0]!.body).toEqual(asked.at(-1)!.body);
  expect(page.reload).toHaveBeenCalledWith('global', 'discussions');
  expect(textInComposer()).toBeUndefined();
  expect(textInOpenForm.mock.calls.flat()).toEqual(['Why?', 'Why?', '']);
  stop();
  page.unmount();
});

test('keeps the next discussion, which the user has started before resending a rejected one', async () => {
  fakeServer({ error: { code: 1000, message: 'Not now.' } }, { discussion: { _id: 'd1' } });
  const page = openPage('only');
  await submit();
  drafts.save(discussionDraft('only'), { text: 'Who?' });
  alert.mock.calls[0]![2]!.find(({ text }) => text === 'Retry')!.onPress!();
  await act(settled);
  expect(page.reload).toHaveBeenCalledWith('global', 'discussions');
  expect(drafts.get(discussionDraft('only'))?.text).toBe('Who?');
  page.unmount();
});

test("reopens the composer with a rejected list if the user doesn't resend it", async () => {
  const open = jest.spyOn(screens, 'gotoCreateList').mockImplementation(() => {});
  fakeServer({ error: { code: 1000, message: 'Not now.' } });
  const page = openPage('only');
  const listData = { title: 'Vans', description: 'With plans', isPrivate: false };
  const listItems = [{ thirdPartyId: 1, title: 'Heat' }];
  await act(async () => {
    EventEmitterManager.emit(null, EVENTS.SUBMIT_CLUB_LIST, { listData, listItems });
    await settled();
  });
  alert.mock.calls[0]![2]!.find(({ text }) => text === 'OK')!.onPress!();
  const kept = { ...listData, items: listItems, forClub: true, club: { _id: 'only' } };
  expect(open).toHaveBeenCalledWith('', expect.objectContaining(kept));
  page.unmount();
});
