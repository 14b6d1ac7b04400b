import type { Locator, Page } from 'playwright-core';
import type { ItemRecord } from '../../server/data/types';
import { userId } from '../../server/seed/people';
import type { RunningService } from '../../server/start';
import { comes } from './device';
import type { Dice } from './dice';

/** Something that the user does on purpose, and how to see afterwards what became of it. */
export interface Deed {
  name: string;
  /** Where it is done and seen. */
  link: string;
  /** Does it, and tells what should stand from now on. */
  act(page: Page): Promise<unknown>;
  /** A heart that turns back says by itself that it was refused. */
  isQuiet?: boolean;
  /** What the service holds. */
  kept(): unknown;
  /** What the page shows once it has come, where one page shows it. */
  shown?(page: Page): Promise<unknown>;
}

const SOON = { timeout: 5000 };
const me = userId('ann');
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first();

/** A button that is on or off: `isOn` reads which. */
function toggle(of: (page: Page) => Locator, isOn: (control: Locator) => Promise<boolean>) {
  return {
    async act(page: Page) {
      const control = of(page);
      await control.waitFor(SOON);
      const before = await isOn(control);
      await control.click(SOON);
      return !before;
    },
    async shown(page: Page) {
      await of(page).waitFor(SOON);
      return isOn(of(page));
    },
  };
}
const star = (page: Page, count: number) =>
  page.getByRole('radio', { name: count === 1 ? '1 star' : `${count} stars`, exact: true }).first();
const isChosen = async (control: Locator) => (await control.getAttribute('aria-checked')) === 'true';
const isPressed = async (control: Locator) => (await control.getAttribute('aria-pressed')) === 'true';

/** Sends what has been written; whoever hears that it went wrong tries again. */
async function send(page: Page, name: string) {
  const refusal = page.getByRole('alertdialog');
  for (let tries = 3; tries > 0; tries--) {
    await button(page, name).click(SOON);
    if (!(await comes(refusal, 1500))) break;
    await refusal.getByRole('button').last().click(SOON);
    await page.waitForTimeout(1000); // a tap that follows sooner is the second half of a double tap
  }
  return 1;
}

/** Writes a text and sends it. */
const written = (text: string, field: string) => ({
  async act(page: Page) {
    await page.getByRole('textbox', { name: field }).last().fill(text, SOON);
    return send(page, 'Post');
  },
  async shown(page: Page) {
    return page.getByRole('listitem').getByText(text).count();
  },
});

/** What can be done in this world, with a number that makes it unlike the others of the run. */
export function newDeed({ world }: RunningService, { next, oneOf }: Dice, number: number): Deed {
  const text = `Deed number ${number}`;
  const isOthers = (owner: string) => owner !== me;
  const ownOf = (item: ItemRecord) =>
    world.items.first(({ userId: owner, thirdPartyId }) => owner === me && thirdPartyId === item.thirdPartyId);
  const item = oneOf(world.items.where((one) => isOthers(one.userId) && !one.title && !one.club && !ownOf(one)));
  const own = () => ownOf(item);
  const list = oneOf(
    world.lists.where((one) => !one.isPrivate && !one.club && !one.isSystemList && isOthers(one.owner)),
  );
  const person = oneOf(
    world.users.where((user) => isOthers(user._id) && !user.isPrivate && !user.hidden && !user.followers.includes(me)),
  );
  const discussion = oneOf(
    world.discussions.where((one) => !one.club || !!world.clubs.get(one.club)?.members.includes(me)),
  );
  const itemPage = `itemdetail/${item.categories[0]}/${item.thirdPartyId}`;
  const listPage = `listdetail/${list.owner}/${list._id}`;
  const stars = 1 + next(5);

  const deeds: (() => Deed)[] = [
    () => ({
      name: `saves ${item.categories[0]} ${item.thirdPartyId}`,
      link: itemPage,
      kept: () => !!own()?.bookmarked,
      ...toggle((page) => button(page, /^(Want to|Save)/), isPressed),
    }),
    () => ({
      name: `gives ${stars} stars to ${item.categories[0]} ${item.thirdPartyId}`,
      link: itemPage,
      kept: () => own()?.rating === stars,
      ...toggle((page) => star(page, stars), isChosen),
    }),
    () => ({
      name: `likes list ${list._id}`,
      link: listPage,
      isQuiet: true,
      kept: () => list.likes.includes(me),
      ...toggle((page) => button(page, 'Like'), isPressed),
    }),
    () => ({
      name: `saves list ${list._id}`,
      link: listPage,
      kept: () => list.followers.includes(me),
      ...toggle((page) => button(page, 'Save list'), isPressed),
    }),
    () => ({
      name: `follows ${person.handle}`,
      link: `profiledetail/${person._id}`,
      kept: () => person.followers.includes(me),
      ...toggle(
        (page) => button(page, /^Follow(ing)? /),
        async (control) => !!(await control.getAttribute('aria-label'))?.startsWith('Following'),
      ),
    }),
    () => ({
      name: `likes discussion ${discussion._id}`,
      link: `discussion/${discussion._id}`,
      isQuiet: true,
      kept: () => discussion.likes.includes(me),
      ...toggle((page) => button(page, 'Like'), isPressed),
    }),
    () => ({
      name: `writes "${text}" under discussion ${discussion._id}`,
      link: `discussion/${discussion._id}`,
      kept: () => world.comments.where(({ comment }) => comment === text).length,
      ...written(text, 'Add a comment'),
    }),
    () => ({
      name: `asks "${text}?"`,
      link: 'asks/Books',
      kept: () => world.asks.where(({ askText }) => askText === `${text}?`).length,
      async act(page) {
        await button(page, /^Compose a Book Ask/).click(SOON);
        await page.getByRole('textbox', { name: 'Your question' }).fill(`${text}?`, SOON);
        return send(page, 'Post');
      },
    }),
    () => ({
      name: `makes list "${text}"`,
      link: 'createList',
      kept: () => world.lists.where(({ title }) => title === text).length,
      async act(page) {
        await button(page, 'Books').click(SOON);
        await page.getByRole('textbox', { name: 'Title' }).fill(text, SOON);
        await button(page, 'Add item').click(SOON);
        await button(page, /^Add(ed|) ?(to list)?: /).click(SOON);
        await button(page, 'Done').click(SOON);
        return send(page, 'Create');
      },
    }),
    () => ({
      name: `reviews ${item.categories[0]} ${item.thirdPartyId} as "${text}"`,
      link: itemPage,
      kept: () => world.comments.where(({ comment }) => comment === text).length,
      async act(page) {
        await star(page, 4).click(SOON);
        await button(page, /Review this /).click(SOON);
        await button(page, /^Write a review/).click(SOON);
        await page.getByRole('textbox', { name: 'Your review' }).fill(text, SOON);
        return send(page, 'Done');
      },
      shown: async (page) => Math.min(1, await page.getByText(text).count()),
    }),
  ];
  return oneOf(deeds)();
}
