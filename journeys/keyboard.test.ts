import type { Locator, Page } from 'playwright-core';
import { catalog } from '../server/catalog/catalog';
import { open } from './support/open';
import { until } from './support/until';

const MAX_TABS = 60;

/** Simulates a user without a mouse. Everything they press must be reachable with the Tab key. */
function keyboard(page: Page) {
  const press = (key: string) => page.keyboard.press(key);
  const hasFocus = (control: Locator) =>
    control.evaluateAll((found) => found.some((element) => element === document.activeElement));
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const reaches = async (control: Locator) => {
    for (let tabs = 0; tabs < MAX_TABS; tabs++) {
      if (await hasFocus(control)) return;
      await press('Tab');
    }
    throw new Error(`The keyboard never comes to ${String(control)}`);
  };
  return {
    button,
    press,
    reaches,
    async presses(name: string) {
      await reaches(button(name));
      await press('Enter');
    },
    /** Waits until the app has moved the focus to this element. */
    isAt: (control: Locator) => control.and(page.locator(':focus')).waitFor(),
  };
}

test('lets keyboard users save, rate, review, comment and go back', async () => {
  const { page, complaints } = await open({ as: 'ann' });
  const { press, presses, reaches, isAt, button } = keyboard(page);

  // The arrow keys move the focus from card to card.
  const posters = page.getByRole('button', { name: /, open details$/ });
  await reaches(posters.first());
  const first = await posters.first().getAttribute('aria-label');
  await press('ArrowDown');
  await isAt(page.getByRole('group'));
  await press('ArrowUp');
  await isAt(button(first!).first());

  await presses('Save');
  await isAt(button('Saved, choose lists'));
  // The Undo button is next in tab order. Pressing it returns the focus to the Save button.
  await button('Undo').waitFor();
  await press('Tab');
  await isAt(button('Undo'));
  await press('Enter');
  await isAt(button('Save'));

  await presses('Rate');
  await isAt(page.getByRole('dialog', { name: 'Rate' }));
  await reaches(page.getByRole('radio', { name: '1 star' }));
  for (const stars of ['1 star', '2 stars', '3 stars', '4 stars']) {
    await press('ArrowRight');
    await isAt(page.getByRole('radio', { name: stars, checked: true }));
  }
  await presses('Write a review');
  await isAt(page.getByRole('textbox', { name: 'Your review' }));
  await page.keyboard.type('Worth the night');
  await presses('Done');
  await isAt(button('Your rating: 4 of 5'));

  await presses('Comments');
  await isAt(page.getByRole('dialog', { name: 'Reviews' }));
  await presses('Reply');
  await isAt(page.getByRole('textbox', { name: 'Add a reply' }));
  expect(await isSeen(page)).toBe(true);
  await page.keyboard.type('And once more');
  await press('Enter');
  await page.getByText('And once more', { exact: true }).waitFor();
  await isAt(button('Reply').first());
  await press('Escape');
  await isAt(button('Comments'));
  expect(complaints).toEqual([]);
});

/** Whether the focused element is visible and not covered. */
const isSeen = (page: Page) =>
  page.evaluate(() => {
    const control = document.activeElement!;
    const { left, top, width, height } = control.getBoundingClientRect();
    const there = document.elementFromPoint(left + width / 2, top + height / 2);
    return !!there && (control.contains(there) || there.contains(control));
  });

test("gives a group's page a title before it has loaded, and never hides the focused element behind the header", async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const { press } = keyboard(page);
  const group = service.world.clubs.first(({ isPrivate }) => !isPrivate)!;
  service.fail({ method: 'GET', path: `/api/clubs/${group._id}`, delay: 2000 });
  await page.goto(`${service.url}/group/${group._id}`);
  await page.getByRole('main', { name: 'Group', exact: true }).waitFor();
  expect(await page.title()).toBe('Group · Korvanta');
  await page.getByRole('main', { name: group.name, exact: true }).waitFor();
  expect(await page.title()).toBe(`${group.name} · Korvanta`);

  await page.getByRole('article').first().waitFor();
  for (let tabs = 0; tabs < 30; tabs++) await press('Tab');
  const hidden: string[] = [];
  for (let tabs = 0; tabs < 29; tabs++) {
    await press('Shift+Tab');
    await page.waitForTimeout(50);
    if (!(await isSeen(page))) hidden.push(await page.locator(':focus').innerText());
  }
  expect(hidden).toEqual([]);
  expect(complaints).toEqual([]);
});

test('keeps the focus in the field after sending a comment with Enter', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  await page.goto(`${service.url}/discussion/${service.world.discussions.first(() => true)!._id}`);
  const { press, isAt } = keyboard(page);
  const field = page.getByRole('textbox', { name: 'Add a comment' });
  await field.click();
  await page.keyboard.type('Two things.');
  await press('Enter');
  await page.getByRole('list').getByText('Two things.').waitFor();
  await isAt(field);
  await page.keyboard.type('And a third.');
  expect(await field.inputValue()).toBe('And a third.');
  expect(complaints).toEqual([]);
});

test('keeps the focus in place when a pressed button is disabled or disappears, even in a menu', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const { presses, isAt, button } = keyboard(page);
  await page.goto(`${service.url}/inbox`);
  const thank = page.getByRole('button', { name: /^Say thanks/ });
  await thank.first().press('Enter');
  await isAt(button('Thanked!'));
  await button('Accept Ben Okafor').press('Enter');
  await isAt(page.getByRole('link', { name: 'Ben Okafor' }));

  await page.goto(`${service.url}/itemdetail/Movies/${catalog.named('Movies', 'Knives Out').thirdPartyId}`);
  await button('Choose lists').first().press('Enter');
  await presses('Add to custom list');
  await isAt(page.getByRole('dialog', { name: 'Add to Custom List' }));

  const ben = service.world.users.first(({ handle }) => handle === 'ben')!;
  await page.goto(`${service.url}/profiledetail/${ben._id}`);
  await button('Profile options').press('Enter');
  await presses('Report User');
  await isAt(page.getByRole('textbox', { name: 'DETAILS (OPTIONAL)' }));
  await page.keyboard.press('Escape');
  await isAt(button('Profile options'));
  expect(complaints).toEqual([]);
});

test('presses nothing else while Enter is held', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const { button } = keyboard(page);
  const ann = service.world.users.first(({ handle }) => handle === 'ann')!;
  const list = service.world.lists.first(({ owner }) => owner === ann._id)!;
  await page.goto(`${service.url}/listdetail/${ann._id}/${list._id}`);
  await button('More').first().press('Enter');
  await button('Delete').focus();
  await page.keyboard.down('Enter');
  await button('Yes, Delete').waitFor();
  for (let repeats = 0; repeats < 5; repeats++) await page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
  await button('No, Cancel').click(); // the dialog is still open
  expect(list.archived).toBeFalsy();
  expect(complaints).toEqual([]);
});

test('sends a fully typed name instead of the one suggested for its first letter', async () => {
  const { page, service } = await open({ as: 'ann' });
  const { users, comments } = service.world;
  await page.goto(`${service.url}/discussion/${service.world.discussions.first(() => true)!._id}`);
  await page.getByRole('textbox', { name: 'Add a comment' }).click();
  await page.keyboard.type('Ask @l');
  await page.locator('[aria-current="true"]').getByText('@liam').waitFor();
  await page.keyboard.type('ee');
  await page.keyboard.press('Enter');
  await page.getByRole('list').getByText('Ask @lee').waitFor();
  const lee = users.first(({ handle }) => handle === 'lee')!;
  await until(() => comments.first(({ comment }) => comment === 'Ask @lee')?.mentions, [lee._id]);
});

test('mentions people and adds lines with the keyboard while writing an ask, and continues a draft at its end', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const { press, presses, isAt } = keyboard(page);
  const question = page.getByRole('textbox', { name: 'Your question' });
  const reached = page.locator('[aria-current="true"]');
  await page.goto(`${service.url}/asks/Books`);
  const compose = page.getByRole('button', { name: /^Compose a Book Ask/ });
  await compose.press('Enter');
  await isAt(question);
  await page.keyboard.type('A long one');
  await press('Enter');
  await page.keyboard.type('for @cl');
  await reached.getByText('Cleo Marchetti').waitFor();
  await press('Enter');
  await reached.waitFor({ state: 'detached' });
  await page.keyboard.type('and @');
  await page.getByRole('list', { name: 'People to mention' }).waitFor();
  await press('ArrowDown');
  const name = await reached.getByText(/^@/).innerText();
  await press('Enter');
  const text = `A long one\nfor @cleo and ${name}`;
  expect(await question.inputValue()).toBe(text);

  await presses('Back');
  await compose.press('Enter');
  await isAt(question);
  await page.keyboard.type('?');
  expect(await question.inputValue()).toBe(`${text}?`);
  expect(complaints).toEqual([]);
});
