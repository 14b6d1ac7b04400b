import { isOwnLink, LINKS } from './links';

const [own] = LINKS.KV_WEB_URLS;

test.each([
  [`${own}/list/x`, true],
  [own.toUpperCase(), true],
  [`${own}?a=1`, true],
  // URLs that contain our origin but lead to another host.
  [`${own}.evil.example/`, false],
  [`${own}@evil.example/`, false],
  [`https://evil.example/${own}`, false],
  ['korvanta://item/1', false],
])('tells whether %s is our own site: %s', (url, isOwn) => expect(isOwnLink(url)).toBe(isOwn));
