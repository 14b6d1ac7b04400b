import type { ClubEvent } from '@/core/types';
import { event, inSequence, members } from '../event';
import { club, origin, others } from '../parts';
import { telemetry } from '../telemetry';

const liveEvent = ({ clubEvent }: { clubEvent?: Pick<ClubEvent, '_id' | 'name'> | null }) =>
  clubEvent && { 'Club Event Id': clubEvent._id, 'Club Event Name': clubEvent.name };

const report = <Name extends string | ((about: never) => string)>(name: Name) =>
  event(name, club, origin, liveEvent, others('eventName', 'clubEvent', 'club', 'origin'));

export const liveEvents = members({
  joinedLiveEvent: inSequence(() => telemetry.trackBrazeEvent('Joined Live Event'), report('Joined Live Event')),
  leftLiveEvent: report('Left Live Event'),
  rsvpToEvent: report('RSVP to Event'),
  sentChatMessage: report('Sent a chat message'),
  createdEvent: report('Created An Event'),
  canceledEvent: report('Event Canceled'),
  logClubEvent: report(({ eventName }: { eventName: string }) => eventName),
});
