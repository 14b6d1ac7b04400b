import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Item } from '@/core/types';
import { overlays } from '@/nav/overlays';
import { dialogs, type Dialogs } from '@/platform/dialogs';
import { itemRecords } from '@/records/items/records';
import { discussions } from '@/records/tables';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { FeedbackHelper } from './FeedbackHelper';

const ann = { _id: 'ann', firstName: 'Ann' };
const ben = { _id: 'ben', firstName: 'Ben' };
const film: Item = { _id: 'i1', thirdPartyId: 1, categories: ['Movies'], title: 'Up' };
const reviewed: Item = { ...film, latestInsight: { commentId: 'c', comment: 'Cried' } };
const deleted: Item = { ...film, latestInsight: { commentId: 'c', comment: null, archived: true } };
const list = { _id: 'l1', owner: ann };
const discussion = { _id: 'd1' };

let options: string[] = [];
let choose: (title: string) => void;
const alerts: Parameters<Dialogs['alert']>[] = [];

beforeEach(() => {
  session.begin('token');
  session.setUser(ann);
  itemRecords.reset();
  options = [];
  alerts.length = 0;
  jest.spyOn(overlays, 'showActionSheet').mockImplementation((sheet, pick) => {
    options = sheet.options;
    choose = (title) => pick(options.indexOf(title));
  });
  jest.spyOn(dialogs, 'alert').mockImplementation((...args) => void alerts.push(args));
});

const answer = (text: string) =>
  alerts
    .at(-1)?.[2]
    ?.find((button) => button.text === text)
    ?.onPress?.();
const about = { category: 'Movies', user: ann };

test.each<[string, Parameters<typeof FeedbackHelper.showPersonalFeedbackOptions>[0], string]>([
  ['a saved item', { ...about, item: film, fromMasterList: true }, 'Remove from list, Share'],
  [
    'a saved item with a review',
    { ...about, item: reviewed, fromMasterList: true },
    'Edit review, Delete review, Remove from list, Share',
  ],
  ['an item whose review was deleted', { ...about, item: deleted, list }, 'Remove from list, Share'],
  ['the user’s own post', { ...about, item: { ...film, sourceUser: ann } }, 'Add review, Delete, Share'],
  [
    'an item of the user’s live list',
    { ...about, item: { ...film, sourceUser: ann }, isInLiveList: true },
    'Add review, Share',
  ],
  [
    'a reviewed item of the user’s live list',
    { ...about, item: { ...reviewed, sourceUser: ann }, isInLiveList: true },
    'Edit review, Delete review, Share',
  ],
  [
    'the user’s own post with a review',
    { ...about, item: reviewed, post: { _id: 'p1', sourceUser: 'ann' }, insight: {} },
    'Edit review, Delete review, Delete post, Share',
  ],
  ['the user’s own discussion', { ...about, discussion }, 'Share, Delete'],
  ['another user’s discussion', { ...about, user: ben, discussion }, 'Report content, Share'],
  ['no content', about, ''],
])('offers only the options that apply: %s', (_, menu, expected) => {
  FeedbackHelper.showPersonalFeedbackOptions(menu);
  expect(options.join(', ')).toBe(expected && `${expected}, Cancel`);
});

test('treats an item as the user’s own if the store has it under the same id', () => {
  itemRecords.addItemToMap(film);
  FeedbackHelper.showPersonalFeedbackOptions({ ...about, item: film });
  expect(options[0]).toBe('Add review');
});

test("doesn't let users mute themselves, report their own content, or hide content without an id", () => {
  FeedbackHelper.showFeedbackOptions({ category: 'Shows', user: ben, item: film });
  expect(options).toEqual([
    'Hide this post',
    'Mute Ben',
    "Don't show me TV Shows from Ben",
    'Report content',
    'Cancel',
  ]);
  FeedbackHelper.showFeedbackOptions({ category: 'Shows', user: ben, author: ann, item: film });
  expect(options).not.toContain('Report content');
  FeedbackHelper.showFeedbackOptions({ ...about, list: { _id: undefined as never } });
  expect(options).toEqual(['Report content', 'Cancel']);
  const asked = fakeServer({});
  FeedbackHelper.muteUser(FeedbackHelper.createReport('Movies', ann, null, film));
  expect(asked).toEqual([]);
});

test('keeps a discussion whose deletion was rejected, and tells the user', async () => {
  const gone = jest.fn();
  EventEmitterManager.addListener(null, 'discussion.ARCHIVED', gone);
  fakeServer({ error: { message: 'No.' } }, { discussion });
  for (const times of [0, 1]) {
    FeedbackHelper.showPersonalFeedbackOptions({ ...about, discussion });
    choose('Delete');
    answer('Yes');
    expect(discussions.get(discussion._id)?.archived).toBe(true);
    await settled();
    expect(gone).toHaveBeenCalledTimes(times);
    if (!times) expect(discussions.get(discussion._id)?.archived).toBeFalsy();
  }
  expect(alerts.map(([title]) => title)).toEqual(['Delete Discussion', 'Oops!', 'Delete Discussion']);
});

test('asks for confirmation before muting, and shows an error if it fails', async () => {
  const asked = fakeServer({ error: { message: 'No.' } });
  FeedbackHelper.showFeedbackOptions({ category: 'Misc', user: ben, item: film });
  choose("Don't show me Web Links from Ben");
  expect(alerts[0]?.[0]).toBe('Mute Other posts from Ben?');
  expect(asked).toEqual([]);
  answer('Mute');
  await settled();
  expect(asked).toHaveLength(1);
  expect(alerts.at(-1)?.slice(0, 2)).toEqual(['Oops!', 'There was an error muting Ben. Please try again.']);
});
