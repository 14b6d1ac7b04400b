import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Club, ClubEvent, List } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { events } from '@/records/tables';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { reportEvent } from './CurrentEvent';

const { CLUB_EVENTS, DISCOVER_BANDS } = Constants;
/** With more items than this the service's list of them is offered. */
const FEW_ITEMS = 2;

/** An event as it was when the user left it. */
export interface LeftEvent {
  clubEvent: ClubEvent;
  club: Club | null;
  /** Number of attached and shared items. */
  itemCount: number;
}

/** Tells pages that show this event that it is over for the user. */
export function announceEnd(clubEvent: ClubEvent) {
  events.upsert(clubEvent);
  EventEmitterManager.emit(null, CLUB_EVENTS.EVENT_ENDED, { clubEvent });
  EventEmitterManager.emit(null, DISCOVER_BANDS.EVENTS);
}

/** Thanks the user for coming, and offers the list of items if the event had enough of them. */
export function showEnd({ clubEvent, club, itemCount }: LeftEvent) {
  announceEnd(clubEvent);
  const report = (eventName: string) => reportEvent({ clubEvent, club }, eventName);
  report('Viewed Post Event Modal');
  const seeEvents = () => {
    report('Clicked See Upcoming Events');
    push('ListOfEvents', {});
  };
  const withList = !club?.isPrivate && itemCount > FEW_ITEMS;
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
          title: 'Thanks for coming',
          description: 'This event has concluded. Check out more events coming soon.',
          ctaButton: 'See upcoming events',
          ctaAction: seeEvents,
          dismissAction: () => report('Closed Post Event Modal'),
        }),
  });
}
