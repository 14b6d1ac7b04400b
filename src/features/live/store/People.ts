import { compareShallow, computed, makeAutoObservable, observable } from 'mobx';
import type { SpeakingRequest } from '@/api/pushes';
import type { EventMember } from '@/api/routes/clubs';
import { haptics } from '@/platform/haptics';
import { session } from '@/session/session';
import { RtcCommManager, type CallReports } from '../rtc/RtcCommManager';
import type { CurrentEvent } from './CurrentEvent';

/** A participant in a live event. Those who have left stay in the list as `removed`. */
export interface Participant extends EventMember {
  removed?: boolean;
}

export interface Section {
  title: 'requests' | 'speakers' | 'listeners';
  data: (Participant | SpeakingRequest)[];
}

/** Once this many people are listed, new listeners only increase the total count. */
export const MAX_LISTED = 50;
const MAX_SAMPLED = 40;
const PER_ROW = 4;

const inRows = <T>(all: T[]) =>
  Array.from({ length: Math.ceil(all.length / PER_ROW) }, (_, row) => all.slice(row * PER_ROW, (row + 1) * PER_ROW));

/** Returns a random sample in which everyone from `before` keeps their place, so that the tiles don't jump. */
function sample(all: Participant[], before: Participant[]) {
  const left = new Map(all.map((one) => [one.user?._id, one]));
  const places = before.map(({ user }) => {
    const one = left.get(user?._id);
    left.delete(user?._id);
    return one;
  });
  const others = [...left.values()];
  const next = () => others.splice(Math.floor(Math.random() * others.length), 1)[0];
  return Array.from({ length: Math.min(MAX_SAMPLED, all.length) + places.length }, (_, at) => places[at] ?? next())
    .filter((one) => one !== undefined)
    .slice(0, MAX_SAMPLED);
}

export class People {
  /** By user id. */
  readonly participants = observable.map<string, Participant>({}, { deep: false });
  /** User ids by the `uid` that the voice engine gives each user. */
  readonly participantUIDMap = observable.map<number, string>();
  /** By user id. */
  readonly speakingRequestsMap = observable.map<string, SpeakingRequest>({}, { deep: false });
  readonly activeSpeakersMap = observable.map<string, boolean>();
  /** Whether a speaker's microphone is off, by user id. */
  readonly activeSpeakersMutedMap = observable.map<string, boolean>();
  localIsSpeaking = false;
  showAllParticipants = false;
  totalCount = 0;
  hasInitialCount = false;
  /** Whether some members are included in the total count but not listed. */
  hasUnlisted = false;
  private sampled: Participant[] = [];
  /** Time of each user's latest request to speak, by user id. */
  private readonly askedAt = new Map<string, string | undefined>();

  constructor(private readonly current: CurrentEvent) {
    // Compare the contents, so that a join or leave re-renders only components whose list has changed.
    const list = computed({ equals: compareShallow });
    makeAutoObservable<this, 'sampled' | 'current' | 'askedAt'>(
      this,
      {
        sampled: false,
        current: false,
        askedAt: false,
        activeHosts: list,
        activeSpeakers: list,
        activeListeners: list,
      },
      { deep: false, autoBind: true },
    );
  }

  reset() {
    this.forgetParticipants();
    this.participantUIDMap.clear();
    this.speakingRequestsMap.clear();
    this.askedAt.clear();
    this.activeSpeakersMutedMap.clear();
    this.silence();
    this.showAllParticipants = false;
  }

  /** Call before the first page of members is refetched. */
  forgetParticipants() {
    this.participants.clear();
    this.totalCount = 0;
    this.hasInitialCount = false;
    this.hasUnlisted = false;
  }

  /** Marks everyone as silent, including the user. Without a connection, nobody can be heard. */
  silence() {
    this.localIsSpeaking = false;
    this.activeSpeakersMap.clear();
  }

  // Lists

  get activeParticipants() {
    const since = ({ createDate }: Participant) => (createDate ? new Date(createDate).getTime() : Infinity);
    const order = (one: number, other: number) => (one === other ? 0 : one - other);
    return [...this.participants.values()].sort((one, other) => order(since(one), since(other)));
  }
  get activeHosts() {
    return this.activeParticipants.filter(({ role }) => role === 'host');
  }
  get activeSpeakers() {
    return this.activeParticipants.filter(({ role, removed }) => role === 'speaker' && !removed);
  }
  get activeListeners() {
    return this.activeParticipants.filter(
      ({ role, removed, user }) => role === 'member' && !removed && !this.speakingRequestsMap.has(user?._id ?? ''),
    );
  }
  get allParticipantsForMember() {
    return [...this.activeHosts, ...this.activeSpeakers, ...this.activeListeners];
  }
  get activeParticipantsCount() {
    return this.allParticipantsForMember.length;
  }
  /** Whether "Load More" would list more people. */
  get hasMore() {
    const isSampled = !this.showAllParticipants && this.activeListeners.length > MAX_SAMPLED;
    return isSampled || this.hasUnlisted || this.activeParticipantsCount >= MAX_LISTED;
  }
  get sampleListeners() {
    this.sampled = sample(this.activeListeners, this.sampled);
    return this.sampled;
  }
  get participantsForMember() {
    return [...this.activeHosts, ...this.activeSpeakers, ...this.sampleListeners];
  }
  get participantsForMemberChunked() {
    return inRows(this.participantsForMember);
  }
  get allParticipantsForMemberChunked() {
    return inRows(this.allParticipantsForMember);
  }
  get speakingRequests() {
    return [...this.speakingRequestsMap.values()];
  }
  get participantsForHost() {
    return this.sections([...this.activeHosts, ...this.activeSpeakers], this.sampleListeners);
  }
  get allParticipantsForHost() {
    return this.sections(this.activeSpeakers, this.activeListeners);
  }
  get activeSpeakersMuted() {
    return this.activeSpeakersMutedMap;
  }
  private sections(speakers: Participant[], listeners: Participant[]): Section[] {
    return [
      { title: 'requests', data: this.speakingRequests },
      { title: 'speakers', data: speakers },
      { title: 'listeners', data: listeners },
    ];
  }

  loadMoreParticipants() {
    this.showAllParticipants = true;
    void RtcCommManager.loadMoreMembers();
  }

  // Joining and leaving

  onMemberJoined(member: EventMember) {
    const known = this.participants.get(member.user?._id ?? '');
    // Don't count the member twice: the first page may already include them.
    if (!known?.isJoined) this.totalCount += 1;
    const isListener = member.role !== 'host' && member.role !== 'speaker';
    if (!isListener || known || this.activeParticipantsCount < MAX_LISTED)
      this.merge({ ...member, isJoined: true }, false);
    else this.hasUnlisted = true;
    if (!isListener) this.setMuted(member.user?._id, member.isMuted);
  }

  onMemberLeft(member: EventMember) {
    const id = member.user?._id ?? '';
    this.totalCount = Math.max(0, this.totalCount - 1);
    if (member.role !== 'member' || this.participants.has(id)) this.merge({ ...member, isJoined: false }, true);
    this.speakingRequestsMap.delete(id);
  }

  /** Handles a page of members, or users who have left the voice channel. */
  onCallParticipantsUpdated(report: CallReports['callParticipantsUpdated']) {
    const { members = [], metadata, removedParticipants } = report;
    if (removedParticipants?.length) {
      for (const { uid } of removedParticipants) this.setRemoved(this.participantUIDMap.get(uid), true);
      return;
    }
    if (metadata) this.hasUnlisted = members.length >= MAX_LISTED; // a full page, so there may be more
    const total = metadata?.total ?? 0;
    if (total > this.totalCount && !this.hasInitialCount) {
      this.hasInitialCount = true;
      this.totalCount = total;
    }
    for (const member of members) {
      this.merge(member);
      if (member.role === 'host' && member.isJoined) this.current.updateClubEventData({ live: true });
      if (member.role === 'speaker') this.setMuted(member.user?._id, member.isMuted);
    }
  }

  /** Adds the user to the list, in case the server's list doesn't include them yet. */
  checkCurrentUserParticipation(uid: number) {
    const { user, userId } = session;
    const known = this.participants.get(userId) ?? { role: this.current.role, _id: userId, user, isJoined: true };
    this.participants.set(userId, { ...known, removed: false });
    this.participantUIDMap.set(uid, userId);
  }
  removeCurrentUserParticipation() {
    this.setRemoved(session.userId, true);
  }

  onAgoraUserUpdated({ uid, userId }: CallReports['agoraUserInfoUpdated']) {
    this.participantUIDMap.set(uid, userId);
  }
  /** Handles a user who has returned to the voice channel. */
  reconnectCheck({ uid }: CallReports['agoraUserJoined']) {
    this.setRemoved(this.participantUIDMap.get(uid), false);
  }

  private merge(member: EventMember, removed?: boolean) {
    const id = member.user?._id;
    if (!id) return;
    const known = this.participants.get(id);
    this.participants.set(id, { ...known, ...member, removed: removed ?? known?.removed ?? false });
  }
  private setRemoved(userId: string | undefined, removed: boolean) {
    const known = this.participants.get(userId ?? '');
    if (known && known.removed !== removed) this.participants.set(userId!, { ...known, removed });
  }

  // Speaking

  addSpeakingRequest(request: SpeakingRequest) {
    const { requestorId, role, user, askedAt } = request;
    // After a reconnect, the server repeats requests, including those that the host has declined.
    if (!requestorId || (askedAt && askedAt === this.askedAt.get(requestorId))) return;
    this.askedAt.set(requestorId, askedAt);
    if (role && user) this.participants.set(requestorId, { role, user, removed: false });
    if (this.speakingRequestsMap.has(requestorId)) return;
    this.speakingRequestsMap.set(requestorId, request);
    haptics.impact('heavy');
  }
  removeSpeakingRequest(userId: string) {
    this.speakingRequestsMap.delete(userId);
  }

  updateRole(userId: string, role?: string, isMuted?: boolean) {
    const known = this.participants.get(userId);
    if (known) this.participants.set(userId, { ...known, role: role ?? known.role, isMuted });
    // In a full event, most listeners aren't listed. If one becomes a speaker, load their record, because speakers are
    // always listed.
    else if (role && role !== 'member') void RtcCommManager.loadMember(userId);
    // If another host has accepted the request, remove it here too.
    this.removeSpeakingRequest(userId);
    this.setMuted(userId, isMuted);
  }

  /** Does nothing unless the user is a host, because only hosts see which speakers are muted. */
  private setMuted(userId: string | undefined, isMuted = true) {
    if (userId && this.current.isHost) this.activeSpeakersMutedMap.set(userId, isMuted);
  }
  onMicChanged({ user, isMuted }: { user?: { _id: string }; isMuted?: boolean }) {
    if (user) this.activeSpeakersMutedMap.set(user._id, isMuted !== false);
  }

  /** Updates who is speaking. The voice engine reports the user of this device separately, with the `uid` 0. */
  handleActiveSpeakers({ speakers }: CallReports['activeSpeakers']) {
    const [first] = speakers;
    if (speakers.length === 1 && first?.uid === 0) {
      this.localIsSpeaking = first.vad === 1;
      return;
    }
    const heard = new Set(speakers.flatMap(({ uid }) => this.participantUIDMap.get(uid) ?? []));
    // Update only the people who have started or stopped speaking, so that no other tiles re-render.
    for (const id of Array.from(this.activeSpeakersMap.keys())) if (!heard.has(id)) this.activeSpeakersMap.delete(id);
    for (const id of heard) {
      this.activeSpeakersMap.set(id, true);
      // Assume that people who speak aren't muted. Don't overwrite a known state, though: the report may be about
      // speech from just before they were muted.
      if (!this.activeSpeakersMutedMap.has(id)) this.activeSpeakersMutedMap.set(id, false);
    }
  }
}
