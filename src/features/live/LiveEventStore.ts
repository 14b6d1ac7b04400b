/* oxlint-disable typescript/no-unsafe-declaration-merging -- the constructor defines the merged members */
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { RootStore } from '@/features/stores/RootStore';
import { RtcCommManager } from './rtc/RtcCommManager';
import { Call } from './store/Call';
import { Chat } from './store/Chat';
import { CurrentEvent } from './store/CurrentEvent';
import { canJoinEvent, testForEventJoin } from './store/doors';
import { verifyMicPermissions } from './store/microphone';
import { People } from './store/People';
import { Stage } from './store/Stage';

type Members<Part> = Omit<Part, 'reset'>;
export interface LiveEventStore
  extends Members<CurrentEvent>, Members<People>, Members<Stage>, Members<Chat>, Members<Call> {}

/**
 * State of the live audio event that the user is in. Users can be in only one at a time. The state is split into the
 * stores below. Each store changes only its own fields, and calls only the stores declared before it. Screens use the
 * stores directly. For tests and tools, their members are also available on this class.
 */
export class LiveEventStore {
  readonly current = new CurrentEvent();
  readonly people = new People(this.current);
  readonly chat = new Chat(this.current);
  readonly stage = new Stage(this.current, this.people);
  readonly call = new Call(this.current, this.people, this.stage, this.chat);

  constructor(readonly rootStore: RootStore) {
    const { current, people, chat, stage, call } = this;
    for (const part of [current, people, chat, stage, call]) this.addMembersOf(part);
    RtcCommManager.addListener('callStateUpdated', call.onCallStateUpdated);
    RtcCommManager.addListener('callParticipantsUpdated', people.onCallParticipantsUpdated);
    RtcCommManager.addListener('agoraUserInfoUpdated', people.onAgoraUserUpdated);
    RtcCommManager.addListener('isMutedChanged', stage.onParticipantMutedChanged);
    RtcCommManager.addListener('activeSpeakers', people.handleActiveSpeakers);
    RtcCommManager.addListener('agoraUserJoined', people.reconnectCheck);
    EventEmitterManager.addListener(null, Constants.EVENTS.LOGGED_OUT, call.leaveForSignOut);
  }

  reset = () => this.call.reset();
  testForEventJoin = testForEventJoin;
  canJoinEvent = canJoinEvent;
  verifyMicPermissions = () => verifyMicPermissions(this.current);

  private addMembersOf(part: object) {
    const members = part as Record<string, unknown>;
    for (const name of [
      ...Object.getOwnPropertyNames(part),
      ...Object.getOwnPropertyNames(Object.getPrototypeOf(part)),
    ]) {
      if (name in this) continue;
      Object.defineProperty(this, name, {
        configurable: true,
        get: () => members[name],
        set(value) {
          members[name] = value;
        },
      });
    }
  }
}
