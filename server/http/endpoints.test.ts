import type { field as passField } from '@/api/callbacks';
import type { CoreService } from '@/api/CoreService';
import type { promised as promisedRequests } from '@/api/promised';
import type { route as buildUrl, withQuery as addQuery } from '@/api/route';
import { family } from './family';

declare const request: CoreService;
declare const promised: typeof promisedRequests;
declare const route: typeof buildUrl;
declare const withQuery: typeof addQuery;
declare const field: typeof passField;
const category = 'Books';

// Never called. The type check fails if one of these lines compiles.
export function wrongCalls() {
  // @ts-expect-error the response has `lists`
  request.get(route('userListsPath', { category }), ({ list }) => list);
  // @ts-expect-error the response has `lists`
  request.get(route('userListsPath', { category }), field('list'));
  // @ts-expect-error the response has `lists`
  void promised.get(route('userListsPath', { category })).then(({ list }) => list);
  // @ts-expect-error after an error there are no `lists`
  request.get(route('userListsPath', { category }), ({ lists }) => lists.length);
  // @ts-expect-error the URL needs `category`
  request.get(route('userListsPath', { categories: category }), () => {});
  // @ts-expect-error the cursor is called `before`
  request.get(route('userListsPath', { category }, { after: 1 }), () => {});
  // @ts-expect-error the same for an existing URL
  withQuery(route('userListsPath', { category }), { after: 1 });
  // @ts-expect-error the body has `userId`
  request.put(route('listLikePath', { listId: '1' }), { user: '1' }, () => {});
  const feedback = { sourceUser: '1', message: 'Hello', mesage: 'Hello' };
  // @ts-expect-error the feedback has one field too many
  request.post(route('feedbacksPath'), { feedback }, () => {});
  // @ts-expect-error there is no such endpoint
  request.delete(route('listLikePath', { listId: '1' }), () => {});
  // @ts-expect-error only `route` builds URLs
  request.get('/api/lists/1', () => {});
}

const lists = family({
  // @ts-expect-error the app reads `lists`
  'GET userListsPath': () => ({ list: [], before: null }),
  // @ts-expect-error the app sends `userId`
  'PUT listLikePath': ({ body }) => ({ list: { _id: String(body.user) } }),
});
const likes = family({
  // @ts-expect-error the optional field is called `title`
  'PUT listUnlikePath': () => ({ list: { _id: '1', name: 'Heists' } }),
  // @ts-expect-error the same in a spread object
  'PUT listFollowList': ({ query }) => ({ list: { _id: '1', ...('live' in query && { name: 'Heists' }) } }),
});
// @ts-expect-error there is no such endpoint
const others = family({ 'DELETE listLikePath': () => ({ success: true }) });

test('names handlers after their endpoints', () => {
  expect(Object.keys({ ...lists, ...likes, ...others })).toEqual([
    'GET userListsPath',
    'PUT listLikePath',
    'PUT listUnlikePath',
    'PUT listFollowList',
    'DELETE listLikePath',
  ]);
});
