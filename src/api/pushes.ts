import type { Comment, ClubEvent, Suggestion, User } from '@/core/types';
import type { VoicePushes } from '@/platform/voice';
import type { EventMember, MemberUpdate } from './routes/clubs';
import type { ThreadMessage } from './routes/liveEvents';

export interface SpeakingRequest {
  requestorId: string;
  role?: string;
  user?: User;
  /** When a host reconnects, the server resends open requests with their original time. */
  askedAt?: string;
}

/** A new suggestion, like or comment on an ask. */
export type AskUpdate =
  | { name: 'global.suggestionAdded'; data: { suggestion: Suggestion } }
  | { name: 'global.suggestionLiked'; data: { likedByUser: User; suggestionId: string } }
  | { name: 'global.commentOnAskSuggestion'; data: { suggestion: Suggestion; comment: Comment } };

/** Messages, by name, that the server pushes to users who have an ask or a live event open. */
export type Pushes = VoicePushes & {
  askUpdate: AskUpdate;
  eventState: { isLive: boolean; clubEvent: ClubEvent };
  /** The event's record has changed, for example because the owner has edited it. */
  eventChanged: { clubEvent: ClubEvent };
  memberJoined: EventMember;
  memberLeft: EventMember;
  requestSpeaking: SpeakingRequest;
  roleUpdated: MemberUpdate;
  micChanged: { user: User; isMuted: boolean };
  newMessage: { message: ThreadMessage };
  /**
   * The user was removed from the event, so the app closes it. `isOwnChoice`: they left the group themselves, and need
   * no explanation.
   */
  youAreBlocked: { userId: string; isOwnChoice: boolean };
};

export type PushListeners = { [Name in keyof Pushes]?: (message: Pushes[Name]) => void };
