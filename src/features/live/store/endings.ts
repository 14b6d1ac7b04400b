import { ClubsService } from '@/api/ClubsService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { messageOf } from '@/core/messageOf';
import { idOf } from '@/core/refs';
import type { Club, ClubEvent, Failure, List } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import { events } from '@/records/tables';
import { ownership } from '@/session/ownership';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { reportEvent } from './CurrentEvent';
import { BLOCKED, ENDED, NO_HUB } from './requests';

const { CLUB_EVENTS, DISCOVER_BANDS } = Constants;
const MIN_ITEMS_FOR_LIST = 3;

/** An event as it was when the user left it. */
export interface LeftEvent {
  clubEvent: ClubEvent;
  club: Club | null;
  /** Number of attached and shared items. */
  itemCount: number;
}

/** Call when an event is over for the user. Updates all pages that display the event. */
export function announceEnd(clubEvent: ClubEvent) {
  events.upsert(clubEvent);
  EventEmitterManager.emit(null, CLUB_EVENTS.EVENT_ENDED, { clubEvent });
  EventEmitterManager.emit(null, DISCOVER_BANDS.EVENTS);
}

/**
 * Says that the event has ended or was canceled. In public groups, also offers the list of its items if there are
 * enough.
 */
export function showEnd({ clubEvent, club, itemCount }: LeftEvent) {
  announceEnd(clubEvent);
  const report = (eventName: string) => reportEvent({ clubEvent, club }, eventName);
  report('Viewed Post Event Modal');
  const seeEvents = () => {
    report('Clicked See Upcoming Events');
    push('ListOfEvents', {});
  };
  const isCanceled = !!clubEvent.archived;
  const withList = !isCanceled && !club?.isPrivate && itemCount >= MIN_ITEMS_FOR_LIST;
  // Fetching the event's list adds it to the owner's My Stuff, so do this even if the list isn't offered below.
  if (itemCount && !isCanceled && ownership.isOwner(idOf(clubEvent.owner)))
    ClubsService.getCustomListForEvent(clubEvent._id, () => {});
  push('ClubEventModal', {
    image: ZephrinImages.EventEnded,
    ...(withList
      ? {
          title: 'Event Concluded',
          description: 'Thanks for coming. Check out this list we made for you.',
          list: {},
          clubEvent,
          ctaButton: 'See Details',
          ctaAction(list: List) {
            report('Clicked See List From Event');
            push('ListDetail', { list: { ...list } });
          },
          dismissButton: 'Go to events',
          dismissAction: seeEvents,
        }
      : {
          title: isCanceled ? 'Event Canceled' : 'Thanks for coming',
          description: `This event has ${isCanceled ? 'been canceled' : 'concluded'}. Check out more events coming soon.`,
          ctaButton: 'See upcoming events',
          ctaAction: seeEvents,
          dismissAction: () => report('Closed Post Event Modal'),
        }),
  });
}

/** Explains why the user couldn't join. `onClose` is called when the user confirms. */
export function showJoinError(code: unknown, error: Failure | undefined, onClose: () => void) {
  const reason = {
    [ENDED]: 'Event has ended.',
    [BLOCKED]: 'You have been blocked from joining this event.',
    [NO_HUB]: 'Could not connect to event',
  }[String(code)];
  overlays.alert(
    'Error Joining Event',
    reason ?? messageOf(error, 'The event is currently full. Please try again in a few minutes.'),
    [{ text: 'OK', onPress: onClose }],
    { cancelable: false, type: 'Join Event Failure', origin: 'Club Event' },
  );
}

export function showBlocked() {
  overlays.alert('You Have Been Blocked', 'The host has blocked/removed you from this event', [{ text: 'OK' }], {
    cancelable: false,
    type: 'Blocked User',
    origin: 'Club Event',
  });
}
