import { createSocket } from 'node:dgram';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { networkInterfaces } from 'node:os';
import { pageFile, Screen } from './Screen';

interface PlayerOptions {
  name?: string;
  /** Port on which the player listens for discovery requests. */
  ssdpPort?: number;
  port?: number;
}

const MULTICAST_GROUP = '239.255.255.250';
const CHANNELS = [
  'Netflix',
  'Prime Video',
  'Disney+',
  'Hulu',
  'Max',
  'Apple TV',
  'Peacock',
  'The Roku Channel',
  'YouTube',
];
const COLUMNS = 3;
const STEPS: Record<string, number> = { Left: -1, Right: 1, Up: -COLUMNS, Down: COLUMNS };

const escaped = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

/** Simulates a streaming player with channels and a home screen, controlled by a remote. */
export async function startPlayer({ name = 'Den', ssdpPort = 1900, port }: PlayerOptions = {}) {
  const screen = new Screen(pageFile('player.html'), {
    name,
    channels: CHANNELS,
    chosen: 0,
    /** The running channel, or an empty string on the home screen. */
    running: '',
    isPlaying: false,
    keys: [] as string[],
  });
  const { state } = screen;

  function press(key: string) {
    screen.show({ keys: [...state.keys, key].slice(-20) });
    const next = state.chosen + (STEPS[key] ?? 0);
    if (key === 'Home' || key === 'Back') screen.show({ running: '', isPlaying: false });
    else if (state.running)
      screen.show({ isPlaying: key === 'Play' || key === 'Select' ? !state.isPlaying : state.isPlaying });
    else if (key === 'Select') screen.show({ running: CHANNELS[state.chosen], isPlaying: true });
    else if (next >= 0 && next < CHANNELS.length) screen.show({ chosen: next });
  }

  function search(query: URLSearchParams) {
    const channel = CHANNELS[Number(query.get('provider-id')) - 1];
    screen.show({ running: [query.get('title'), channel].filter(Boolean).join(' on '), isPlaying: true });
  }

  const ANSWERS: Record<string, () => string> = {
    '/query/device-info': () =>
      `<?xml version="1.0" encoding="UTF-8" ?>\n<device-info>\n  <udn>29380007-0800-1025-80a4-d83154332d7e</udn>\n` +
      `  <user-device-name>${escaped(name)}</user-device-name>\n</device-info>`,
    '/query/apps': () =>
      `<?xml version="1.0" encoding="UTF-8" ?>\n<apps>\n` +
      CHANNELS.map((title, at) => `  <app id="${at + 1}" type="appl" version="1.0">${escaped(title)}</app>\n`).join(
        '',
      ) +
      `</apps>`,
  };

  const server = createServer((request, response) => {
    const { pathname, searchParams } = new URL(request.url ?? '/', 'http://player');
    const [, command, what = ''] = pathname.split('/');
    if (request.method === 'GET' && ANSWERS[pathname])
      return response.setHeader('content-type', 'text/xml; charset=utf-8').end(ANSWERS[pathname]());
    if (request.method === 'POST' && command === 'keypress') press(what);
    else if (request.method === 'POST' && pathname === '/search/browse') search(searchParams);
    else if (request.method === 'POST' && command === 'launch')
      screen.show({ running: CHANNELS[Number(what) - 1] ?? '', isPlaying: true });
    else response.statusCode = 404;
    response.end();
  });
  await new Promise<void>((ready) => server.listen(0, '0.0.0.0', ready));
  const at = (server.address() as AddressInfo).port;

  // Bound to the multicast group: a socket for all addresses would receive the responses to other programs' searches.
  const searchSocket = createSocket({ type: 'udp4', reuseAddr: true });
  searchSocket.on('message', (data, from) => {
    const text = data.toString('latin1');
    if (!text.startsWith('M-SEARCH') || !/^st: *roku:ecp\s*$/im.test(text)) return;
    // Connect the socket to find out this machine's address on the network that the search came from.
    const replySocket = createSocket('udp4');
    replySocket.on('error', () => {});
    replySocket.connect(from.port, from.address, () => {
      const { address } = replySocket.address();
      const answer = [
        'HTTP/1.1 200 OK',
        'Cache-Control: max-age=3600',
        'ST: roku:ecp',
        `LOCATION: http://${address}:${at}/`,
      ];
      replySocket.send([...answer, '', ''].join('\r\n'), () => replySocket.close());
    });
  });
  await new Promise<void>((ready) => searchSocket.bind(ssdpPort, MULTICAST_GROUP, ready));
  for (const { address, family } of Object.values(networkInterfaces()).flatMap((all) => all ?? [])) {
    try {
      if (family === 'IPv4') searchSocket.addMembership(MULTICAST_GROUP, address);
    } catch {
      // This network doesn't support searches, but others may.
    }
  }

  const url = await screen.start(port);
  return {
    url,
    state,
    async stop() {
      searchSocket.close();
      server.close();
      server.closeAllConnections();
      screen.stop();
    },
  };
}
