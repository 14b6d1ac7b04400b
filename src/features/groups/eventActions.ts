import dayjs from 'dayjs';
import { liveEvents } from '@/analytics/events/liveEvents';
import { ClubsService } from '@/api/ClubsService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { isMember, withMember } from '@/core/members';
import type { Club, ClubEvent } from '@/core/types';
import { overlays } from '@/nav/overlays';
import { calendar } from '@/platform/calendar';
import { dialogs } from '@/platform/dialogs';
import { links } from '@/platform/links';
import { permissions } from '@/platform/permissions';
import { events } from '@/records/tables';
import { session } from '@/session/session';

const linkTo = ({ _id }: ClubEvent) => `${Constants.KORVANTA_APP_URL}event/${_id}`;

export const isComing = ({ rsvps }: ClubEvent) =>
  isMember(
    rsvps?.map(({ user }) => user),
    session.userId,
  );

/** Sends or withdraws the user's RSVP, optimistically. `onUpdate` receives the updated event. */
export function rsvp(event: ClubEvent, club: Club, origin: string, onUpdate?: (event: ClubEvent) => void) {
  const comes = !isComing(event);
  const { user } = session;
  events.change<ClubEvent>(
    event,
    {
      show: ({ rsvps = [], rsvpCount = rsvps.length }) => ({
        rsvps: withMember(
          rsvps.map((one) => one.user),
          user,
          comes,
        ).map((one) => ({ user: one })),
        rsvpCount: Math.max(0, rsvpCount + (comes ? 1 : -1)),
      }),
      send: (done) => ClubsService.rsvp(event._id, comes, done),
      fromResponse: ({ rsvps, rsvpCount }) => ({ rsvps, rsvpCount }),
    },
    (error, changed) => {
      if (error || !changed) return;
      liveEvents.rsvpToEvent({ clubEvent: changed, club, origin });
      onUpdate?.(changed);
    },
  );
}

/** Calendar entries last an hour, regardless of the event's length. */
const endOf = ({ startTime }: ClubEvent) => dayjs(startTime).add(1, 'hour');

async function keepInCalendar(event: ClubEvent) {
  const { name = '', startTime } = event;
  try {
    const slot = { start: dayjs(startTime).toDate(), end: endOf(event).toDate() };
    if (!(await calendar.add({ title: name, ...slot, notes: linkTo(event) }))) return;
    track('Group Event Saved', { eventName: name });
    if (calendar.givesFile)
      return dialogs.alert('Almost done', `Open the downloaded file to add "${name}" to your calendar.`, [
        { text: 'OK' },
      ]);
    dialogs.alert('Success!', `The event "${name}" has been saved to your calendar!`, [{ text: 'OK' }]);
  } catch {
    if ((await permissions.check('calendar')) === 'blocked') {
      return dialogs.alert('Permission not granted', 'Enable app access to calendar in device settings.', [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Go to settings', onPress: () => void overlays.openAppSettings() },
      ]);
    }
    dialogs.alert('Oops!', 'The event could not be put into your calendar.', [{ text: 'OK' }]);
  }
}

function openGoogleCalendar(event: ClubEvent) {
  // In UTC, such as "20270103T160000Z". Without a time zone, the calendar would use the one in the account's settings.
  const [start, end] = [dayjs(event.startTime), endOf(event)].map((time) =>
    time.toISOString().replace(/[-:]|\.\d+/g, ''),
  );
  const query = new URLSearchParams({ action: 'TEMPLATE', text: event.name ?? '' });
  query.set('dates', `${start}/${end}`);
  query.set('details', linkTo(event));
  void links.open(`https://www.google.com/calendar/render?${query}`);
}

export function addToCalendar(event: ClubEvent) {
  const choices = [
    ...(Device.isAndroid() ? [] : [{ title: 'Apple Calendar', act: () => void keepInCalendar(event) }]),
    { title: 'Google Calendar', act: () => openGoogleCalendar(event) },
  ];
  const options = [...choices.map(({ title }) => title), 'Cancel'];
  overlays.showActionSheet({ title: 'Add to Calendar', options, cancelButtonIndex: choices.length }, (index) =>
    choices[index]?.act(),
  );
}
