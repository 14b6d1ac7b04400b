/** Forwards each voice in a room to everyone else in it. A larger media server can implement this interface. */
export interface VoiceServer {
  /** Adds a person to a room, and sends them what their app needs to connect. */
  enter(room: string, person: Person): Seat;
  close(): void;
}

export interface Person {
  userId: string;
  /** Returns whether the others may hear this person. Called for each audio packet. */
  mayTalk(): boolean;
  /** Sends the person's app a connection offer in SDP format. */
  offer(sdp: string): void;
  /**
   * Tells the person's app who is heard on each track of the connection: user ids by the `mid` of the track's
   * transceiver.
   */
  tellVoices(voices: Record<string, string>): void;
}

export interface Seat {
  answer(sdp: string): void;
  /** Starts over with a new offer, for an app that has lost its connection. */
  renew(): void;
  leave(): void;
}
