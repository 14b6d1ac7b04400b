import { Config } from './Config';
import { fillRoute } from './fillRoute';
import { route, withQuery } from './route';

test.each([
  // An id from a link must not change the endpoint.
  ['/api/users/:userId', { userId: 'mark/private' }, '/api/users/mark%2Fprivate'],
  ['/api/users/:userId', { userId: 'a?b=c#d\\e%2Ff' }, '/api/users/a%3Fb=c%23d%5Ce%252Ff'],
  [
    '/api/find/:category/?q=:text',
    { category: 'TV & Movies', text: 'Tom & Jerry' },
    '/api/find/TV%20&%20Movies/?q=Tom%20%26%20Jerry',
  ],
  ['/x?q=:text', { text: 'C# or C++ at 100%' }, '/x?q=C%23%20or%20C%2B%2B%20at%20100%25'],
  // Values are literal text, even if they look like placeholders.
  ['/x/:a/:b', { a: ':b', b: '$&' }, '/x/:b/$&'],
  ['/x/:a', { a: 'a,b:c@d' }, '/x/a,b:c@d'],
  ['/x/:a', { a: 'Amélie \ud800!' }, '/x/Am%C3%A9lie%20%EF%BF%BD!'],
  ['/x?after=:after', {}, '/x?after='],
])('fills in %s with %j', (template, values, expected) => {
  expect(fillRoute(template, values)).toBe(expected);
});

test('appends query values to an existing query', () => {
  expect(withQuery('/x', { limit: 5, before: undefined, q: null })).toBe('/x?limit=5&q=');
  expect(route('searchHashtagsPath', { searchValue: 'a' }, { page: 2 })).toBe(
    `${Config.host}/api/hashtags/search/?q=a&page=2`,
  );
});
