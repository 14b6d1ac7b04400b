/*
 * Plays a year's absence: Ann signs in with the browser's clock set back, a record changes on the
 * server, and she returns in the present. The test edits and reads the server's records through
 * `service.world`, while `person` acts on a page for a user. Hugo then answers her review from a
 * second device.
 */
import { LINES } from '../support/line';
import { open, openDevice, signIn } from '../support/open';
import { person } from '../support/person';
import { until } from '../support/until';

const YEAR_MS = 365 * 86_400_000;

test.each(LINES)(
  'welcomes back a user with 10,000 items after a year away, on %s',
  async (line) => {
    const { page, service, context, complaints } = await open({
      isSlow: line === 'a slow connection',
      service: { large: true },
    });
    const { items, users } = service.world;
    const { _id: userId } = users.first(({ handle }) => handle === 'ann')!;
    const films = items.where((item) => item.userId === userId && /Movies|Shows/.test(item.categories[0]!));
    const old = films.find(({ title, bookmarked }) => title?.startsWith('Paddington') && bookmarked)!;
    // Ann's last visit was a year ago.
    await context.clock.install({ time: Date.now() - YEAR_MS });
    await signIn(page, 'ann');
    const ann = person(page);
    await ann.taps('My Stuff');
    await ann.sees('A thousand evenings');

    // Ann has watched one of her films in the meantime.
    const seen = films.find(({ bookmarked }) => bookmarked)!;
    Object.assign(seen, { bookmarked: false, doneIt: true, lastUpdateDate: new Date().toISOString() });

    // Moves only the browser's clock. `Date.now()` runs in the test's own process, whose time was
    // never changed.
    await context.clock.setSystemTime(Date.now());
    await page.reload();
    // The count is taken after the edit above and includes the film just watched, so last year's
    // label wouldn't match if it lacked that film.
    await ann.taps('My Stuff', `Watched, ${films.filter(({ doneIt }) => doneIt).length} TV & Movies`);
    await ann.taps('Back', 'Search My Stuff');
    await ann.searches(String(old.title));
    await ann.taps(`${old.title}, open details`, '5 stars', /^“Review this movie/, 'Write a review');
    await ann.writes('Your review', 'Better than I remembered.');
    await ann.taps('Done');
    // Reads the comment from the record anew on each poll, because the review may still be on its
    // way.
    await until(() => old.latestInsight?.comment, 'Better than I remembered.');

    const other = await openDevice(context.browser()!, service.url, { as: 'hugo' });
    const hugo = person(other.page);
    await hugo.taps('Friends');
    await hugo.sees('Better than I remembered.');
    await hugo.taps('Add a comment');
    await hugo.writes('Add a comment', 'You are back!');
    await hugo.taps('Post');

    await ann.taps('Back', 'Back', 'Inbox', 'You are back!');
    await ann.sees('Better than I remembered.');
    expect([complaints, other.complaints]).toEqual([[], []]);
  },
  480_000,
);
