import { FeedbackReport } from '@/core/models/FeedbackReport';
import { isHidden } from './isHidden';

const ben = { _id: 'ben', firstName: 'Ben' };
const film = { _id: 'film', categories: ['Shows'], sourceUser: ben };
const bens = new FeedbackReport({ user: ben, reportedItem: 'film', reportedCategory: 'TV & Movies' });

test.each([
  ['hide_post', 'the post', { record: film }, true],
  ['hide_post', 'another post', { record: { ...film, _id: 'other' } }, false],
  ['hide_post', 'a record without an id', { record: {} }, false],
  ['mute_user', 'a post by the user', { record: { _id: 'list', owner: 'ben' } }, true],
  ['mute_user', 'a post the user liked', { record: { _id: 'list', owner: 'cleo' }, by: ben }, true],
  ['mute_user', 'a post by someone else', { record: { _id: 'list', owner: 'cleo' } }, false],
  ['mute_user', 'an invitation', {}, false],
  ['mute_category', 'a movie in a group', { record: { _id: 'p', itemInfo: { categories: ['Movies'] } } }, true],
  ['mute_category', 'a book', { record: { _id: 'b', categories: ['Books'] } }, false],
  ['mute_category_for_user', 'a show by the user', { record: film }, true],
  ['mute_category_for_user', 'a book by the user', { record: { ...film, categories: ['Books'] } }, false],
  ['mute_category_for_user', 'a show by someone else', { record: { ...film, sourceUser: 'cleo' } }, false],
])('returns whether %s hides %s (%#)', (action, _, content, isGone) =>
  expect(isHidden(bens, action, content)).toBe(isGone),
);
