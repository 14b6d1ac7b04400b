import { FeedbackReport } from '@/core/models/FeedbackReport';
import { isHidden } from './isHidden';

const ben = { _id: 'ben', firstName: 'Ben' };
const film = { _id: 'film', categories: ['Shows'], sourceUser: ben };
const bens = new FeedbackReport({ user: ben, reportedItem: 'film', reportedCategory: 'TV & Movies' });

test.each([
  ['hide_post', 'the post', { record: film }, true],
  ['hide_post', 'another', { record: { ...film, _id: 'other' } }, false],
  ['hide_post', 'what has no id', { record: {} }, false],
  ['mute_user', 'what they posted', { record: { _id: 'list', owner: 'ben' } }, true],
  ['mute_user', 'what they liked', { record: { _id: 'list', owner: 'cleo' }, by: ben }, true],
  ['mute_user', 'what others posted', { record: { _id: 'list', owner: 'cleo' } }, false],
  ['mute_user', 'an invitation', {}, false],
  ['mute_category', 'a film in a group', { record: { _id: 'p', itemInfo: { categories: ['Movies'] } } }, true],
  ['mute_category', 'a book', { record: { _id: 'b', categories: ['Books'] } }, false],
  ['mute_category_for_user', 'their show', { record: film }, true],
  ['mute_category_for_user', 'their book', { record: { ...film, categories: ['Books'] } }, false],
  ['mute_category_for_user', 'the show of others', { record: { ...film, sourceUser: 'cleo' } }, false],
])('%s: %s is gone: %#', (action, _, content, isGone) => expect(isHidden(bens, action, content)).toBe(isGone));
