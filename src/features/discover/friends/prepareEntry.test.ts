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
    'shows a liked item as a review, with the liker above it',
    entry('like', { likeType: 'Item', likeOn: film, sourceUser: ben }),
    { kind: 'card', type: 'item', deed: { did: ' liked a review', by: ben }, record: { sourceUser: ben } },
  ],
  ['skips a liked comment', entry('like', { likeType: 'Comment', likeOn: film, sourceUser: ben }), null],
  ['skips a like without its record', entry('like', { likeType: 'List', sourceUser: ben }), null],
  [
    'shows a reply on the subject of the parent comment',
    entry('comment', {
      _id: 'c2',
      commentType: 'reply',
      commentSourceUser: ben,
      commentedOnObject: { _id: 'c1', commentedOnObject: film },
    }),
    { type: 'item', record: { _id: 'film' }, deed: { did: ' commented on a review', showCommentId: 'c2' } },
  ],
  [
    'shows a reply to a comment on a list with the list',
    entry('comment', {
      _id: 'c2',
      commentType: 'reply',
      commentSourceUser: ben,
      commentedOnObject: { _id: 'c1', commentType: 'list', commentedOnObject: film },
    }),
    { type: 'list', deed: { did: ' commented on a list', showCommentId: 'c2' } },
  ],
  [
    'shows a comment in a group on the group post',
    entry('comment', { commentType: 'item', commentSourceUser: ben, commentedOnObject: film, club: { _id: 'g' } }),
    { type: 'item', subType: 'post' },
  ],
  [
    'skips a suggestion without its ask',
    entry('suggestion', { suggestedBy: ben, itemInfo: film, parentAsk: 'a' }),
    null,
  ],
  ['skips an empty bundle', entry('bundle', [], 'item'), null],
  [
    'shows a host with their group, without changing their record',
    entry('featuredHost', { users: [{ user: ben, clubName: 'Heists' }, {}] }),
    { kind: 'people', users: [{ _id: 'ben', clubName: 'Heists' }] },
  ],
  ['skips an empty row of people', entry('highlightedSimilarUser', { users: [] }), null],
  ['skips people that are not in an array', entry('featuredHost', { users: 'none' }), null],
  ['skips an unknown type', entry('constructor', {}), null],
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
  ['+33 6 12 34 56 78', '+33 6 12 34 56 78'],
  ['\u202a(555) 123-4567\u202c', '(555) 123-4567'],
  [' (555) 123-4567', '(555) 123-4567'],
  ['11987654321', '11987654321', '+5511912345678'],
])('formats the phone number %s as %s', (typed, shown, own = '') => expect(formatPhone(typed, own)).toBe(shown));
