/** The voice channel of a live event. */
export interface Voice {
  /** Whether this build can talk and listen. */
  isSupported: boolean;
  join(channel: { token: string; name: string; account: string }): Promise<VoiceCall>;
}

export interface VoiceCall {
  setMicrophone(on: boolean): void;
  setLoudspeaker(on: boolean): void;
  muteOther(account: string, muted: boolean): void;
  /** Who talks, and how loud, from 0 to 1. */
  onVolumes(listener: (volumes: { account: string; volume: number }[]) => void): () => void;
  onPresence(listener: (account: string, isThere: boolean) => void): () => void;
  leave(): Promise<void>;
}

/** Not built yet: live events go on without sound. */
export const voice: Voice = {
  isSupported: false,
  join: () => Promise.reject(new Error('Voice is not available in this version.')),
};
