import { belongs } from '../catalog/categories';
import { assign } from '../data/assign';
import { newId } from '../data/ids';
import { type EventRecord, eventRecord } from '../data/liveTypes';
import { filled, some } from '../data/shapes';
import { withMember } from '../data/withMember';
import { type Call, type Fields, me, type CallTo } from '../http/Call';
import { family } from '../http/family';
import { Problem } from '../http/Problem';
import { checked, count, ids, needed, record, text } from '../http/read';
import { awaitHost, changeRole, endEvent, pushChange } from '../live/EventRooms';
import { enterClub } from '../records/clubs';
import { comingEvents, eventView, findEvent, roleFor } from '../records/events';
import { listView } from '../records/lists';
import { notifyAll, notifyMembers } from '../records/messages';
import { wants } from '../records/preferences';
import { isMember } from '../records/visible';

const answer = (call: Call, event: EventRecord) => ({ event: eventView(call.visible, event) });
const found = (call: Call, id = call.params.clubEventId) => findEvent(call.visible, id ?? '');

function owned(call: Call, id?: string) {
  const event = found(call, id);
  if (event.owner !== me(call)._id) throw new Problem('Only its owner can change this event.');
  return event;
}

const time = (value: unknown) => {
  const date = new Date(text(value));
  if (Number.isNaN(date.getTime())) throw new Problem('The event has no time.');
  return date.toISOString();
};

const WRITABLE = some({ ...eventRecord.entries, name: filled(200) }, [
  'name',
  'description',
  'attachmentType',
  'cardType',
  'eventImageUrl',
]);
/** Fields that requests send either as ids or as whole records. */
const REFERENCES = ['featuredSpeakers', 'hosts', 'attachments'] as const;
const TIMES = ['startTime', 'endTime'] as const;

function change(call: Call, event: EventRecord, sent: Fields) {
  const changed = { ...event, ...checked(sent, WRITABLE) };
  for (const field of REFERENCES) if (sent[field]) changed[field] = ids(sent[field]);
  for (const field of TIMES) if (sent[field]) changed[field] = time(sent[field]);
  changed.attachments = changed.attachments.filter((id) => call.visible.titleIn(id));
  if (changed.endTime <= changed.startTime) throw new Problem('The event ends before it begins.');
  assign(event, changed);
  if (sent.eventImageUrl === null) delete event.eventImageUrl;
  return event;
}

const newsOf = ({ _id, owner }: EventRecord) =>
  ({ from: owner, action: 'club.CREATED_EVENT', about: `event/${_id}` }) as const;

function edit(call: CallTo<'PUT editEvent'>) {
  const event = owned(call, call.params.eventId);
  const before = { ...event };
  change(call, event, record(call.body.eventData));
  event.planner = undefined; // the group's owner has taken over the event
  const added = event.featuredSpeakers.filter((id) => !before.featuredSpeakers.includes(id));
  notifyAll(call.service.world, added, newsOf(event));
  // Update people who have already entered the event: the owner may just have made them speakers, or listeners again.
  for (const { user, role: known } of event.members) {
    const role = roleFor(event, user);
    if (role === known || role === roleFor(before, user)) continue;
    changeRole(call.service, event, user, role);
  }
  awaitHost(event);
  pushChange(call.service, event);
  return answer(call, event);
}

function create(call: CallTo<'POST createClubEventPath'>) {
  const { world } = call.service;
  const sent = record(call.body.eventData);
  const [clubId = ''] = ids([sent.club]);
  const club = enterClub(call.visible, clubId);
  if (!isMember(club, me(call)._id)) throw new Problem('Only members can plan events.');
  const nobody = { featuredSpeakers: [], hosts: [], attachments: [], liveChatItems: [], rsvps: [], members: [] };
  const state = { live: false, ended: false, archived: false, createDate: new Date().toISOString() };
  const given = {
    name: needed(sent.name, 'The title', 200),
    startTime: time(sent.startTime),
    endTime: time(sent.endTime),
  };
  const event = { _id: newId(), description: '', club: club._id, owner: me(call)._id, cardType: 'default' };
  const made = world.events.add(change(call, { ...event, ...given, ...nobody, ...state }, sent));
  // Notify the speakers too: they don't have to be members of the group.
  notifyMembers(world, club._id, newsOf(made), made.featuredSpeakers);
  notifyAll(world, made.featuredSpeakers, newsOf(made));
  return answer(call, made);
}

const ofCategory = (call: Call) => {
  const fits = ({ _id, owner, club }: EventRecord) => {
    const categories = [call.visible.clubs.get(club)?.category ?? ''];
    return belongs(categories, call.params.category) && wants(call.visible, me(call), { _id, owner, categories });
  };
  return comingEvents(call.visible, fits).map((event) => eventView(call.visible, event));
};

const ofClub = (call: Call, most = 100) => {
  const club = enterClub(call.visible, call.params.clubId ?? '');
  const events = comingEvents(call.visible, (event) => event.club === club._id);
  return { events: events.slice(0, most).map((event) => eventView(call.visible, event)) };
};

export const events = family({
  'GET eventsBand': (call) => ({ feed: { title: 'Live events', data: ofCategory(call) } }),
  'GET getAllEvents': (call) => ({ events: ofCategory(call) }),
  'GET upcomingEventsPath': (call) => ({ events: ofCategory(call) }),
  'GET clubsEventsPath': (call) => ofClub(call),
  'GET clubsActiveEventsPath': (call) => ofClub(call, count(call.query.limit, 1)),
  'GET clubsEventDetailPath': (call) => answer(call, found(call)),
  'POST createClubEventPath': create,
  'PUT editEvent': edit,
  'DELETE cancelClubEvent': (call) => {
    const event = assign(owned(call), { archived: true });
    endEvent(call.service, event);
    return answer(call, event);
  },
  'PUT rsvpClubEventPath': (call) => {
    const [id] = ids([call.body.clubEvent]);
    const event = found(call, id);
    const { _id } = me(call);
    event.rsvps = withMember(event.rsvps, _id, call.body.interested === true);
    return answer(call, event);
  },
  /** Returns the list of titles from an event that has ended. */
  'GET clubsEventsListPath': (call) => {
    const list = call.visible.lists.get(found(call)._id);
    return { result: list ? listView(call.visible, list) : {} };
  },
});
