import { assign } from '../data/assign';
import type { EventRecord } from '../data/liveTypes';
import { changeMember, eventView, isInRoom, keepEventList, memberOf, memberView, roomOf } from '../records/events';
import { visibleTo } from '../records/visible';
import { safely } from '../safely';
import type { Service } from '../Service';
import { channelOf } from '../voice/VoiceLines';
import type { Keeper, Line } from './Hub';

/** Whoever closes the app may only have reloaded it; a broken connection has time to come back. */
const CLOSED_MS = 3000;
const BROKEN_MS = 45_000;

/** Takes somebody out of an event and tells the others. */
export function leaveEvent(service: Service, event: EventRecord, userId: string) {
  service.hub.expel(channelOf(event._id), userId);
  if (!memberOf(event, userId)?.isJoined) return;
  const member = changeMember(event, userId, { isJoined: false });
  service.hub.push(roomOf(event), 'memberLeft', memberView(visibleTo(service.world, null), member));
}

/** Takes somebody out who may not be there any more: the app closes the room, and says why unless they chose to go. */
export function sendOut(service: Service, event: EventRecord, userId: string, isOwnChoice = false) {
  service.hub.push(roomOf(event), 'youAreBlocked', { userId, isOwnChoice }, [userId]);
  leaveEvent(service, event, userId);
  service.hub.expel(roomOf(event), userId);
}

/** Ends an event for everybody in it. */
export function endEvent(service: Service, event: EventRecord) {
  const members = event.members.map((member) => ({ ...member, isJoined: false }));
  assign(event, { live: false, ended: true, members });
  keepEventList(service.world, event);
  service.hub.push(roomOf(event), 'eventState', {
    isLive: false,
    clubEvent: eventView(visibleTo(service.world, null, event.club), event),
  });
  service.hub.expel(channelOf(event._id));
}

/** Notices who has gone from an event without saying so. */
export class EventRooms implements Keeper {
  constructor(private readonly service: Service) {
    const { events, sessionsByUser } = service.world;
    for (const event of events.all()) {
      for (const { isJoined, user } of event.members) {
        // The people whom the service begins with are on no device that could come back.
        if (isJoined && sessionsByUser.get(user).length) this.expect(event._id, user, BROKEN_MS);
      }
    }
  }

  leave = ({ room, userId }: Line, byChoice: boolean) =>
    this.expect(room.split('/')[1] ?? '', userId, byChoice ? CLOSED_MS : BROKEN_MS);

  /** Lets somebody go who has not come back by then. */
  private expect(eventId: string, userId: string, ms: number) {
    const since = new Date().toISOString();
    const check = () => {
      const event = this.service.world.events.get(eventId);
      if (!event || !isInRoom(event, userId) || this.service.hub.present(roomOf(event)).includes(userId)) return;
      // Who left and has just come in again is still opening their line.
      const isBack = (memberOf(event, userId)?.joinDate ?? '') > since;
      if (isBack) this.expect(eventId, userId, ms);
      else leaveEvent(this.service, event, userId);
    };
    setTimeout(safely('gone from an event', check), ms).unref();
  }
}
