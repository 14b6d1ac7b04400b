// Modules that work outside the app's thread, such as sockets and calls.
import { send } from './host';

interface Waiting {
  resolve(value: unknown): void;
  reject(error: Error): void;
}

const waiting = new Map<number, Waiting>();
const callbacks: ((...args: unknown[]) => void)[] = [];
let lastId = 0;

export function ask(module: string, method: string, args: unknown[]) {
  const sent = args.map((arg) =>
    typeof arg === 'function' ? { callback: callbacks.push(arg as (typeof callbacks)[number]) - 1 } : arg,
  );
  return new Promise<unknown>((resolve, reject) => {
    const id = ++lastId;
    waiting.set(id, { resolve, reject });
    send({ type: 'ask', id, module, method, args: sent });
  });
}

export function takeAskAnswer({ id, value, error }: { id: number; value?: unknown; error?: string }) {
  const asked = waiting.get(id);
  waiting.delete(id);
  if (error === undefined) asked?.resolve(value);
  else asked?.reject(new Error(error));
}

export const callBack = ({ id, args }: { id: number; args: unknown[] }) => callbacks[id]?.(...args);

export const OUTSIDE_MODULES = ['TcpSockets', 'UdpSockets', 'RNZeroconf', 'WebRTCModule', 'RNCWebViewModule'];
/** Methods that return synchronously, with their results. */
export const SYNCHRONOUS_RESULTS: Record<string, unknown> = { peerConnectionInit: true };
