import type { Ask } from '@/core/types';
import { getNumSuggestionText } from '@/features/asks/getNumSuggestionText';
import { openHub, type Hub, type HubListeners } from '@/platform/hub';

/** "See 3 suggestions" as a component. */
export const AskNumSuggestionText = ({ ask, total }: { ask: Ask; total: number }) => getNumSuggestionText(ask, total);

/** A line to the service that is opened after its listeners are known. Without a connection it stays silent. */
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
