import type { Comment, ClubEvent, Suggestion, User } from '@/core/types';
import type { VoicePushes } from '@/platform/voice';
import type { EventMember, MemberUpdate } from './routes/clubs';
import type { ThreadMessage } from './routes/liveEvents';

/** Somebody in a live event would like to speak. */
export interface SpeakingRequest {
  requestorId: string;
  role?: string;
  user?: User;
}

/** What somebody has done in an ask. */
export type AskUpdate =
  | { name: 'global.suggestionAdded'; data: { suggestion: Suggestion } }
  | { name: 'global.suggestionLiked'; data: { likedByUser: User; suggestionId: string } }
  | { name: 'global.commentOnAskSuggestion'; data: { suggestion: Suggestion; comment: Comment } };

/** What the service says unasked to those who have an ask or a live event open, by its name. */
export type Pushes = VoicePushes & {
  askUpdate: AskUpdate;
  eventState: { isLive: boolean; clubEvent: ClubEvent };
  memberJoined: EventMember;
  memberLeft: EventMember;
  requestSpeaking: SpeakingRequest;
  roleUpdated: MemberUpdate;
  micChanged: { user: User; isMuted: boolean };
  newMessage: { message: ThreadMessage };
  /** They close the event, and say why unless the user has chosen to go. */
  youAreBlocked: { userId: string; isOwnChoice: boolean };
};

/** What is done with each kind. */
export type PushListeners = { [Name in keyof Pushes]?: (message: Pushes[Name]) => void };
