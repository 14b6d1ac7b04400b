/*
 * Follows an invitation from the copied link to a first conversation: Hugo creates a group, Nora
 * registers through its link and joins, and they answer each other. Only the link passes directly
 * from one device to the other, and the messages travel through the service. The member list is
 * finally read from the server's records.
 */
import { LINES } from '../support/line';
import { open, openDevice } from '../support/open';
import { person } from '../support/person';
import { passSetUp } from '../support/setUp';
import { until } from '../support/until';

test.each(LINES)(
  "takes a new user from a friend's link to the friend's group on %s",
  async (line) => {
    const { service, context, ...opened } = await open({ as: 'hugo' });
    const hugo = person(opened.page);
    await hugo.taps('Community', 'See All', 'New Group');
    await hugo.writes('Name of the group', 'Tuesday Film Club');
    await hugo.taps('Create', 'Copy Invite Link');

    // Starts at the copied link and without `as`, so Nora arrives signed out and has to register
    // on the way to the group. Only her device is slowed down.
    const phone = await openDevice(context.browser()!, await hugo.copiedLink(), {
      isSlow: line === 'a slow connection',
    });
    const nora = person(phone.page);
    await nora.taps('Continue with Email');
    await nora.writes('Full name', 'Nora Lind');
    await nora.writes('Email', 'nora@korvanta.example');
    await nora.writes('Password', 'a good one');
    await nora.taps('Next');
    await passSetUp(nora.page);
    // The invitation has to survive registration and set-up, because the link isn't opened a
    // second time.
    await nora.sees('Hugo invited you to join this group.');
    await nora.taps('Join Now', 'New Post');
    await nora.writes('Your discussion', 'Hello all! What do we watch first?');
    // Nora returns to the group. Her text is kept as a draft.
    await nora.taps('Back', 'New Post');
    await nora.sees('Hello all! What do we watch first?');
    await nora.taps('Post');

    await hugo.taps('Next', 'Back', 'Inbox', 'Hello all! What do we watch first?');
    await hugo.writes('Add a comment', 'Whatever you bring. Sunday at eight?');
    await hugo.taps('Post');
    await hugo.sees('Whatever you bring. Sunday at eight?');

    await nora.taps('Back', 'Inbox', 'Whatever you bring. Sunday at eight?');
    await nora.sees('Hello all! What do we watch first?');
    const club = service.world.clubs.first(({ name }) => name === 'Tuesday Film Club')!;
    // Keeps the stored order, so Hugo, who created the group, is expected before Nora.
    await until(() => club.members.map((id) => service.world.users.get(id)?.firstName), ['Hugo', 'Nora']);
    expect([opened.complaints, phone.complaints]).toEqual([[], []]);
  },
  480_000,
);
