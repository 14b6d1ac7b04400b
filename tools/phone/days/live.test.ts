import { until } from '../../../journeys/support/until';
import { spendDay } from '../day';
import type { Phone } from '../Phone';

const { step, turnOn } = spendDay({ as: 'ann' });
let host: Phone;

step('enters a live event and hears the host', async (phone, { world }) => {
  const event = world.events.first(({ ended }) => !ended)!;
  event.startTime = new Date().toISOString();
  host = await turnOn('esme');
  await host.link(`korvanta://event/${event._id}`);
  await host.sees('Mic is Live');
  await phone.link(`korvanta://event/${event._id}`);
  await phone.sees('Ask to Speak');
  await phone.hears(1);
});

step('speaks once the host has agreed, until the host mutes the user', async (phone) => {
  await phone.press('Ask to Speak');
  await host.press('Accept Ann Lindqvist');
  await phone.answer('OK');
  await phone.sees('Mic is Live');
  await host.hears(1);
  await host.press('Mute Ann Lindqvist');
  await phone.sees('Mic is Muted');
  await host.hears(0);
});

step('writes, and reads what others write', async (phone) => {
  await phone.press('Your message');
  await phone.type('Your message', 'Look at the light');
  await phone.submit('Your message');
  await host.sees('Look at the light');
  await host.press('Your message');
  await host.type('Your message', 'Who drew it?');
  await host.submit('Your message');
  await phone.sees('Who drew it?');
  await phone.press('Your message', '+ Attach', 'Attach: The Bear');
  await until(() => phone.screen.keyboard > 0, true);
  await phone.submit('Your message');
  await host.sees('The Bear');
});

step('leaves and comes back', async (phone) => {
  await phone.press('Leave');
  await phone.answer('Yes');
  await host.sees('1 attendee');
  await phone.press('Join');
  await phone.hears(1);
  await host.sees('2 attendees');
});

step('sees that the event has ended', async (phone) => {
  await host.press('End Event');
  await host.answer('Yes');
  await phone.sees('Thanks for coming');
});
