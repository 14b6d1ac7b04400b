import type { EventMember } from '@/api/routes/clubs';
import type { User } from '@/core/types';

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

/** A part of the host's list. */
export interface Section {
  title: 'requests' | 'speakers' | 'listeners';
  data: (Participant | SpeakingRequest)[];
}
