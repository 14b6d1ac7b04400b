/** Carries the voices of a room to everybody in it. A larger media server can stand behind this. */
export interface VoiceServer {
  /** Gives somebody a seat in a room, and sends him what his app needs for its connection. */
  enter(room: string, person: Person): Seat;
  close(): void;
}

export interface Person {
  userId: string;
  /** Asked for each piece of sound: whether the others may hear him. */
  mayTalk(): boolean;
  /** Sends the offer of a connection: its description as text. */
  offer(sdp: string): void;
  /** Says who is heard on which of the connection's tracks: a person's id by the track's name. */
  tellVoices(voices: Record<string, string>): void;
}

export interface Seat {
  /** The app's answer to the offer. */
  answer(sdp: string): void;
  /** Begins again with a new offer, for an app whose connection has broken. */
  renew(): void;
  leave(): void;
}
