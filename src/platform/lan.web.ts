import type { Lan, LanService, LanSocket, UdpSocket } from './lan';
import { settings } from './settings';

/**
 * Messages from the server, which accesses the local network for the browser. `line` identifies a connection or a
 * request.
 */
type Said =
  | { say: 'found'; service: LanService }
  | { say: 'lost'; name: string }
  | { say: 'opened' | 'written'; line: number }
  | { say: 'data'; line: number; data: string }
  | { say: 'closed'; line: number; error?: string }
  | { say: 'answer'; answer: { text: string; host: string; port: number } }
  | { say: 'reply'; line: number; status: number; text: string };

const MIN_RETRY_DELAY_MS = 1000;
const MAX_RETRY_DELAY_MS = 30_000;
const REQUEST_TIMEOUT_MS = 10_000;

let token = '';
let door: WebSocket | null = null;
let pause = MIN_RETRY_DELAY_MS;
let nextLine = 1;
/** Active searches. They are repeated after a reconnect. */
const searches = new Map<'browse' | 'search', object>();
const lines = new Map<number, (said: Said) => void>();
let onService: Parameters<Lan['browse']>[1] | null = null;
let onAnswer: Parameters<UdpSocket['onMessage']>[0] | null = null;

function say(frame: object) {
  if (door?.readyState === WebSocket.OPEN) door.send(JSON.stringify(frame));
}

function hear(said: Said) {
  if (said.say === 'found') onService?.found(said.service);
  else if (said.say === 'lost') onService?.lost(said.name);
  else if (said.say === 'answer') onAnswer?.(said.answer.text, said.answer);
  else lines.get(said.line)?.(said);
}

function open() {
  if (door || !token) return;
  const opened = new WebSocket(`${settings.HOST.replace(/^http/, 'ws')}/lan`);
  door = opened;
  opened.onopen = () => {
    pause = MIN_RETRY_DELAY_MS;
    say({ do: 'enter', token });
    for (const search of searches.values()) say(search);
  };
  opened.onmessage = ({ data }) => hear(JSON.parse(String(data)) as Said);
  opened.onclose = () => {
    if (door !== opened) return;
    shut();
    setTimeout(() => searches.size && open(), pause);
    pause = Math.min(pause * 2, MAX_RETRY_DELAY_MS);
  };
}

function shut() {
  door?.close();
  door = null;
  for (const [line, tell] of Array.from(lines)) tell({ say: 'closed', line, error: 'The service has gone.' });
}

/** Starts a search, and repeats it after each reconnect until the returned function is called. */
function search(name: 'browse' | 'search', frame: object, end: object) {
  searches.set(name, frame);
  if (door) say(frame);
  else open();
  return () => {
    if (searches.get(name) !== frame) return;
    searches.delete(name);
    say(end);
  };
}

function bytesOf(base64: string) {
  return Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
}

function connect(host: string, port: number) {
  return new Promise<LanSocket>((resolve, reject) => {
    const line = nextLine++;
    const written: { resolve(): void; reject(error: Error): void }[] = [];
    let onData = (_data: Uint8Array) => {};
    let onClose = (_error?: Error) => {};
    const socket: LanSocket = {
      write: (text) =>
        new Promise((sent, failed) => {
          if (!lines.has(line)) return failed(new Error('The connection has ended.'));
          written.push({ resolve: sent, reject: failed });
          say({ do: 'write', line, text });
        }),
      onData: (listener) => void (onData = listener),
      onClose: (listener) => void (onClose = listener),
      close: () => say({ do: 'close', line }),
    };
    lines.set(line, (said) => {
      if (said.say === 'opened') resolve(socket);
      else if (said.say === 'data') onData(bytesOf(said.data));
      else if (said.say === 'written') written.shift()?.resolve();
      else if (said.say === 'closed') {
        lines.delete(line);
        const error = new Error(said.error ?? 'The connection has ended.');
        reject(error); // Does nothing if the connection was open.
        for (const one of written.splice(0)) one.reject(error);
        onClose(said.error ? error : undefined);
      }
    });
    if (door) say({ do: 'connect', line, host, port });
    else lines.get(line)?.({ say: 'closed', line, error: 'There is no way to the local network.' });
  });
}

const notHere = () => Promise.reject(new Error('A browser can’t be found by others.'));

export const lan: Lan = {
  enter(session) {
    if (token !== session) lan.leave();
    token = session;
    open();
  },
  leave() {
    token = '';
    searches.clear();
    shut();
  },
  browse(type, listener) {
    onService = listener;
    return search('browse', { do: 'browse', type }, { do: 'stopBrowsing' });
  },
  connect,
  async openUdp() {
    let end = () => {};
    return {
      // Ignores the host and port, because the server knows where to send the search.
      async send(text) {
        end = search('search', { do: 'search', text }, { do: 'stopSearching' });
      },
      onMessage: (listener) => void (onAnswer = listener),
      close: () => end(),
    };
  },
  request: (method, url) =>
    new Promise((resolve, reject) => {
      const line = nextLine++;
      const end = (said?: Said) => {
        clearTimeout(timer);
        lines.delete(line);
        if (said?.say === 'reply') resolve({ status: said.status, text: said.text });
        else reject(new Error('The device did not answer.'));
      };
      const timer = setTimeout(end, REQUEST_TIMEOUT_MS);
      lines.set(line, end);
      say({ do: 'request', line, method, url });
    }),
  publish: () => () => {},
  listen: notHere,
  onNetwork: () => () => {},
};
