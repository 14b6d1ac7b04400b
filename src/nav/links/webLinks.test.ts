import { ItemService } from '@/api/ItemService';
import { aboveNav } from '@/nav/aboveNav';
import { dialogs } from '@/platform/dialogs';
import { links } from '@/platform/links';
import { session } from '@/session/session';
import { fakeServer, settled } from '@/test/fakeServer';
import { URLHelper } from './URLHelper';

const SITE = 'https://www.korvanta.example';
const open = jest.spyOn(links, 'open').mockResolvedValue(true);
const opened = () => open.mock.calls.map(([link]) => link.replace(/^(korvanta|vorlin):\/\//, ''));

beforeEach(() => {
  open.mockClear();
  session.setUser({ _id: 'me' });
});

test.each([
  ['', 'discover'],
  ['/?utm=x', 'discover'],
  ['/item/books/1', 'itemdetail/Books/1'],
  ['/list/best-thrillers-123?ref=7', 'listdetail/me/123'],
  ['/ask/something-light-55/', 'askDetail/55'],
  ['/group/readers-9', 'group/9'],
  ['/club/77/u5/', 'club/all/77/u5'],
  ['/club/all/77/u5/key', 'club/all/77/u5/key'],
  ['/profile/u1?x=1', 'profiledetail/u1'],
  ['/genrelist/ben/Books/Fantasy/more', 'genrelist/ben/Books/Fantasy'],
  ['/invitedby/ben', 'invitedby/ben'],
  ['/personalinvite/u5/', 'personalinvite/u5'],
  ['/addtomylist/books/42', 'itemdetail/Books/42/addToList'],
  ['/events/e1/now', 'event/e1'],
  ['/Movies/550', 'itemdetail/Movies/550'],
  ['/Movies/fight-club-550', 'itemdetail/Movies/550'],
  ['/Books/a-Z_1', 'itemdetail/Books/a-Z_1'],
  ['/Places/place-1', 'itemdetail/Places/place-1'],
  ['/discover/books', 'discover/Books'],
  ['/discover/tvandmovies', 'discover/tvandmovies'],
  ['/saves/books', 'saves/books'],
  ['/bundles/k1?x=1', 'bundles/k1'],
  ['/discussions/Books', 'discussions/Books'],
  ['/search?sms=true', 'search?sms=true'],
  // The app's own paths in browsers.
  ['/discover/Books/dune', 'discover/Books/dune'],
  ['/itemComments/Books/1/7', 'itemComments/Books/1/7'],
  ['/club/items/77/12', 'club/items/77/12'],
  ['/club/lists/77', 'club/lists/77'],
  ['/profiledetail/u1', 'profiledetail/u1'],
  // Pages that only the website has.
  ['/groupinvites/readers/byuser/ben', `${SITE}/groupinvites/readers/byuser/ben?fromApp=true`],
  ['/about?x=1', `${SITE}/about?x=1&fromApp=true`],
  ['/addtomysaves/games/42', `${SITE}/addtomysaves/games/42?fromApp=true`],
])('opens the website’s page "%s" as "%s"', (page, target) => {
  URLHelper.openWebURLContent(SITE + page);
  expect(opened()).toEqual([target]);
});

test('opens links to other sites only in the browser, and ignores links that the website has passed back to an iPhone', () => {
  const asked = fakeServer({});
  URLHelper.openWebURLContent(`${SITE}/about?fromApp=true`);
  URLHelper.openWebURLContent('fb123://authorize');
  URLHelper.openWebURLContent('https://www.korvanta.example.evil.example/addtomysaves/books/42');
  expect([opened(), asked]).toEqual([['https://www.korvanta.example.evil.example/addtomysaves/books/42'], []]);
});

test("opens a user's post about a shared item, or else the item", async () => {
  fakeServer({ item: { _id: 'post', title: 'Fight Club' } }, { error: { message: 'none' } });
  for (const _time of [1, 2]) {
    URLHelper.openWebURLContent(`${SITE}/Movies/550/u7`);
    await settled();
  }
  expect(opened()).toEqual(['item/post', 'itemdetail/Movies/550']);
});

test('saves an item before opening My Stuff, and opens nothing if that fails', () => {
  const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});
  const saved: unknown[] = [];
  jest.spyOn(aboveNav, 'saveItem').mockImplementation((item, done) => {
    if (saved.push(item.title) === 1) done();
  });
  jest
    .spyOn(ItemService, 'getItemByThirdPartyId')
    .mockImplementation((title, _category, done) =>
      title === 'none' ? done('gone') : done(title === 'Dune' ? 'no cast' : null, { title: `${title}` }),
    );
  for (const id of ['Dune', 'Refused', 'none']) URLHelper.openWebURLContent(`${SITE}/addtomysaves/books/${id}`);
  expect([saved, opened()]).toEqual([['Dune', 'Refused'], ['saves/Books']]);
  expect(alert).toHaveBeenCalledTimes(1);
});

test.each([
  ['https://youtu.be/x', true],
  ['https://www.youtube.com/watch?v=x', true],
  ['https://player.vimeo.com/video/1', true],
  ['https://notvimeo.com/1', false],
  ['https://a.example/?next=vimeo.com', false],
  [null, false],
])('detects whether %s is a video: %s', (url, isVideo) => {
  expect(URLHelper.checkIfVideoUrl(url)).toBe(isVideo);
});
