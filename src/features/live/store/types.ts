import type { SpeakingRequest } from '@/api/pushes';
import type { EventMember } from '@/api/routes/clubs';

/** Somebody in a live event. Whoever has left stays known, as `removed`. */
export interface Participant extends EventMember {
  removed?: boolean;
}

/** A part of the host's list. */
export interface Section {
  title: 'requests' | 'speakers' | 'listeners';
  data: (Participant | SpeakingRequest)[];
}
