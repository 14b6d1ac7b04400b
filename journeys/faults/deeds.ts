import type { Locator, Page } from 'playwright-core';
import type { ItemRecord } from '../../server/data/types';
import { titleIn } from '../../server/records/titles';
import { userId } from '../../server/seed/people';
import type { RunningService } from '../../server/start';
import { comes } from './device';
import type { Dice } from './dice';

/** An action whose result can be checked. */
export interface Deed {
  name: string;
  /** Link to the page where the user performs the action and sees the result. */
  link: string;
  /** Runs the action and returns the expected result. */
  act(page: Page): Promise<unknown>;
  /**
   * Whether the app rolls back a failed change without an error message. For example, a heart just turns gray again.
   */
  isQuiet?: boolean;
  /** Whether repeating the action undoes it. */
  isToggle?: boolean;
  /** Whether each user has their own result. For example, a heart is red only for users who have tapped it. */
  isPersonal?: boolean;
  /** The text that the user wrote. The composer keeps it until it has been sent. */
  text?: string;
  /** Returns the actual result, read from the server's data. */
  kept(): unknown;
  /** Returns the result that the page shows. Omitted if the page doesn't show it. */
  shown?(page: Page): Promise<unknown>;
}

const TIMEOUT = { timeout: 5000 };
const HOUR_MS = 3_600_000;

/** The users who sign in on the device, in order. */
const USERS = ['ann', 'ben'] as const;
export type Handle = (typeof USERS)[number];
const ids = USERS.map(userId);

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first();

const isPressed = async (control: Locator) => (await control.getAttribute('aria-pressed')) === 'true';
const isChecked = (control: Locator) => control.isChecked();

/**
 * Returns the common fields of deeds that press a toggle button. `isOn` reads the button's state, and `open` navigates
 * to the button from the linked page.
 */
function toggle(
  of: (page: Page) => Locator,
  isOn = isPressed,
  open: (page: Page) => Promise<unknown> = async () => {},
) {
  return {
    isToggle: true,
    isPersonal: true,
    async act(page: Page) {
      await open(page);
      const control = of(page);
      await control.waitFor(TIMEOUT);
      const before = await isOn(control);
      await control.click(TIMEOUT);
      const really = page.getByRole('alertdialog').getByRole('button', { name: /^Unfollow$/ });
      if (before && (await comes(really, 500))) await really.click(TIMEOUT);
      return !before;
    },
    async shown(page: Page) {
      if (!(await of(page).isVisible())) await open(page);
      await of(page).waitFor(TIMEOUT);
      return isOn(of(page));
    },
  };
}
const star = (page: Page, count: number) =>
  page.getByRole('radio', { name: count === 1 ? '1 star' : `${count} stars`, exact: true }).first();

export async function openSettings(page: Page) {
  await page.getByRole('button', { name: 'Profile options' }).last().click(TIMEOUT);
  await page.getByRole('button', { name: 'Settings', exact: true }).last().click(TIMEOUT);
}

/** Presses the button with this name to send the user's input. Tries again after an error. */
async function send(page: Page, name: string) {
  const refusal = page.getByRole('alertdialog');
  for (let tries = 3; tries > 0; tries--) {
    await button(page, name).click(TIMEOUT);
    if (!(await comes(refusal, 1500))) break;
    await refusal.getByRole('button').last().click(TIMEOUT);
    await page.waitForTimeout(1000); // a quicker tap would be ignored as a double tap
  }
  return 1;
}

const written = (text: string, field: string) => ({
  text,
  async act(page: Page) {
    await page.getByRole('textbox', { name: field }).last().fill(text, TIMEOUT);
    return send(page, 'Post');
  },
  async shown(page: Page) {
    return page.getByRole('listitem').getByText(text).count();
  },
});

/**
 * Picks a random action for `doer`. `number` makes its text unique in this run. Returns a function that creates the
 * same action for either user, so that its result can be checked in both accounts.
 */
export function newDeed({ world }: RunningService, { next, oneOf }: Dice, number: number, doer: Handle) {
  const text = `Deed number ${number}`;
  const doerId = userId(doer);
  const isOthers = (owner: string) => !ids.includes(owner);
  const ownOf = (item: ItemRecord, me: string) =>
    world.items.first(({ userId: owner, thirdPartyId }) => owner === me && thirdPartyId === item.thirdPartyId);
  const item = oneOf(
    world.items.where((one) => isOthers(one.userId) && !one.title && !one.club && !ids.some((id) => ownOf(one, id))),
  );
  const list = oneOf(
    world.lists.where((one) => !one.isPrivate && !one.club && !one.isSystemList && isOthers(one.owner)),
  );
  const person = oneOf(
    world.users.where(
      (user) => isOthers(user._id) && !user.isPrivate && !user.hidden && !user.followers.includes(doerId),
    ),
  );
  const mayRead = (id?: string) => !id || !!world.clubs.get(id)?.members.includes(doerId);
  const discussion = oneOf(world.discussions.where((one) => mayRead(one.club)));
  const itemPage = `itemdetail/${item.categories[0]}/${item.thirdPartyId}`;
  const listPage = `listdetail/${list.owner}/${list._id}`;
  const stars = 1 + next(5);
  const comment = oneOf(
    world.comments.where((one) => one.on === discussion._id && !one.archived && isOthers(one.author)),
  );
  const suggestion = oneOf(
    world.suggestions.where(({ suggestedBy, parentAsk, likes }) => {
      const ask = world.asks.get(parentAsk);
      return isOthers(suggestedBy) && !likes.includes(doerId) && !!ask && isOthers(ask.owner) && !ask.club && ask.open;
    }),
  );
  // Use the event that starts last: shortly before an event starts, its "Interested" button disappears when pressed.
  const event = world.events
    .where((one) => !one.ended && isOthers(one.owner) && mayRead(one.club))
    .reduce((latest, one) => (one.startTime > latest.startTime ? one : latest));
  const club = oneOf(world.clubs.where((one) => !one.isPrivate && !one.members.includes(doerId)));
  // Don't rename a list that was created during this run: the deed that created it looks for it by its original title.
  const isOld = (date: string) => Date.now() - Date.parse(date) > HOUR_MS;
  const ownList = oneOf(
    world.lists.where((one) => one.owner === doerId && !one.isSystemList && !one.archived && isOld(one.createDate)),
  );
  const ownClub = oneOf(world.clubs.where((one) => !one.isPrivate && one.members.includes(doerId)));

  const thanks = () => world.messages.where((one) => one.targetUser === doerId && !!one.acted).length;
  const thanked = thanks();

  const deeds: ((me: string) => Deed)[] = [
    (me) => ({
      name: `saves ${item.categories[0]} ${item.thirdPartyId}`,
      link: itemPage,
      kept: () => !!ownOf(item, me)?.bookmarked,
      ...toggle((page) => button(page, /^(Want to|Save)/)),
      isToggle: false, // pressing the button again opens the user's lists instead
    }),
    (me) => ({
      name: `gives ${stars} stars to ${item.categories[0]} ${item.thirdPartyId}`,
      link: itemPage,
      kept: () => ownOf(item, me)?.rating === stars,
      ...toggle((page) => star(page, stars), isChecked),
      isToggle: false,
    }),
    (me) => ({
      name: `likes list ${list._id}`,
      link: listPage,
      isQuiet: true,
      kept: () => list.likes.includes(me),
      ...toggle((page) => button(page, 'Like')),
    }),
    (me) => ({
      name: `saves list ${list._id}`,
      link: listPage,
      kept: () => list.followers.includes(me),
      ...toggle((page) => button(page, 'Save list')),
    }),
    (me) => ({
      name: `follows ${person.handle}`,
      link: `profiledetail/${person._id}`,
      kept: () => person.followers.includes(me),
      ...toggle(
        (page) => button(page, /^Follow(ing)? /),
        async (control) => !!(await control.getAttribute('aria-label'))?.startsWith('Following'),
      ),
    }),
    (me) => ({
      name: `likes discussion ${discussion._id}`,
      link: `discussion/${discussion._id}`,
      isQuiet: true,
      kept: () => discussion.likes.includes(me),
      ...toggle((page) => button(page, 'Like')),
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
      text,
      async act(page) {
        await button(page, /^Compose a Book Ask/).click(TIMEOUT);
        await page.getByRole('textbox', { name: 'Your question' }).fill(`${text}?`, TIMEOUT);
        return send(page, 'Post');
      },
      shown: async (page) => Math.min(1, await page.getByText(`${text}?`).count()),
    }),
    (me) => ({
      name: `makes list "${text}"`,
      get link() {
        const made = world.lists.first(({ title }) => title === text);
        return made ? `listdetail/${me}/${made._id}` : 'createList';
      },
      kept: () => world.lists.where(({ title }) => title === text).length,
      shown: async (page) => Number(await comes(page.getByRole('heading', { name: text }).first(), 2000)),
      async act(page) {
        await button(page, 'Books').click(TIMEOUT);
        await page.getByRole('textbox', { name: 'Title' }).fill(text, TIMEOUT);
        await button(page, 'Add item').click(TIMEOUT);
        await button(page, /^Add(ed|) ?(to list)?: /).click(TIMEOUT);
        await button(page, 'Done').click(TIMEOUT);
        return send(page, 'Create');
      },
    }),
    () => ({
      name: `reviews ${item.categories[0]} ${item.thirdPartyId} as "${text}"`,
      link: itemPage,
      kept: () => world.comments.where(({ comment }) => comment === text).length,
      text,
      async act(page) {
        await star(page, 4).click(TIMEOUT);
        await button(page, /Review this /).click(TIMEOUT);
        await button(page, /^Write a review/).click(TIMEOUT);
        await page.getByRole('textbox', { name: 'Your review' }).fill(text, TIMEOUT);
        return send(page, 'Done');
      },
      shown: async (page) => Math.min(1, await page.getByText(text).count()),
    }),
    (me) => ({
      name: `votes for suggestion ${suggestion._id}`,
      link: `askDetail/${suggestion.parentAsk}`,
      kept: () => suggestion.likes.includes(me),
      ...toggle((page) =>
        page.getByRole('button', { name: `vote for ${titleIn(world, suggestion.item)?.title}` }).first(),
      ),
    }),
    (me) => ({
      name: `comes to event ${event._id}`,
      link: `event/${event._id}`,
      kept: () => event.rsvps.includes(me),
      ...toggle((page) => button(page, 'Interested')),
    }),
    (me) => ({
      name: `joins group ${club._id}`,
      link: `club/all/${club._id}`,
      kept: () => club.members.includes(me),
      // Opening a link to a public group adds the user to the group, so there is nothing to press.
      act: async (page) => (await comes(button(page, 'Joined'), 5000)) || undefined,
      shown: async (page) => comes(button(page, 'Joined'), 5000),
    }),
    () => ({
      name: `writes "${text}" in group ${ownClub._id}`,
      link: `club/all/${ownClub._id}`,
      kept: () => world.discussions.where((one) => one.text === text).length,
      text,
      async act(page) {
        await button(page, 'Post to Group').click(TIMEOUT);
        await page.getByRole('button', { name: 'Discussion', exact: true }).last().click(TIMEOUT);
        await page.getByRole('textbox', { name: 'Your discussion' }).fill(text, TIMEOUT);
        return send(page, 'Post');
      },
      shown: async (page) => Math.min(1, await page.getByText(text).count()),
    }),
    () => ({
      name: `says thanks the ${number}th time`,
      link: 'inbox',
      kept: () => thanks() > thanked,
      async act(page) {
        await button(page, /^Say thanks to /).click(TIMEOUT);
        return true;
      },
    }),
    (me) => ({
      name: 'makes the account private, or public',
      link: `profiledetail/${me}`,
      kept: () => !!world.users.get(me)!.isPrivate,
      ...toggle((page) => page.getByRole('switch', { name: 'Private account' }).last(), isChecked, openSettings),
    }),
    (me) => ({
      name: 'switches the replies to asks',
      link: `profiledetail/${me}`,
      kept: () => world.users.get(me)!.settings.find(({ name }) => name === 'askReplies')?.value !== false,
      ...toggle(
        (page) => page.getByRole('switch', { name: 'Replies to My Asks' }).last(),
        isChecked,
        async (page) => {
          await openSettings(page);
          await page.getByRole('button', { name: 'Notifications', exact: true }).last().click(TIMEOUT);
        },
      ),
    }),
    (me) => ({
      name: `names the list ${ownList._id}`,
      link: `listdetail/${me}/${ownList._id}`,
      kept: () => ownList.title === text,
      async act(page) {
        await button(page, 'Edit list').click(TIMEOUT);
        await page.getByRole('textbox', { name: 'Title' }).fill(text, TIMEOUT);
        await send(page, 'Done');
        return true;
      },
      shown: (page) => comes(page.getByRole('heading', { name: text }).first(), 2000),
    }),
  ];
  if (comment) {
    const row = (page: Page) =>
      page
        .getByRole('listitem')
        .filter({ hasText: comment.comment.slice(0, 30) })
        .last();
    deeds.push((me) => ({
      name: `likes comment ${comment._id}`,
      link: `discussion/${discussion._id}`,
      isQuiet: true,
      kept: () => comment.likes.includes(me),
      ...toggle((page) => row(page).getByRole('button', { name: 'Like', exact: true })),
    }));
  }
  const deed = oneOf(deeds);
  return (user: Handle) => deed(userId(user));
}
