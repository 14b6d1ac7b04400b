import { Constants } from '@/core/Constants';
import type { InboxMessage } from '@/core/InboxMessage';
import { session } from '@/session/session';
import { tidyPage } from './tidyPage';

let time = 100;
const message = (_id: string, action: string, more: Partial<InboxMessage> = {}): InboxMessage => ({
  _id,
  action,
  sourceObject: null,
  lastUpdateDate: `2026-01-01T00:00:00.${(time -= 1)}Z`,
  ...more,
});
const added = (_id: string, list?: string) =>
  message(_id, 'list.ITEM_ADDED_TO_LIST', { sourceObject: { list: list ? { _id: list } : null } });
const ids = (page: InboxMessage[]) => tidyPage(page).map(({ _id }) => _id);

beforeEach(() => session.setUser({ _id: 'ann', createDate: '2022-11-02T00:00:00Z', followRequestsReceived: ['x'] }));

test('groups additions to the same list at the position of the newest one, and keeps those without a list separate', () => {
  const page = tidyPage([added('1', 'a'), added('2', 'b'), added('3'), added('4', 'a'), added('5'), added('6', 'a')]);
  expect(page.map(({ _id, action, data }) => [_id, action.split('.')[1], data?.length])).toEqual([
    ['1', 'MULTI_ITEM_ADDED_TO_LIST', 3],
    ['2', 'ITEM_ADDED_TO_LIST', undefined],
    ['3', 'ITEM_ADDED_TO_LIST', undefined],
    ['5', 'ITEM_ADDED_TO_LIST', undefined],
  ]);
});

test('merges likes of suggestions for the same ask and counts them', () => {
  const like = (_id: string) =>
    message(_id, 'ask.SUGGESTION_LIKED', { additionalContent: 'liked it', sourceObject: { parentAsk: { _id: 'a' } } });
  expect(tidyPage([like('1'), like('2')])).toMatchObject([
    { _id: '1', additionalContent: 'liked it and 1 other item' },
  ]);
});

test("doesn't credit one person with what another did", () => {
  const by = (_id: string, sourceUser: string) => ({ ...added(_id, 'a'), sourceUser: { _id: sourceUser } });
  expect(ids([by('1', 'maya'), by('2', 'hugo'), by('3', 'maya')])).toEqual(['1', '2']);
});

test('groups follow requests and, if any are pending, adds a link to their page to the last one', () => {
  const request = (_id: string) => message(_id, 'user.FOLLOW_USER_REQUEST');
  const other = (_id: string) => message(_id, 'user.FOLLOW_USER');
  const page = () => [other('1'), request('2'), other('3'), other('4'), request('5'), other('6'), request('7')];
  expect(ids(page())).toEqual(['1', '2', '5', '7', '3', '4', '6']);
  const leading = () => tidyPage(page()).filter((one) => one.addFollowRequestsPageLink);
  expect(leading().map(({ _id }) => _id)).toEqual(['7']);
  session.setUser({ _id: 'ann', followRequestsReceived: [] });
  expect(leading()).toEqual([]);
});

test('omits unfollows, messages from the companion and recaps of years before the user joined', () => {
  const vesk = { sourceUser: { _id: Constants.VESK_ID } };
  const page = [
    message('1', 'user.UNFOLLOW'),
    message('2', 'user.FOLLOW_USER', vesk),
    message('3', 'misc.YEAR_IN_REVIEW_2022'),
    message('4', 'misc.KORVANTA_REPLAY'),
  ];
  expect(ids(page)).toEqual(['4']);
});
