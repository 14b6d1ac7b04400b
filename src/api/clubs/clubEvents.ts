import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { ClubEvent, Done, EventData, List } from '@/core/types';
import { lists } from '@/records/tables';
import { session } from '@/session/session';
import { field, wholeReply } from '../callbacks';
import { request, type Reply } from '../CoreService';
import { partOf, promisedReply } from '../promised';
import { route } from '../route';

const afterChange =
  <Value>(done: Done<Value>): Done<Value> =>
  (error, value) => {
    if (!error) EventEmitterManager.emit(null, Constants.DISCOVER_BANDS.EVENTS);
    done(error, value);
  };

export const clubEvents = {
  getAllEventsForClub(clubId: string, done: Done<ClubEvent[]>) {
    request.get(route('clubsEventsPath', { clubId }), field('events', done));
  },

  /**
   * Loads the event's list of titles. The list belongs to the event's owner, so it also appears in the owner's My
   * Stuff.
   */
  getCustomListForEvent(clubEventId: string, done: Done<Partial<List>>) {
    const upsert = lists.deferUpsert();
    const keep: Done<Partial<List>> = (error, list) => {
      if (!error && list?._id) upsert({ ...list, _id: list._id });
      done(error, list);
    };
    request.get(route('clubsEventsListPath', { clubEventId }), field('result', keep));
  },

  getActiveEventsForClub(clubId: string, limit: number | null | undefined, done: Done<ClubEvent[]>) {
    request.get(route('clubsActiveEventsPath', { clubId }, { limit: limit || 1 }), field('events', done));
  },

  getAllEvents(category: string, done: Done<ClubEvent[]>) {
    const url = category ? route('getAllEvents', { category }) : route('upcomingEventsPath');
    request.get(url, field('events', done));
  },

  createEvent(event: EventData, done: Done<Reply<{ event: ClubEvent }>>) {
    const eventData = Object.assign(event, { owner: session.userId });
    request.create(route('createClubEventPath'), { eventData }, wholeReply(afterChange(done)));
  },

  /** Pass only what has changed: the event may have been edited on another device since. */
  editEvent(eventId: string, clubId: string, eventData: Partial<EventData>, done: Done<ClubEvent>) {
    request.put(route('editEvent', { eventId }), { eventData, clubId }, field('event', afterChange(done)));
  },

  cancelEvent(clubEventId: string, done: Done<ClubEvent>) {
    request.delete(route('cancelClubEvent', { clubEventId }), field('event', afterChange(done)));
  },

  getEventDetail(clubEventId: string, done: Done<ClubEvent>) {
    request.get(route('clubsEventDetailPath', { clubEventId }), field('event', done));
  },

  getEventDetailAsync(clubEventId: string) {
    return partOf(promisedReply.get(route('clubsEventDetailPath', { clubEventId })), ({ event }) => event);
  },

  rsvp(clubEventId: string, interested: boolean, done: Done<ClubEvent>) {
    const body = { clubEvent: clubEventId, user: session.userId, interested };
    request.put(route('rsvpClubEventPath'), body, field('event', done));
  },

  rsvpAsync(clubEventId: string, interested: boolean) {
    return new Promise<ClubEvent | null | undefined>((resolve, reject) => {
      clubEvents.rsvp(clubEventId, interested, (error, event) => (error ? reject(error) : resolve(event)));
    });
  },
};
