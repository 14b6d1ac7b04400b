import { open, signIn } from './support/open';

const focused = 'document.activeElement.getAttribute("aria-label") ?? document.activeElement.textContent';

test('lets the Tab key reach the tabs from the feed, and returns the focus to the button that opened a tray', async () => {
  const { page, complaints } = await open({ as: 'ann' });
  const selected = (name: string) => page.getByRole('tab', { name, selected: true }).waitFor();
  const tabTo = async (name: string) => {
    for (let presses = 0; presses < 24; presses++) {
      await page.keyboard.press('Tab');
      if (((await page.evaluate(focused)) as string).startsWith(name)) return;
    }
    throw new Error(`The keyboard does not come to ${name}`);
  };

  // Community opens a group invitation, which would take the focus.
  await page.getByRole('tab', { name: 'Community' }).click();
  await page.getByRole('button', { name: 'Maybe later' }).click();
  await page.getByRole('tab', { name: 'Home' }).click();

  await page.getByRole('tab', { name: 'Home' }).focus();
  await tabTo('Friends');
  await page.keyboard.press('Enter');
  await selected('Friends');
  await tabTo('Community');
  await page.keyboard.press('Space');
  await selected('Community');
  await page.getByRole('tab', { name: 'Home' }).click();

  await page.getByRole('button', { name: 'Inbox' }).focus();
  await tabTo('Showing');
  await tabTo('Save');
  await tabTo('Home');

  const opener = page.getByRole('button', { name: /^Showing/ });
  await opener.focus();
  await page.keyboard.press('Enter');
  const tray = page.getByRole('dialog', { name: 'Showing Categories' });
  await tray.waitFor();
  const reached = [];
  for (let presses = 0; presses < 12; presses++) {
    await page.keyboard.press('Tab');
    reached.push(await page.evaluate(focused));
  }
  expect(reached).toContain('Podcasts');
  expect(reached.filter((name) => ['Home', 'Inbox', 'Save'].includes(name as string))).toEqual([]);
  await page.keyboard.press('Escape');
  await tray.waitFor({ state: 'detached' });
  expect(await page.evaluate(focused)).toMatch(/^Showing/);
  expect(complaints).toEqual([]);
});

test.each(['{', '5', '{"a":1}', '[null]', '"text"'])(
  'shows the tabs even if all stored data except the session is corrupt: %s',
  async (damaged) => {
    const { page, complaints } = await open({ as: 'ann' });
    await page.waitForLoadState('networkidle');
    await page.addInitScript((value) => {
      if (sessionStorage.getItem('damaged')) return;
      sessionStorage.setItem('damaged', 'yes');
      const who = /^(user|authToken|platform:secret:.*)$/;
      const more = ['communityLastCategoryTab', 'themeSetting', 'lastItemSuccesfulSave', 'userFullItemsLoadFlag'];
      for (const key of [...Object.keys(localStorage), ...more]) if (!who.test(key)) localStorage.setItem(key, value);
    }, damaged);
    await page.reload();
    for (const name of ['My Stuff', 'Home']) await page.getByRole('tab', { name }).click();
    await page.getByRole('button', { name: 'Save' }).first().waitFor();
    expect(complaints).toEqual([]);
  },
);

test('keeps the session in a browser whose local storage is full', async () => {
  const { page, complaints } = await open();
  await page.evaluate(() => {
    let filling = '';
    for (let size = 2 ** 23; size >= 1; size /= 2) {
      try {
        localStorage.setItem('filling', filling + 'x'.repeat(size));
        filling += 'x'.repeat(size);
      } catch {
        // This doesn't fit, so try half the size.
      }
    }
  });
  await signIn(page, 'ann');
  await page.waitForLoadState('networkidle');
  await page.reload();
  await page.getByRole('tab', { name: 'My Stuff' }).click();
  await page.getByText('The Bear').first().waitFor();
  expect(complaints).toEqual([]);
});

test("doesn't press anything on a page, menu or dialog that opens during a double click", async () => {
  const { page, service } = await open({ as: 'ann' });
  const own = service.world.lists.where(({ title }) => title === 'Rainy Sunday films')[0]!;
  await page.goto(`${service.url}/listdetail/${own.owner}/${own._id}`);
  await page.getByRole('button', { name: 'More', exact: true }).click();
  await page.setViewportSize({ width: 390, height: 380 }); // "Yes, Delete" will be where "Delete" is now
  await page.getByRole('button', { name: 'Delete', exact: true }).dblclick({ position: { x: 90, y: 10 } });
  await page.getByRole('button', { name: 'No, Cancel' }).click();
  expect(own.archived).toBeFalsy();
  await page.setViewportSize({ width: 390, height: 844 });

  const list = service.world.lists.where(({ title }) => title === 'A date for every month')[0]!;
  await page.goto(`${service.url}/listdetail/${list.owner}/${list._id}`);
  await page
    .getByRole('button', { name: /^More about/ })
    .first()
    .dblclick();
  await page.getByRole('button', { name: 'Cancel' }).click();

  // Scroll the title to where the "Want to Watch" button will be on the title's own page.
  const title = page.getByText('The Truman Show').first();
  await title.evaluate((element) => element.scrollIntoView());
  await page.mouse.move(200, 600);
  await page.mouse.wheel(0, (await title.boundingBox())!.y - 418);
  await page.waitForTimeout(500);
  const { items } = service.world;
  const count = items.all().length;
  await title.dblclick({ position: { x: 12, y: 10 } });
  await page.waitForURL(/itemdetail/);
  await page.waitForTimeout(1000);
  expect(items.all().length).toBe(count);
});
