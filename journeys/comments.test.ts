/*
 * Plays out how users write comments, replies, reviews and discussions, alone or with a second
 * user on the same service. The tests act through the page, but also read and fill `service.world`
 * directly, so they can compare what is displayed with what is stored. `service.fail` has to be
 * called before the action whose request it should reject, delay or leave hanging. `deliver`
 * passes device events such as links and app state to a page, and `until` repeats a check until it
 * gives the expected value, which is needed wherever the result arrives later than the click. Each
 * test ends by expecting no `complaints`.
 */
import type { FileChooser, Page } from 'playwright-core';
import { deliver } from './support/device';
import { open, openBeside } from './support/open';
import { until } from './support/until';

type Opened = Awaited<ReturnType<typeof open>>;

/**
 * `exact` applies to strings only; a regular expression has to bring its own anchors, as in `/^\d+
 * comments?$/`.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

/**
 * Finds the first Reply button that comes after the text in document order, whatever the nesting.
 * It needs an explicit `role` attribute, and `Reply` must be the button's entire text. If several
 * elements contain the text, the first button after any of them is taken.
 */
const replyTo = (page: Page, text: string) =>
  page.getByText(text).locator('xpath=following::*[@role="button"][.="Reply"]').first();

/** Returns the server's record of the newest comment that starts with this text. */
const kept = ({ service }: Opened, start: string) =>
  service.world.comments.where(({ comment }) => comment.startsWith(start)).at(-1);

test('keeps a rejected comment on a card, then sends, edits, likes and deletes it', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  await page.goto(`${service.url}/builders`);
  await button(page, 'Posts of a friend').click();

  await button(page, 'Add a comment').first().press('Enter');
  // These keys go to whatever has the focus, so this also checks that opening the field with Enter
  // focuses it.
  await page.keyboard.type('See it twice');
  service.fail({ method: 'POST', path: '/api/comments/*', code: 1000, message: 'Not now.' });
  // Sends the comment without the mouse: the control that Tab reaches from the field must be the
  // one that posts.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await page.getByText('Not now.').waitFor();
  await button(page, 'OK').click();
  await page.keyboard.press('Escape');
  // Wait until the old field is gone. Otherwise the next lines could read its text instead of the
  // restored draft.
  await field(page, 'Add a comment').waitFor({ state: 'detached' });
  await button(page, 'Add a comment').first().click();
  expect(await field(page, 'Add a comment').inputValue()).toBe('See it twice');
  // The rejection above applied to one request, so the same comment is accepted this time.
  await button(page, 'Post').click();
  await page.getByText('See it twice').waitFor();

  // Comments that came with the card are shown even if loading the others fails.
  service.fail({ method: 'GET', path: '/api/comments/item/*', code: 1000, message: 'Not yet.' });
  await button(page, /^\d+ comments?$/)
    .first()
    .click();
  const refusal = page.getByRole('alert').filter({ hasText: 'Not yet.' });
  await refusal.waitFor();
  await page.getByText('See it twice').last().waitFor();
  await button(page, 'Try again').click();
  await refusal.waitFor({ state: 'detached' });
  // A locator is looked up again at each use, so this one still works for deleting after the
  // comment has been edited.
  const mine = button(page, 'More about Ann’s comment').last();
  await mine.click();
  await button(page, 'Edit').click();
  await field(page, 'Type a comment').fill('See it three times');
  await button(page, 'DONE').click();
  await page.getByText('See it three times').last().waitFor();

  await button(page, 'Like').last().click();
  // The like must have reached the server before the next click, which takes it back.
  await until(() => kept(opened, 'See it')?.likes.length, 1);
  await page.waitForTimeout(500); // a quicker tap would be ignored as a double tap
  service.fail({ method: 'PUT', path: '/api/comments/*', code: 1000 });
  await button(page, 'Like').last().click();
  // The server refused to remove the like, so the button has to show it as pressed again.
  await until(() => button(page, 'Like').last().getAttribute('aria-pressed'), 'true');

  await mine.click();
  await button(page, 'Delete').click();
  await button(page, 'Yes').click();
  await until(() => page.getByText('See it three times').count(), 0);
  // Deleting marks the record as archived but leaves it in place, which is why `kept` still finds
  // it.
  expect(kept(opened, 'See it')).toMatchObject({ comment: 'See it three times', archived: true });
  expect(complaints).toEqual([]);
});

test('lets a user write a review on Today, and two users reply to it', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  // Not awaited yet, so that Ben's page can load while Ann writes her review.
  const arrival = openBeside(opened, 'ben');
  await button(page, 'Comments').first().click();
  await button(page, 'Write a review').click();
  await page.getByRole('radio', { name: '4 stars' }).click();
  await button(page, 'Write a review').last().click();
  await field(page, 'Your review').fill('Stays with you for days.');
  await button(page, 'Done').click();
  await replyTo(page, 'Stays with you for days.').waitFor();

  const review = kept(opened, 'Stays with you')!;
  // A review's `on` is the id of its item. The link needs the item's first category and its
  // `thirdPartyId` instead, followed by the review's own id.
  const { categories, thirdPartyId } = service.world.items.get(review.on)!;
  const other = await arrival;
  await deliver(other, 'link', `korvanta://itemComments/${categories[0]}/${thirdPartyId}/${review._id}`);
  await replyTo(other, 'Stays with you for days.').click();
  await field(other, 'Add a reply').fill('Weeks, in my case.');
  await button(other, 'Post').click();
  await other.getByText('Weeks, in my case.').waitFor();

  // Ann's list was loaded before Ben replied, so close it completely and open it again to look for
  // his reply.
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await button(page, 'Comments').first().click();
  await replyTo(page, 'Weeks, in my case.').click();
  const tray = page.getByRole('dialog', { name: 'Reviews' });
  expect(await tray.getByRole('textbox', { name: 'Add a reply' }).inputValue()).toBe('@ben ');
  await field(page, 'Add a reply').pressSequentially('same here');
  await button(page, 'Post').click();
  await page.getByText('same here').waitFor();
  const ben = service.world.users.where(({ handle }) => handle === 'ben')[0]!;
  // An answer to a reply is stored on the review itself, not on Ben's reply. Only the mention ties
  // it to him.
  expect(kept(opened, '@ben')).toMatchObject({ on: review._id, mentions: [ben._id] });
  // Ben's page stays open throughout. Coming back from the background is what should make it show
  // Ann's answer.
  await deliver(other, 'appState', 'background');
  await deliver(other, 'appState', 'active');
  await other.getByText('same here').waitFor();
  expect(complaints).toEqual([]);
});

test('lets the user retry a photo upload that hangs, even after closing the field', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  // The clock must be replaced before the page loads, so that timers started by the app follow
  // `fastForward` below.
  await page.clock.install();
  await page.goto(`${service.url}/builders`);
  await button(page, 'Posts of a friend').click();
  const write = () => button(page, 'Add a comment').first().click();
  // Accepts what `setFiles` accepts: a path, or a file built in memory like the GIF below.
  const attach = async (photo: Parameters<FileChooser['setFiles']>[0]) => {
    const chooser = page.waitForEvent('filechooser');
    await button(page, /photo/i).last().click();
    await button(page, 'Choose From Library').click();
    await (await chooser).setFiles(photo);
  };
  await write();
  await field(page, 'Add a comment').fill('Seen from the balcony');
  service.fail({ method: 'POST', path: '/api/files/save', hang: true });
  await attach('src/images/branding/icons/Icon.png');
  await page.getByLabel('Sending').waitFor();
  await page.goBack();
  await field(page, 'Add a comment').waitFor({ state: 'detached' });
  await write();
  // The upload is still pending after the field was closed and opened again, so posting isn't
  // offered yet.
  expect(await button(page, 'Post').count()).toBe(0);
  // Skips 121 seconds of page time, after which the app gives up on the hanging upload and offers
  // another try.
  await page.clock.fastForward(121_000);
  await button(page, 'Try again').click();
  await page.getByRole('img', { name: 'Your photo' }).waitFor();
  await button(page, 'Post').click();
  await until(() => kept(opened, 'Seen from')?.imageURLs?.length, 1);

  await write();
  await field(page, 'Add a comment').fill('Wrong words');
  service.fail({ method: 'POST', path: '/api/files/save', hang: true });
  await attach('src/images/branding/icons/Icon.png');
  await button(page, 'Remove the photo').click();
  // Removing the photo ends the wait for its upload, so the text can be posted again even though
  // the request still hangs.
  await button(page, 'Post').waitFor();
  // The delay keeps the upload going long enough to check the page while it is being sent.
  service.fail({ method: 'POST', path: '/api/files/save', delay: 1000 });
  const transparent = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64');
  await attach({ name: 'sticker.gif', mimeType: 'image/gif', buffer: transparent });
  await page.getByLabel('Sending').waitFor();
  // A second photo could finish uploading before the first, which would then replace it.
  expect(await button(page, '+ Photo').count()).toBe(0);
  // A photo is enough for a comment: with the text removed, the Post button must still appear once
  // the upload is done.
  await field(page, 'Add a comment').fill('');
  await button(page, 'Post').waitFor(); // until then, the photo on the device is displayed
  const color = await page.getByRole('img', { name: 'Your photo' }).evaluate((photo: HTMLImageElement) =>
    photo.decode().then(() => {
      // Runs after `decode`, because drawing an image that isn't ready would leave the canvas
      // empty.
      const context = document.createElement('canvas').getContext('2d')!;
      context.drawImage(photo, 0, 0);
      return Array.from(context.getImageData(0, 0, 1, 1).data);
    }),
  );
  // Red, green, blue and alpha of the top left pixel. A new canvas is fully transparent, so an
  // alpha of 255 means that the uploaded picture itself is opaque white there.
  expect(color).toEqual([255, 255, 255, 255]);
  expect(await field(page, 'Add a comment').inputValue()).toBe('');
  expect(complaints).toEqual([]);
});

test('suggests people and hashtags while typing, and keeps the draft after a reload', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  // Loads the page anew each time, so the second call is the reload that the draft has to survive.
  const write = async () => {
    await page.goto(`${service.url}/builders`);
    await button(page, 'Posts of a friend').click();
    await button(page, 'Add a comment').first().click();
    return field(page, 'Add a comment');
  };
  const text = await write();
  await text.pressSequentially('Even better with @cl');
  const cleo = page.getByRole('button', { name: /^Cleo Marchetti/ });
  await cleo.waitFor();
  // The suggestions don't cover the upper half of the page.
  expect((await cleo.boundingBox())!.y).toBeGreaterThan(page.viewportSize()!.height / 2);
  // Tab moves from the field to the suggestion and Enter picks it. The typing that follows works
  // only if the focus then returns to the field.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await page.keyboard.type('and #sci'); // the app has inserted a space after the name
  await button(page, '#science_fiction').click();
  await until(() => text.inputValue(), 'Even better with @cleo and #science_fiction');
  // Gives the app time to store the draft before the page is reloaded.
  await page.waitForTimeout(500);

  await write();
  expect(await text.inputValue()).toBe('Even better with @cleo and #science_fiction');
  await page.keyboard.press('Enter');
  await text.waitFor({ state: 'detached' });
  const named = service.world.users.where(({ handle }) => handle === 'cleo')[0]!;
  // Mentions are stored as user ids, while the text contains the handle.
  expect(kept(opened, 'Even better')).toMatchObject({ mentions: [named._id] });
  expect(complaints).toEqual([]);
});

test('shows replies to a discussion, and puts a linked one first', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  const { on } = service.world.comments.where(({ commentType }) => commentType === 'discussion')[0]!;
  const discussion = service.world.discussions.get(on)!;
  await page.goto(`${service.url}/discussion/${on}`);
  await page.getByText(discussion.text).waitFor();
  // The text ends in an unfinished hashtag so that suggestions are open when it is posted. They
  // must disappear along with the sent text.
  await field(page, 'Add a comment').pressSequentially('Begin with a short one. Right, @greta? #sci');
  const hashtags = page.getByRole('list', { name: 'Hashtags' });
  await hashtags.waitFor();
  // Both clicks of a double click reach the button, but only one comment may be stored.
  await button(page, 'Post').dblclick();
  await page.getByText('Begin with a short one.').waitFor();
  await hashtags.waitFor({ state: 'detached' });
  await until(() => service.world.comments.where(({ comment }) => comment.startsWith('Begin with')).length, 1);
  // The name is still a mention, even though it was typed too quickly for suggestions to appear.
  const greta = service.world.users.where(({ handle }) => handle === 'greta')[0]!;
  expect(kept(opened, 'Begin with')).toMatchObject({ mentions: [greta._id] });

  const other = await openBeside(opened, 'ben');
  // The path holds the id of the discussion, then that of the comment to put first.
  await other.goto(`${service.url}/replies/${on}/${kept(opened, 'Begin with')!._id}`);
  const first = other.getByRole('list', { name: 'Comments' }).getByRole('listitem').first();
  await first.getByText('Begin with a short one.').waitFor();
  await first.getByRole('button', { name: 'Reply' }).click();
  await field(other, 'Add a reply').fill('Ten minutes, no more.');
  await button(other, 'Post').click();
  await first.getByText('Ten minutes, no more.').waitFor();

  await deliver(page, 'appState', 'background');
  await deliver(page, 'appState', 'active');
  await page.getByText('Ten minutes, no more.').waitFor();
  // Here the linked comment is itself a reply. The path still starts with the discussion's id, not
  // with that of the parent comment.
  await page.goto(`${service.url}/replies/${on}/${kept(opened, 'Ten minutes')!._id}`);
  await page.getByText(discussion.text).waitFor();
  await page.getByRole('listitem').first().getByText('Ten minutes, no more.').waitFor();

  // The same page also has to work for comments on something other than a discussion.
  const said = service.world.comments.where(({ commentType }) => commentType === 'suggestion')[0]!;
  await page.goto(`${service.url}/replies/${said.on}/${said._id}`);
  const talk = page.getByRole('list', { name: 'Comments' });
  await talk.getByRole('listitem').first().getByText(said.comment).waitFor();
  expect(complaints).toEqual([]);
});

test('lets the user continue typing while the previous comment or discussion is being sent', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  const answered = service.world.comments.where(({ commentType }) => commentType === 'discussion')[0]!;
  await page.goto(`${service.url}/discussion/${answered.on}`);
  // Leaves 1.5 seconds to start a reply before the first comment is confirmed.
  service.fail({ method: 'POST', path: '/api/comments*', delay: 1500 });
  await field(page, 'Add a comment').fill('First thought');
  await button(page, 'Post').click();
  await replyTo(page, answered.comment).click();
  await field(page, 'Add a reply').fill('Second thought');
  await page.getByText('First thought').waitFor();
  // The first comment has now been confirmed, and that must not clear what was typed in the
  // meantime.
  expect(await field(page, 'Add a reply').inputValue()).toBe('Second thought');
  await page.goBack(); // cancels the reply, but keeps the text
  expect(await field(page, 'Add a comment').inputValue()).toBe('Second thought');

  const club = service.world.clubs.first(({ name }) => name === 'Porch Readers')!;
  await page.goto(`${service.url}/group/${club._id}`);
  service.fail({ method: 'POST', path: '/api/discussions*', delay: 2000 });
  await button(page, 'New Post').click();
  await field(page, 'Your discussion').fill('One question');
  await button(page, 'Post').click();
  await button(page, 'New Post').click();
  await field(page, 'Your discussion').fill('Another question');
  // The server can store the discussion before the page hears of it, so this alone doesn't prove
  // that the page has handled the response.
  await until(() => service.world.discussions.where(({ text }) => text === 'One question').length, 1);
  await page.waitForTimeout(300); // until the response has arrived
  await page.goBack();
  await button(page, 'New Post').click();
  // The form was closed and opened again, so this text comes from the draft. The response to the
  // first discussion must not have erased it.
  await until(() => field(page, 'Your discussion').inputValue(), 'Another question');
  expect(complaints).toEqual([]);
});

test('posts what the field shows, even if the user has changed the draft on another page', async () => {
  const opened = await open({ as: 'ann' });
  const { page, service, complaints } = opened;
  const { on } = service.world.comments.where(({ commentType }) => commentType === 'list')[0]!;
  const { _id, owner } = service.world.lists.get(on)!;
  // The page left behind can remain in the document, so these locators accept visible matches
  // only.
  const all = page.getByText('View all 4 comments').filter({ visible: true }).last();
  const text = field(page, 'Add a comment').filter({ visible: true });
  await page.goto(`${service.url}/listComments/${owner}/${_id}`);
  await all.click();
  await text.fill('Salt');
  await page.getByRole('link', { name: 'Ann Lindqvist' }).filter({ visible: true }).last().click();
  // Starts from the visible comment count and takes the next comment button after it, so that the
  // draft is changed from a different page.
  await all.locator('xpath=following::*[@aria-label="Add a comment"]').first().click();
  await text.fill('Salt and vinegar');
  await page.keyboard.press('Escape');
  await page.goBack();
  // The field on the first page contained `Salt` when the user left it, and has to take over the
  // newer draft.
  await until(() => text.inputValue(), 'Salt and vinegar');
  await button(page, 'Post').click();
  await until(() => kept(opened, 'Salt')?.comment, 'Salt and vinegar');
  expect(complaints).toEqual([]);
});

test('scrolls to a new comment, even in a long thread', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const first = service.world.comments.where(({ commentType }) => commentType === 'discussion')[0]!;
  const isInView = async (text: string) => {
    // Text that isn't rendered has no box; its y becomes -1, which counts as out of view.
    const { y = -1 } = (await page.getByText(text).boundingBox()) ?? {};
    // Only the top edge counts: in a window 844 high, a comment at y 800 is in view and one at 900
    // is not.
    return y > 0 && y < page.viewportSize()!.height;
  };
  for (const [count, text] of [
    [20, 'At the end'],
    [80, 'At the top'],
  ] as const) {
    for (let at = 0; at < count; at += 1) {
      // Replaces the first three characters of an existing id. The rounds use 020 to 039 and 080
      // to 159, so no id occurs twice.
      const _id = `${String(count + at).padStart(3, '0')}${first._id.slice(3)}`;
      service.world.comments.add({ ...first, _id, comment: `Remark ${at}` });
    }
    await page.goto(`${service.url}/discussion/${first.on}`);
    await field(page, 'Add a comment').fill(text);
    await button(page, 'Post').click();
    await until(() => isInView(text), true);
  }

  // New replies come last below their parent comment.
  for (let at = 0; at < 12; at += 1) {
    const reply = { commentType: 'reply', on: first._id, comment: `Reply ${at}` } as const;
    // Padding with letters gives `aa0` to `aa9`, then `a10` and `a11`, so these ids can't clash
    // with the numeric ones above. The later spread overrides the type, target and text copied
    // from `first`.
    service.world.comments.add({ ...first, ...reply, _id: `${String(at).padStart(3, 'a')}${first._id.slice(3)}` });
  }
  await page.goto(`${service.url}/replies/${first.on}/${first._id}`);
  await button(page, 'View all 12 comments').click();
  // This also matches `Reply 10` and `Reply 11`; whichever comes first on the page is answered.
  // The new reply still belongs at the end.
  await replyTo(page, 'Reply 1').click();
  await field(page, 'Add a reply').fill('In between');
  await button(page, 'Post').click();
  await until(() => isInView('In between'), true);

  // On a post's own page, new replies to its review also come last.
  const review = service.world.comments.first(({ isInsight, commentType }) => isInsight && commentType === 'item')!;
  for (let at = 0; at < 12; at += 1) {
    // `isInsight` is switched off because the copied review has it set, and these are ordinary
    // replies.
    const reply = { commentType: 'reply', on: review._id, isInsight: false, comment: `Answer ${at}` } as const;
    service.world.comments.add({ ...review, ...reply, _id: `${String(at).padStart(3, '0')}${review._id.slice(3)}` });
  }
  await page.goto(`${service.url}/item/${review.on}`);
  await replyTo(page, 'Answer 0').click();
  await field(page, 'Add a reply').fill('The last word');
  await button(page, 'Post').click();
  await until(() => isInView('The last word'), true);

  // On a title's review page, a new reply appears below the collapsed ones.
  const { categories, thirdPartyId } = service.world.items.get(review.on)!;
  await page.goto(`${service.url}/itemComments/${categories[0]}/${thirdPartyId}/${review._id}`);
  await page
    .getByText(/^View all \d+ comments$/)
    .first()
    .waitFor();
  // In a window this low, the new reply is in view only if the page scrolls to it.
  await page.setViewportSize({ width: 390, height: 400 });
  await replyTo(page, review.comment).click();
  await field(page, 'Add a reply').fill('Below the fold');
  await button(page, 'Post').click();
  await until(() => isInView('Below the fold'), true);
  // Restore the height, as the last part of the test uses the same page.
  await page.setViewportSize({ width: 390, height: 844 });

  // On the page of an ask in a private group, most comments are collapsed, but not the new one.
  const ask = service.world.asks.first(({ askText }) => askText.startsWith('What do we read after'))!;
  for (let at = 0; at < 12; at += 1) {
    const thought = { commentType: 'ask', on: ask._id, comment: `Thought ${at}` } as const;
    service.world.comments.add({ ...first, ...thought, _id: `${String(at).padStart(3, '0')}${ask._id.slice(3)}` });
  }
  await page.goto(`${service.url}/privatePostDetail/${ask._id}`);
  await button(page, 'Add a comment').first().click();
  await field(page, 'Add a comment').fill('Something by the sea');
  await button(page, 'Post').click();
  await until(() => isInView('Something by the sea'), true);
  expect(complaints).toEqual([]);
});

// The browser's `:focus-visible` also matches when focus moves by itself after typing, so the app
// has to decide separately whether to draw an outline.
test('outlines the focused button after a comment is sent, but only for keyboard users', async () => {
  const { page, service, complaints } = await open({ as: 'ann' });
  const list = service.world.lists.first(({ title }) => title === 'Rainy Sunday films')!;
  await page.goto(`${service.url}/list/${list._id}`);
  await page.getByRole('tab', { name: /Comment/ }).click();
  await button(page, 'Add a comment').first().click();
  await field(page, 'Add a comment').pressSequentially('Tea first');
  await button(page, 'Post').click();
  await field(page, 'Add a comment').waitFor({ state: 'detached' });
  const focused = page.locator('button:focus-visible');
  // Once the field is gone, the focus must land on a button instead of getting lost.
  await focused.waitFor();
  // Reads the computed style anew on each call, to compare it before and after the key press.
  const frame = () => focused.evaluate((element) => getComputedStyle(element).outlineStyle);
  expect(await frame()).toBe('none');
  // Shift neither types anything nor moves the focus, so the key press alone must bring up the
  // outline.
  await page.keyboard.press('Shift');
  expect(await frame()).toBe('auto');
  expect(complaints).toEqual([]);
});
