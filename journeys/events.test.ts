/*
 * Follows group events from the host's page and from a second user's page opened with
 * `openBeside`. The first test creates an event, collects a response, runs it live and ends it.
 * The second renames and cancels an existing event and checks the lists behind it. Both find
 * events in `service.world` and poll those records to learn when a change has arrived. The first
 * also moves start times there and uses `service.fail` to make requests fail or take longer.
 */
import type { Page } from 'playwright-core';
import { open, openBeside, watchConsole } from './support/open';
import { until } from './support/until';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
/**
 * Accepts negative values too: -1 gives the time one minute ago.
 */
const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();

/** Selects the nth title that isn't selected yet. */
const pick = (page: Page, at: number) =>
  page
    .getByRole('button', { name: /^Attach: / })
    .nth(at)
    .click();

test('creates an event once, accepts responses, lets users join, and ends it for everyone', async () => {
  const opened = await open({ as: 'greta' });
  const { page, service, complaints } = opened;
  const club = service.world.clubs.first(({ name }) => name === 'Mystery Shelf')!;
  // A function rather than a list, because the event doesn't exist yet. It is called once the form
  // has been sent.
  const planned = () => service.world.events.where(({ name }) => name === 'Who was on the stairs?');

  await page.goto(`${service.url}/club/all/${club._id}`);
  await button(page, 'Post to Group').click();
  await button(page, 'Event').click();
  await page.getByRole('textbox', { name: 'Title' }).fill('Who was on the stairs?');
  await button(page, /^Start time/).click();
  await page.goBack(); // closes the clock, not the form
  await button(page, 'Attach Featured Speaker').click();
  await page.getByRole('textbox', { name: 'Search People' }).fill('iris');
  await page.keyboard.press('Enter');
  await button(page, 'Add Iris Delacroix').click();
  await page.goBack();
  // When opened again, the picker lists the people whom the user follows, not the last search results.
  await button(page, 'Attach Featured Speaker').click();
  await button(page, /^Add /).first().waitFor();
  await page.goBack();
  await button(page, 'Attach a Book').click();
  await pick(page, 0);
  // Index 0 again, but a different title: the one just attached no longer matches "Attach: ", so
  // the next one moves up. This gives the two attachments expected below.
  await pick(page, 0);
  await button(page, 'Done').click();
  await button(page, 'Next').click();
  // Positions count from 0, so this is the second cover. A form that fell back to the first one
  // would be noticed below.
  await page.getByRole('radio').nth(1).click();
  // The cover stays selected while the user changes something else.
  await page.goBack();
  await button(page, 'Next').click();
  await page.getByRole('radio', { checked: true }).and(page.getByRole('radio').nth(1)).waitFor();

  // The form keeps its values after an error. Going back while it is being sent doesn't create a second event.
  service.fail({ method: 'POST', path: '/api/clubs/events/create', code: 1000, message: 'Not now.' });
  await button(page, 'Post').click();
  await page.getByText('There was an issue!').waitFor();
  await button(page, 'OK').click();
  await page.waitForTimeout(600); // a quicker press would be ignored as a double tap
  // Holds the request back for 1.5 seconds, which leaves time to go back while it is still being
  // sent.
  service.fail({ method: 'POST', path: '/api/clubs/events/create', delay: 1500 });
  await button(page, 'Post').click();
  await page.goBack();
  // "Next" belongs to the form, so no match means that the form has closed instead of returning to
  // its earlier step.
  expect(await button(page, 'Next').count()).toBe(0);
  await page.getByText('Event By:').waitFor();
  // The rejected attempt must leave no record and the delayed one exactly one, so `others` has to
  // be empty.
  const [event, ...others] = planned();
  expect([event!.cardType, event!.attachments.length, event!.featuredSpeakers.length, others.length]).toEqual([
    'iteminfo',
    2,
    1,
    0,
  ]);

  // Changes the record directly, before Ann loads the event, so that for her it is still to come.
  event!.startTime = inMinutes(30);
  const ann = await openBeside(opened, 'ann');
  // Ann's page gets its own list of complaints, attached before her first navigation and checked
  // at the end.
  const annsComplaints = watchConsole(ann);
  await ann.goto(`${service.url}/events/${event!._id}`);
  service.fail({ method: 'PUT', path: '/api/clubs/events/rsvp', code: 1000, message: 'Not now.' });
  const answer = button(ann, 'Interested');
  await answer.click();
  await ann.getByText('Not now.').waitFor();
  // The refused response must not stay visible as given, so the button has to return to its
  // unpressed state.
  await until(() => answer.getAttribute('aria-pressed'), 'false');
  // The same pause as before the second "Post": a quicker press would be ignored as a double tap.
  await ann.waitForTimeout(600);
  await answer.click();
  await until(() => event!.rsvps.length, 1);

  // Moves the start into the past, so the event is live at once and the test needn't wait half an
  // hour.
  event!.startTime = inMinutes(-1);
  // Without a microphone, the host sees a message and continues.
  const refusal = page.getByText('Mic Permission Error');
  // Playwright runs the handler when the message is in the way of an action, so the test works
  // whether or not it appears, and whenever it does.
  await page.addLocatorHandler(refusal, () => button(page, 'Cancel').click());
  await page.goto(`${service.url}/events/${event!._id}`);
  await button(page, 'End Event').waitFor();
  await ann.goto(`${service.url}/club/all/${club._id}`);
  await ann.getByRole('group', { name: 'Live event: Who was on the stairs?' }).click({ position: { x: 20, y: 40 } });
  await button(ann, 'Join Event').click();
  await button(ann, 'Leave').waitFor();

  await page.getByRole('textbox', { name: 'Your message' }).click();
  await button(page, '+ Attach').click();
  // Adds a third title to the two from the form. Ann's page shows this total of 3, first in the
  // attachments tab and later among the items.
  await pick(page, 2);
  await page.getByRole('textbox', { name: 'Your message' }).press('Enter');
  await until(() => event!.liveChatItems.length, 1);
  await ann.getByRole('tab', { name: '3 Attachments' }).waitFor();

  await button(page, 'End Event').click();
  await button(page, 'Yes').click();
  // Ann presses nothing before this. The host's ending of the event has to reach her open page.
  await ann.getByText('(3) Books').waitFor();
  await button(ann, 'See Details').click();
  await ann.getByRole('tab', { name: '3 Items' }).waitFor();
  // The event's link still works.
  await ann.goto(`${service.url}/events/${event!._id}`);
  await ann.getByText('Event has ended').waitFor();
  expect([complaints, annsComplaints]).toEqual([[], []]);
});

test("updates the lists behind an event's page after the event is changed or canceled", async () => {
  const opened = await open({ as: 'dov' });
  const { page, service, complaints } = opened;
  const event = service.world.events.first(({ name }) => name === 'The plan goes wrong')!;
  // Matches both "The plan goes wrong" and "The plan works", so the same locator serves before and
  // after the renaming.
  const shown = page.getByRole('article', { name: /^Event: The plan/ });
  await page.goto(`${service.url}/community`);
  await page.getByRole('link', { name: 'See all events' }).click();
  // Going back from a linked profile reopens the event. Going back again right away must not open it on top of the
  // list.
  await shown.getByRole('button').click();
  await page
    .getByRole('dialog', { name: 'Event' })
    .getByRole('button', { name: /profile$/ })
    .first()
    .click();
  await page.waitForURL(/profiledetail/);
  await page.goBack();
  await page.waitForTimeout(400);
  await page.goBack();
  await page.waitForURL(/eventList/);
  // An absence can't be waited for. The pause gives a late dialog time to appear before the
  // matches are counted.
  await page.waitForTimeout(1500);
  expect(await page.getByText('Event By:').count()).toBe(0);
  await shown.getByRole('button').click();
  await page.getByText('Event By:').waitFor();
  await page.keyboard.press('Escape');
  await button(page, 'Edit').click();
  await page.getByRole('textbox', { name: 'Title' }).fill('The plan works');
  await button(page, 'Next').click();
  await button(page, 'Save').click();
  await page.getByText('Event By:').waitFor();
  await page.keyboard.press('Escape');
  await button(page, 'Back').click();
  // The page isn't loaded anew after the edit, so the app itself has to bring the new title into
  // the list.
  await page.getByRole('article', { name: 'Event: The plan works' }).getByRole('button').click();
  await page.getByText('Event By:').waitFor();
  await page.keyboard.press('Escape');
  const ann = await openBeside(opened, 'ann');
  // Ann opens the event before it is canceled, so her page still offers "Interested" afterwards.
  await ann.goto(`${service.url}/event/${event._id}`);
  await ann.getByText('Event By:').waitFor();
  await button(page, 'Cancel event').click();
  await button(page, 'Yes').click();
  // Ann may respond only after the cancellation has reached the server. Otherwise her response
  // could still be accepted.
  await until(() => event.archived, true);
  await button(ann, 'Interested').click();
  await ann.getByText('This event was canceled, or it is private.').waitFor();
  await button(ann, 'Dismiss').click();
  await ann.keyboard.press('Escape');
  await ann.getByRole('group', { name: 'Live event: The plan works' }).waitFor({ state: 'detached' });
  await button(page, 'Back').click();
  // Waits until the list shows some event. Counting in a list that is still loading would give 0
  // and prove nothing.
  await page.getByRole('article').first().waitFor();
  expect(await shown.count()).toBe(0);
  await page.goBack();
  // The same precaution for the community page: some event link has to be there before the absence
  // of this one counts.
  await page
    .getByRole('link', { name: /^Event: / })
    .first()
    .waitFor();
  expect(await page.getByRole('link', { name: /^Event: The plan/ }).count()).toBe(0);
  expect(complaints).toEqual([]);
});
