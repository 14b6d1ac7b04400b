import type { EventMember } from '@/api/clubs/eventRoom';
import type { Item, User } from '@/core/types';

/** Somebody in a live event. Whoever has left stays known, as `removed`. */
export interface Participant extends EventMember {
  removed?: boolean;
}

/** Somebody in the audience wants to speak. */
export interface SpeakingRequest {
  requestorId: string;
  role?: string;
  user?: User;
}

/** A message in the room's chat. */
export interface LiveMessage {
  _id: string;
  text?: string;
  author?: User;
  senderDisplayName?: string;
  liveChatItem?: Item | null;
  createDate?: string;
}

/** A part of the host's list. */
export interface Section {
  title: 'requests' | 'speakers' | 'listeners';
  data: (Participant | SpeakingRequest)[];
}
