import type { Ask } from '@/core/types';
import { getNumSuggestionText } from '@/features/asks/getNumSuggestionText';
import { openHub, type Hub, type HubListeners } from '@/platform/hub';

/** Renders text such as "See 3 suggestions". */
export const AskNumSuggestionText = ({ ask, total }: { ask: Ask; total: number }) => getNumSuggestionText(ask, total);

/** A socket that connects when `start` is called. Add the listeners first. Connection errors are ignored. */
export class SignalConnection {
  private readonly listeners: HubListeners = {};
  private hub?: Hub;

  constructor(
    private readonly url: string,
    private readonly accessToken: string,
  ) {}

  on = (name: string, listener: (message: never) => void) => void (this.listeners[name] = listener);
  off = (name: string) => void delete this.listeners[name];

  async start() {
    this.hub = await openHub(this.url, () => this.accessToken, this.listeners).catch(() => undefined);
  }

  stop = () => this.hub?.stop();
}
