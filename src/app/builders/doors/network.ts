/*
 * Tries the modules that deal with the network, links, pictures and calls, and condenses each
 * outcome to a short text or object. Several samples work on the same `POSTER`, so they depend on
 * the host in `settings` being reachable. Connections that a sample opens are closed again before
 * it reports.
 */
import { http } from '@/platform/http';
import { identity } from '@/platform/identity';
import { lan } from '@/platform/lan';
import { linkFinder } from '@/platform/linkFinder';
import { links } from '@/platform/links';
import { otherApps } from '@/platform/otherApps';
import { pictureColors } from '@/platform/pictureColors';
import { pictureEditor } from '@/platform/pictureEditor';
import { pictures } from '@/platform/pictures';
import { settings } from '@/platform/settings';
import { socialShare } from '@/platform/socialShare';
import { openSocket } from '@/platform/socket';
import { voice } from '@/platform/voice';
import { webrtc } from '@/platform/webrtc';
import type { Door } from './Door';

const POSTER = `${settings.HOST}/pictures/poster/movies/502044.png`;

/**
 * The `settings` sample lists just the names whose value is truthy. The values themselves stay out
 * of the result.
 */
export const network: Door[] = [
  { name: 'settings', call: () => Object.keys(settings).filter((name) => settings[name as keyof typeof settings]) },
  { name: 'http', call: async () => `status ${(await http.send(`${settings.HOST}/community-guidelines`)).status}` },
  { name: 'pictures', call: () => pictures.size(POSTER) },
  { name: 'pictureColors', call: async () => (await pictureColors(POSTER, { count: 3 })).map((rgb) => rgb.join()) },
  {
    name: 'pictureEditor',
    async call() {
      const part = { x: 10, y: 10, width: 100, height: 100 };
      // Cuts a 100 × 100 square that starts at 10, 10 and scales it to 50 × 50. `path` is split
      // off, so `asked` holds what else `change` returned, and `made` is measured from the new
      // picture itself.
      const { path, ...size } = await pictureEditor.change(POSTER, { part, size: { width: 50, height: 50 } });
      return { asked: size, made: await pictures.size(path) };
    },
  },
  { name: 'links', call: async () => ({ launchedBy: await links.getInitialURL() }) },
  {
    name: 'linkFinder',
    // `Text Vesk` is ordinary wording with no form of its own to recognise, so it's also passed as
    // a phrase to look for.
    call: () =>
      linkFinder
        .findAll('See korvanta.example, write to ann@korvanta.example, call 202-555-0143 or Text Vesk', ['Text Vesk'])
        .map(({ type, text }) => `${type}: ${text}`),
  },
  { name: 'otherApps', call: async () => ({ mail: await otherApps.canOpen('mailto:ann@korvanta.example') }) },
  { name: 'socialShare', call: () => Object.keys(socialShare) },
  { name: 'identity', call: () => ({ google: identity.isSupported('google'), apple: identity.isSupported('apple') }) },
  {
    name: 'socket',
    call: () =>
      new Promise((resolve) => {
        const socket = openSocket(settings.HOST, '/api/chat/websocket');
        // Disconnects while building the answer, so the socket is already closed when the promise
        // resolves. Nothing else settles the promise, which therefore stays pending until a
        // connection is made.
        socket.on('connect', () => resolve(`connected, and closed: ${socket.disconnect().disconnected}`));
      }),
  },
  {
    name: 'lan',
    call: async () => {
      (await lan.openUdp(0)).close();
      return 'opened a socket and closed it';
    },
  },
  {
    name: 'webrtc',
    call() {
      const connection = webrtc.connect();
      connection.close();
      // Read after `close()` on purpose: a standard peer connection then reports `closed`.
      return connection.signalingState;
    },
  },
  { name: 'voice', call: async () => ({ 'microphone off': await voice.setMicrophone(false) }) },
];
