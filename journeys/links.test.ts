import type { Page } from 'playwright-core';
import type { World } from '../server/data/World';
import { userId } from '../server/seed/people';
import { TEST_PASSWORD } from '../server/start';
import { TestClient } from '../server/testClient';
import { quizIdsOf } from '../server/today/quizzes';
import { calls, comesTo, deliver, type InPage } from './support/device';
import { fillIn, open } from './support/open';
import { setUpBegins } from './support/setUp';
import { until } from './support/until';

const TABS = ['Today', 'Friends', 'Community', 'Asks', 'My Stuff'];

const LINKS: [path: string, screen: string][] = [
  ['today', 'Today'],
  ['community/Books', 'Community'],
  ['friends', 'Friends'],
  ['asks/Books', 'Asks'],
  ['saves/Books', 'My Stuff'],
  ['search', 'NewFind'],
  ['discover', 'Find'],
  ['discover/Books/dune', 'Find'],
  ['askDetail/55', 'AskDetail'],
  ['askComments/55/7', 'AskComments'],
  ['askDetail/55/yes', 'AskEnding'],
  ['privatePostDetail/55', 'PrivatePostDetail'],
  ['itemComments/Books/1/7', 'ItemComments'],
  ['itemdetail/Books/1', 'ItemDetail'],
  ['createList', 'CreateList'],
  ['listComments/u1/l1/7', 'ListComments'],
  ['listdetail/u1/l1', 'ListDetail'],
  ['discussions/Books', 'ListOfDiscussions'],
  ['discussion/d1', 'ClubDiscussion'],
  ['groups/mygroups/Books', 'ListOfClubs'],
  ['club/items/77/12', 'ClubItem'],
  ['event/e1', 'ClubDetailDeeplink'],
  ['creategroup', 'GroupCreationModal'],
  ['followers', 'Followers'],
  ['following', 'FollowingSection'],
  ['tvConnect', 'TVConnectionSettings'],
  ['invite', 'Invite'],
  ['personalinvite/ben', 'PersonalInviteAVariant'],
  ['invitedby/ben', 'AutoFollowProfileDetail'],
  ['bundles/k1', 'SharedBundle'],
  ['comments', 'Comments'],
  ['recommendations', 'Recommendations'],
  ['inbox', 'Inbox'],
  ['facebookFriends', 'FacebookFriends'],
  ['genrelist/ben/Books/Fantasy', 'RecentlyLikedGenreScreen'],
  // completes the setup, or opens the tabs for accounts that have already completed it
  ['lastOpportunity/Books', ''],
  ['yearinreview', 'YearInReview'],
  ['korvantareplay', 'KorvantaReplay'],
  ['games', 'ArcadeHome'],
  ['games/framequip/2024-05-10', 'Framequip'],
  ['games/streamquip', 'Streamquip'],
  ['games/pagequip', 'Pagequip'],
  ['games/cinequip', 'Cinequip'],
];

/**
 * Opens links in the running app one after another, and goes back after each. Returns those that didn't open their
 * screen, or from which Back didn't return to the tabs. Runs in the page, because that is faster.
 */
function tour(given: { links: [string, string][]; tabs: string[] }) {
  const app = (globalThis as unknown as InPage).__platform;
  const inFront = () => String(app.log.filter((entry) => entry.call === 'screenView').at(-1)!.args[0]);
  const onTabs = () => given.tabs.includes(inFront());
  const wrong: string[] = [];
  return new Promise<string[]>((resolve) => {
    const steps = given.links.flatMap((link) => [
      {
        name: link[0],
        act: () => app.inject('link', `korvanta://${link[0]}`),
        done: () => (link[1] ? inFront() === link[1] : onTabs()),
      },
      { name: `${link[0]}, back`, act: () => onTabs() || History.prototype.back.call(history), done: onTabs },
    ]);
    const next = () => {
      const step = steps.shift();
      if (!step) return resolve(wrong);
      const end = Date.now() + 10_000;
      const look = () => {
        // A page without results may show an alert, which Back can't close.
        document.querySelector<HTMLElement>('[role=alertdialog] [role=button]')?.click();
        if (!step.done() && Date.now() < end) return setTimeout(look, 10);
        if (!step.done()) wrong.push(`${step.name}: ${inFront()}`);
        return setTimeout(next, 30);
      };
      step.act();
      return look();
    };
    next();
  });
}

/** Adds links to existing records, because some pages close or show an alert if the record is missing. */
function linksIn(world: World): typeof LINKS {
  const [quiz] = quizIdsOf('Books');
  const [club] = world.clubs.where(({ isPrivate }) => !isPrivate);
  const [post] = world.items.where(({ latestInsight }) => !!latestInsight);
  const [list] = world.lists.where(({ isPrivate, club }) => !isPrivate && !club);
  const [comment] = world.comments.where(({ commentType, archived }) => commentType === 'discussion' && !archived);
  return [
    ...LINKS,
    [`profiledetail/${userId('ben')}`, 'ProfileDetail'],
    [`group/${club!._id}`, 'GroupDetail'],
    [`club/all/${club!._id}`, 'ClubDetail'],
    [`replies/d1/${comment!._id}`, 'ClubDiscussion'],
    [`quiz/${quiz}`, 'QuizSelection'],
    [`item/${post!._id}`, 'SingleFeedItemView'],
    [`list/${list!._id}`, 'SingleFeedListView'],
  ];
}

test('opens the screen of each link on top of the tabs in the running app', async () => {
  const { page, complaints, service } = await open({ as: 'ann' });
  expect(await page.evaluate(tour, { links: linksIn(service.world), tabs: TABS })).toEqual([]);
  expect(complaints).toEqual([]);
});

test('closes the page of a post once the user has deleted it', async () => {
  const { page, service } = await open({ as: 'ann' });
  const own = service.world.itemsByUser.get(userId('ann'));
  const post = own.find(({ rating, latestInsight }) => !!rating && !latestInsight)!;
  await deliver(page, 'link', `korvanta://item/${post._id}`);
  const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
  for (const name of ['More', 'Delete', 'Yes']) await button(name).click();
  await comesTo(page, 'Today');
  expect(service.world.items.get(post._id)!.rating).toBeNull();

  await deliver(page, 'link', 'korvanta://item/gone');
  await page.getByRole('alertdialog', { name: 'This item does not exist, or it is private.' }).waitFor();
});

/** Waits for the tabs. A page without results may show an alert first. */
const comesToTabs = (page: Page) =>
  page.waitForFunction((tabs) => {
    document.querySelector<HTMLElement>('[role=alertdialog] [role=button]')?.click();
    const views = (globalThis as Partial<InPage>).__platform?.log.filter((entry) => entry.call === 'screenView');
    return tabs.includes(String(views?.at(-1)?.args[0]));
  }, TABS);

test('starts the app on the screen of each link, and returns to the tabs with Back', async () => {
  const { context, service } = await open({ as: 'ann' });
  const links = linksIn(service.world);
  const follow = async (page: Page) => {
    for (let link = links.shift(); link; link = links.shift()) {
      const [path, screen] = link;
      await page.goto(`${service.url}/?link=korvanta://${path}`);
      if (screen) await comesTo(page, screen);
      if (screen && !TABS.includes(screen)) await page.goBack();
      await comesToTabs(page);
    }
  };
  await Promise.all([1, 2, 3, 4].map(async () => follow(await context.newPage())));
}, 120_000);

test('makes the user follow the sender of an earlier invitation link after they have spent a moment on the Community tab', async () => {
  const { page, service } = await open({ as: 'ann' });
  const { users } = service.world;
  const ann = users.get(userId('ann'))!;
  const [inviter] = users.where((user) => !user.isPrivate && user !== ann && !ann.following.includes(user._id));
  await page.evaluate(
    (id) => localStorage.setItem('referer.invitedByDeepLink', JSON.stringify(`korvanta://invitedby/${id}`)),
    inviter!._id,
  );
  for (const name of ['Community', 'My Stuff']) await page.getByRole('tab', { name }).click();
  await page.waitForTimeout(1500);
  await page.getByRole('tab', { name: 'Community' }).click();
  await comesTo(page, 'AutoFollowProfileDetail');
  expect(users.get(ann._id)!.following).toContain(inviter!._id);
});

test('starts the app on the screen of a web link, with the tabs below it', async () => {
  const { page, service } = await open({ as: 'ann' });
  const [group] = service.world.clubs.where(({ isPrivate }) => !isPrivate);
  const starts: [address: string, screen: string][] = [
    ['/?link=korvanta://listdetail/u1/l1', 'ListDetail'],
    ['/?link=saves/Books', 'My Stuff'],
    ['/?link=korvanta://games/framequip', 'Framequip'],
    [`/?link=${service.url}/group/best-of-${group!._id}?ref=7`, 'GroupDetail'],
    // the path in a shared link, and the path that a reload requests
    ['/list/best-thrillers-123', 'ListDetail'],
    ['/listdetail/u1/l1', 'ListDetail'],
  ];
  for (const [address, screen] of starts) {
    await page.goto(service.url + address);
    await comesTo(page, screen);
    if (screen === 'My Stuff') continue;
    await page.goBack();
    await comesTo(page, 'Today');
  }
  // The next day's cards replace those that the user has seen. The card behind a linked screen doesn't count as seen.
  const seenCards = () => service.requests.filter(({ path }) => path.endsWith('/seen/it')).length;
  await page.goto(`${service.url}/profile/ben`);
  service.requests.length = 0;
  await page.getByText('@ben').first().waitFor();
  await page.waitForLoadState('networkidle');
  expect(seenCards()).toBe(0);
  await page.goBack();
  await until(seenCards, 1);
});

test('opens a shared review only if the user waits for it, and leaves a finished book finished when a link saves it', async () => {
  const { page, service } = await open({ as: 'ann' });
  const { items, itemsByUser } = service.world;
  const shared = [...itemsByUser.get(userId('dov'))].find((item) => item.categories[0] === 'Movies')!;
  const subject = `Movies/${shared.thirdPartyId}/${userId('dov')}`;
  const link = `${service.url}/item/${subject}`;
  service.fail({ method: 'GET', path: `/api/items/user/post/${subject}`, times: 1, delay: 1500 });
  const answer = page.waitForResponse(/\/api\/items\/user\/post\//);
  await deliver(page, 'link', link);
  await page.getByRole('tab', { name: 'Asks' }).click();
  await answer;
  await page.waitForTimeout(500);
  await comesTo(page, 'Asks');
  await deliver(page, 'link', link);
  await comesTo(page, 'SingleFeedItemView');

  // Comments that others write in the meantime appear when the user returns.
  await deliver(page, 'appState', 'background');
  const cleo = new TestClient(service);
  await cleo.signIn('cleo');
  await cleo.post(`/api/comments/${shared._id}`, { comment: { comment: 'Same here.' } });
  await deliver(page, 'appState', 'active');
  await page.getByText('Same here.').waitFor();

  const finished = [...itemsByUser.get(userId('ann'))].find((item) => item.doneIt && item.categories[0] === 'Books')!;
  await deliver(page, 'link', `${service.url}/addtomysaves/books/${finished.thirdPartyId}`);
  await comesTo(page, 'My Stuff');
  expect(items.get(finished._id)).toMatchObject({ doneIt: true, bookmarked: false });
});

/** Signs in on the page that a shared link has opened, and waits for the list. */
async function signInAndSeeList(page: Page) {
  await fillIn(page, 'ann@korvanta.example', TEST_PASSWORD);
  await page.getByRole('button', { name: 'Next' }).click();
  await comesTo(page, 'ListDetail');
  expect(new URL(page.url()).pathname).toMatch(/^\/listdetail\/\w+\/123$/);
}

test('opens a link again after the server has ended the session', async () => {
  const { page, service } = await open({ path: '/list/best-thrillers-123' });
  await signInAndSeeList(page);
  // The server has ended the session, which the app notices only after opening the link.
  for (const { _id } of service.world.sessions.all()) service.world.sessions.delete(_id);
  await page.goto(`${service.url}/list/best-thrillers-123`);
  await page.getByRole('alertdialog', { name: 'Authorization Error' }).getByRole('button', { name: 'OK' }).click();
  await signInAndSeeList(page);
});

test('opens a link after the sign-in, and during the setup only if it is part of the setup', async () => {
  const { page, service } = await open({ path: '/list/best-thrillers-123' });
  await page.getByRole('button', { name: 'Log In' }).waitFor();
  await page.reload();
  await signInAndSeeList(page);

  const { page: other } = await open({ service: { port: 0 } });
  await fillIn(other, 'dora@korvanta.example', TEST_PASSWORD);
  await other.getByRole('button', { name: 'Next' }).click();
  await setUpBegins(other);
  await deliver(other, 'link', 'korvanta://inbox');
  await setUpBegins(other);
  await deliver(other, 'link', 'korvanta://lastOpportunity/Books');
  await comesTo(other, 'Inbox');
  expect(service.requests.length).toBeGreaterThan(0);
});

const HARMFUL: [link: string, screen?: string][] = [
  ['javascript:alert(1)//korvanta://inbox'],
  ['korvanta://javascript:alert(1)'],
  ['data:text/html,<script>alert(1)</script>'],
  ['file:///etc/passwd'],
  ['intent://inbox#Intent;scheme=korvanta;end'],
  ['vorlin://inbox'],
  ['korvanta://signed-in#id_token=secret'],
  ['korvanta://nowhere/at/all'],
  ['korvanta://EditEmail?email=x'],
  ['https://evil.example/addtomysaves/books/1', 'page'],
  ['https://127.0.0.1.evil.example/inbox', 'page'],
  ['korvanta://profiledetail/..%2F..%2Fevil', 'ProfileDetail'],
  ['korvanta://listdetail/u1/l1?list=x&onPress=y', 'ListDetail'],
];

/**
 * Delivers links or push notifications one after another. Returns what each of them opened: a screen, a browser page or nothing.
 * Runs in the page and waits for a number of timers instead of a fixed time, so that a busy machine doesn't affect the
 * result.
 */
function openedBy(given: { kind: string; all: unknown[] }) {
  const app = (globalThis as unknown as InPage).__platform;
  const inFront = () => String(app.log.filter((entry) => entry.call === 'screenView').at(-1)!.args[0]);
  let pages = 0;
  window.open = () => void pages++ as never;
  const turns = (most: number, isOver: () => boolean, then: () => void): unknown =>
    most && !isOver() ? setTimeout(() => turns(most - 1, isOver, then), 10) : then();
  return new Promise<string[]>((resolve) => {
    const opened: string[] = [];
    const next = () => {
      if (opened.length === given.all.length) return resolve(opened);
      pages = 0;
      app.inject(given.kind, given.all[opened.length]);
      const isOpen = () => pages > 0 || inFront() !== 'Today';
      return turns(30, isOpen, () => {
        opened.push(pages ? 'page' : inFront() === 'Today' ? '' : inFront());
        app.inject('link', 'korvanta://today');
        turns(500, () => inFront() === 'Today', next);
      });
    };
    next();
  });
}

test('opens nothing harmful from unsafe links and pushes', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const links = HARMFUL.map(([link]) => link);
  const pushes = links.map((link) => ({ userInteraction: true, data: { remote: true, app_link: link } }));
  const expected = HARMFUL.map(([link, screen = '']) => [link, screen]);
  const named = (opened: string[]) => opened.map((screen, index) => [links[index], screen]);
  expect(named(await page.evaluate(openedBy, { kind: 'link', all: links }))).toEqual(expected);
  const reports = JSON.stringify(await calls(page, 'product', 'track'));
  expect(reports.includes('id_token')).toBe(false);
  expect(named(await page.evaluate(openedBy, { kind: 'push', all: pushes }))).toEqual(expected);
  expect(service.requests.filter(({ path }) => /\/evil|addtomysaves/.test(path))).toEqual([]);
  expect(complaints).toEqual([]);
});
