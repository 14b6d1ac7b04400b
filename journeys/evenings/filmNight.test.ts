/*
 * Takes two users through one evening: Hugo asks a question, Dov suggests a film, and Hugo puts it
 * on a list and hosts an event where both meet. Each has a device of their own, and both use the
 * same service. A step that depends on the other user comes after a wait for the text that shows
 * the earlier step is done.
 */
import { LINES } from '../support/line';
import { open, openDevice } from '../support/open';
import { person } from '../support/person';
import { until } from '../support/until';

test.each(LINES)(
  'supports planning a film night on %s',
  async (line) => {
    // Only Hugo's device gets the slow connection. Dov's is opened without that option.
    const { service, context, ...opened } = await open({ as: 'hugo', isSlow: line === 'a slow connection' });
    const hugo = person(opened.page);
    const other = await openDevice(context.browser()!, service.url, { as: 'dov' });
    const dov = person(other.page);

    await hugo.taps('Asks', /^Compose a TV Show/, 'Include Vesk’s recommendations');
    await hugo.writes('Your question', 'Film night, eight people, one sofa. What do we watch?');
    await hugo.taps('Post');
    await hugo.sees('Film night, eight people, one sofa.');

    await dov.taps('Friends', /^Film night, eight people/, 'Suggest');
    await dov.searches('Knives Out');
    // The dot requires a character after "Suggest ", so a button named just "Suggest" doesn't
    // match.
    await dov.taps(/^Suggest ./);
    await dov.sees('Suggested');

    await hugo.taps('Choose lists', 'Add to custom list', '+ New TV Show or Movie List');
    await hugo.writes('Title', 'For the long sofa');
    await hugo.taps('Create', 'Save');
    await hugo.sees('Added to 1 List');

    await hugo.taps('Back', 'Community', 'Group: Heist Night', 'Post to Group', 'Event');
    await hugo.writes('Title', 'Film night on the long sofa');
    // Hugo returns to the group. His text is kept as a draft.
    await hugo.taps('Back', 'Post to Group', 'Event');
    // The title isn't typed again after the return. The event is looked up by it at the end, so a
    // lost draft would fail the test.
    await hugo.taps('Attach a TV Show or Movie');
    await hugo.searches('Knives Out');
    await hugo.taps('Attach: Knives Out', 'Done', 'Next', 'Post', 'Join Event');
    await hugo.sees('Mic is Live');

    await dov.taps('Back', 'Back', 'Community', 'Event: Film night on the long sofa');
    await dov.writes('Your message', 'The popcorn is ready!');
    await dov.page.keyboard.press('Enter');
    await hugo.sees('The popcorn is ready!');
    await hugo.taps('End Event', 'Yes');
    // Dov does nothing here. His page has to learn from the service that the host ended the event.
    await dov.sees('Thanks for coming');

    await hugo.taps('Maybe later', 'Back', 'My Stuff', /^List: For the long sofa/);
    await hugo.sees('Knives Out');
    const event = service.world.events.first(({ name }) => name === 'Film night on the long sofa')!;
    await until(() => event.ended, true);
    expect([opened.complaints, other.complaints]).toEqual([[], []]);
  },
  480_000,
);
