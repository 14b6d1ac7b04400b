import * as v from 'valibot';
import type { World } from '../data/World';
import type { Hub, RoomHandler, Connection } from '../live/Hub';
import { isInRoom, memberOf } from '../records/events';
import type { Seat, VoiceServer } from './VoiceServer';

const ANSWER = v.object({ sdp: v.pipe(v.string(), v.maxLength(50_000)) });

export const channelOf = (eventId: string) => `voice/${eventId}`;

/** Connects apps to the voice channel of a live event. The service decides who can be heard, whatever an app sends. */
export class VoiceLines implements RoomHandler {
  private readonly seats = new Map<Connection, Seat>();
  private readonly uids = new Map<string, number>();
  /** The current and former speakers in each room. Users who join later are told about all of them. */
  private readonly known = new Map<string, Set<string>>();

  constructor(
    private readonly hub: Hub,
    private readonly world: () => World,
    private readonly server: () => VoiceServer,
  ) {}

  enter = (connection: Connection) => {
    const { room, userId } = connection;
    const { nameOf } = this;
    const findEvent = () => this.world().events.get(room.split('/')[1] ?? '');
    const event = findEvent();
    const member = event && memberOf(event, userId);
    if (!member || !isInRoom(event, userId)) return connection.close();
    for (const other of this.seats.keys())
      if (other !== connection && other.room === room && other.userId === userId) {
        other.push('replaced', {});
        other.close();
      }
    const known = this.known.get(room) ?? new Set();
    this.known.set(room, known);
    const person = {
      userId,
      mayTalk() {
        const now = findEvent();
        const speaker = now && memberOf(now, userId);
        return !!speaker && isInRoom(now, userId) && !speaker.isMuted && speaker.role !== 'member' && !now.ended;
      },
      offer: (sdp: string) => connection.push('offer', { uid: this.uidOf(userId), sdp }),
      tellVoices(voices: Record<string, string>) {
        for (const id of Object.values(voices)) known.add(id);
        connection.push('voices', Object.fromEntries(Object.entries(voices).map(([track, id]) => [track, nameOf(id)])));
      },
    };
    try {
      this.seats.set(connection, this.server().enter(room, person));
    } catch (error) {
      connection.push('failed', {});
      throw error;
    }

    for (const id of known) connection.push('joined', nameOf(id));
    if (member.role !== 'member') known.add(userId);
    if (known.has(userId)) this.hub.push(room, 'joined', nameOf(userId));
  };

  private nameOf = (userId: string) => ({ uid: this.uidOf(userId), account: userId });

  receive = (connection: Connection, target: string, payload: unknown) => {
    const seat = this.seats.get(connection);
    if (target === 'renew') seat?.renew();
    const answer = target === 'answer' && v.safeParse(ANSWER, payload);
    if (answer && answer.success) seat?.answer(answer.output.sdp);
  };

  leave = (connection: Connection) => {
    const { room, userId } = connection;
    const seat = this.seats.get(connection);
    seat?.leave();
    this.seats.delete(connection);
    const others = this.hub.present(room);
    if (!others.length) this.known.delete(room);
    else if (seat && !others.includes(userId)) this.hub.push(room, 'left', this.nameOf(userId));
  };

  private uidOf(userId: string) {
    const uid = this.uids.get(userId) ?? this.uids.size + 1;
    this.uids.set(userId, uid);
    return uid;
  }
}
