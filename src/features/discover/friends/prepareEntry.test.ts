import { KVLogger } from '@/core/KVLogger';
import { formatPhone } from '@/core/phoneNumber';
import type { FeedEntry } from '@/core/types';
import { prepareEntries } from './prepareEntry';

const ben = { _id: 'ben', firstName: 'Ben' };
const film = { _id: 'film', title: 'Heat', owner: ben };

const entry = (type: string, source?: object, subType?: string) => ({ _id: type, type, source, subType }) as FeedEntry;

jest.spyOn(KVLogger, 'logError').mockImplementation(() => {});

test.each<[string, FeedEntry, object | null]>([
  [
    'a liked post is called a review, and stands below whoever liked it',
    entry('like', { likeType: 'Item', likeOn: film, sourceUser: ben }),
    { kind: 'card', type: 'item', deed: { did: ' liked a review', by: ben }, record: { sourceUser: ben } },
  ],
  [
    'a liked comment is nothing to look at',
    entry('like', { likeType: 'Comment', likeOn: film, sourceUser: ben }),
    null,
  ],
  ['nor is a like of what has gone', entry('like', { likeType: 'List', sourceUser: ben }), null],
  [
    'an answer is shown on what the comment before it was about',
    entry('comment', {
      _id: 'c2',
      commentType: 'reply',
      commentSourceUser: ben,
      commentedOnObject: { _id: 'c1', commentedOnObject: film },
    }),
    { type: 'item', record: { _id: 'film' }, deed: { did: ' commented on a review', showCommentId: 'c2' } },
  ],
  [
    'an answer to a comment on a list is shown on the list',
    entry('comment', {
      _id: 'c2',
      commentType: 'reply',
      commentSourceUser: ben,
      commentedOnObject: { _id: 'c1', commentType: 'list', commentedOnObject: film },
    }),
    { type: 'list', deed: { did: ' commented on a list', showCommentId: 'c2' } },
  ],
  [
    'a comment in a group is on the post there',
    entry('comment', { commentType: 'item', commentSourceUser: ben, commentedOnObject: film, club: { _id: 'g' } }),
    { type: 'item', subType: 'post' },
  ],
  [
    'a suggestion without its question',
    entry('suggestion', { suggestedBy: ben, itemInfo: film, parentAsk: 'a' }),
    null,
  ],
  ['an empty bundle', entry('bundle', [], 'item'), null],
  [
    'a host is shown with the group, and their own record stays as it was',
    entry('featuredHost', { users: [{ user: ben, clubName: 'Heists' }, {}] }),
    { kind: 'people', users: [{ _id: 'ben', clubName: 'Heists' }] },
  ],
  ['a row of people without people', entry('highlightedSimilarUser', { users: [] }), null],
  ['people that are no list', entry('featuredHost', { users: 'none' }), null],
  ['what nobody knows', entry('constructor', {}), null],
])('%s', (_, given, shown) => {
  const rows = prepareEntries([null, given]).map((row) => row.shown);
  expect(rows).toEqual(shown ? [expect.objectContaining({})] : []);
  if (shown) expect(rows[0]).toMatchObject(shown);
  expect(ben).toEqual({ _id: 'ben', firstName: 'Ben' });
});

test.each([
  ['555123456', '555123456'],
  ['5551234567', '(555) 123-4567'],
  ['55512345678', '(555) 123-4567'],
  ['555-123-4567', '555-123-4567'],
  ['+1 555 123 4567', '(555) 123-4567'],
  ['(155) 512-34567', '(555) 123-4567'],
  ['(555) 123-456', '(555) 123-456'],
])('the number %s is shown as %s', (typed, shown) => expect(formatPhone(typed)).toBe(shown));
