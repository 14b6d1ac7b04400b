import { randomBytes } from 'node:crypto';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { dirname, join } from 'node:path';
import { deleteAccount } from './accounts/deleteAccount';
import type { Verify } from './accounts/providers';
import { userOf } from './accounts/sessions';
import { Tries } from './accounts/Tries';
import { Collector } from './collector/Collector';
import { adoptPictures } from './data/adoptPictures';
import { Storage } from './data/Storage';
import { Uploads } from './data/Uploads';
import { answer } from './http/answer';
import { Faults } from './http/Faults';
import { Repeats } from './http/Repeats';
import { identityProvider, localIssuers } from './identity/identityProvider';
import { providerCheck } from './identity/verify';
import { LanDoor } from './lan/LanDoor';
import { ChatSocket } from './live/ChatSocket';
import { endOldEvents, EventRooms } from './live/EventRooms';
import { Hub } from './live/Hub';
import { openSockets } from './live/upgrade';
import { fetchPage, type FetchPage } from './previews/fetchPage';
import { closeOldAsks } from './records/closeAsks';
import { othersInThread } from './records/threads';
import { safely } from './safely';
import { seedCrowd } from './seed/crowd';
import { enlarge } from './seed/enlarge';
import { COMPANION, renewStreamingLists } from './seed/official';
import { userId } from './seed/people';
import { seedWorld } from './seed/seedWorld';
import type { LoggedRequest, Mail, Service } from './Service';
import { VoiceLines } from './voice/VoiceLines';
import type { VoiceServer } from './voice/VoiceServer';

export const TEST_PASSWORD = 'korvanta-test';

export interface Options {
  /** The port to listen on. If it is missing or 0, the service uses any free port. */
  port?: number;
  host?: string;
  /** The password of the sample accounts. */
  password?: string;
  /** The folder of the built web app. */
  site?: string;
  /** The database file. If missing, changes are lost when the service ends. */
  file?: string;
  /** Gives Ann 10,000 items, or the given number, and a stack of 500 cards, for benchmarks of the app. */
  large?: boolean | number;
  /** Adds 1,000 users with 100 items and 5 lists each, for benchmarks of the service. */
  crowd?: boolean;
  /** Opens the control routes under "/__test". On by default. */
  test?: boolean;
  /**
   * The address to which browsers and phones send audio. Only needed if this machine doesn't know the address at which
   * they reach it, for example because it is behind a router.
   */
  voiceAddress?: string;
  verify?: Verify;
  /** Fetches pages for link previews. Tests replace it, because they have no internet access. */
  fetchPage?: FetchPage;
  /**
   * The port to which the service sends searches for streaming players. Each test has its own, so that it finds only
   * its own players.
   */
  ssdpPort?: number;
  /** Additional settings for the app in the browser. The service also reads some of them. */
  settings?: Record<string, string>;
  /** Called for each email. The service itself doesn't send any. */
  onMail?(mail: Mail): void;
}

const handlesIn = (text = '') => text.split(/[\s,]+/).filter(Boolean);

/** Starts the service in this process, with its own sample data. */
export async function startService(options: Options = {}) {
  const { test = true, password = TEST_PASSWORD, site = 'dist/web' } = options;
  const requests: LoggedRequest[] = [];
  const outbox: Mail[] = [];
  const collector = new Collector();
  const elfSecret = options.settings?.ELF_SECRET ?? randomBytes(12).toString('hex');
  const openWorld = async (file?: string) => {
    const world = await seedWorld(password);
    if (options.large) enlarge(world, options.large === true ? undefined : options.large);
    if (options.crowd) seedCrowd(world);
    return { world, storage: await Storage.open(world, file, userId('ann')) };
  };

  const isSignedIn = (token: string) => !!userOf(service.world, token);
  const onceSaved: Storage['onceSaved'] = (callback) => service.storage.onceSaved(callback);
  const hub = new Hub(isSignedIn, onceSaved);
  const lan = new LanDoor(isSignedIn, options.ssdpPort);
  const chat = new ChatSocket(
    (token) => userOf(service.world, token),
    (threadId, userId) => othersInThread(service.world, threadId, userId),
    onceSaved,
  );
  const service: Service = {
    hub,
    chat,
    closeEnded() {
      for (const door of [hub, chat, lan]) door.closeEnded();
    },
    fetchPage: options.fetchPage ?? fetchPage,
    ...(await openWorld(options.file)),
    url: '',
    elfSecret,
    scoreViewers: handlesIn(options.settings?.SCORE_VIEWER_HANDLES),
    verify: options.verify ?? providerCheck(() => localIssuers(service.url)),
    signInTries: new Tries(),
    faults: new Faults(),
    repeats: new Repeats(() => service),
    uploads: new Uploads(options.file && join(dirname(options.file), 'uploads')),
    mail: (mail) =>
      onceSaved(() => {
        if (test) outbox.push(mail);
        options.onMail?.(mail);
      }),
    log: (request) => {
      if (test) requests.push(request);
      return request;
    },
  };

  adoptPictures(service.world, service.uploads);
  // Finish interrupted account deletions. If one fails, the next start tries again.
  for (const user of service.world.users.where(({ deleted }) => !!deleted))
    await deleteAccount(service, user).catch(() => {});

  const closeOld = () => {
    safely('old asks', () => closeOldAsks(service.world))();
    safely('old events', () => endOldEvents(service))();
    safely('streaming lists', () => renewStreamingLists(service.world))();
  };
  closeOld();
  const closeTimer = setInterval(closeOld, 60_000).unref();

  let voices: VoiceServer | undefined;
  const openVoices = () => {
    // Load this only when needed, because it is slow and most runs don't use voice.
    const { Relay } = require('./voice/Relay') as typeof import('./voice/Relay');
    return new Relay([options.voiceAddress ?? '127.0.0.1']);
  };
  hub.register('event', new EventRooms(service));
  hub.register(
    'voice',
    new VoiceLines(
      hub,
      () => service.world,
      () => (voices ??= openVoices()),
    ),
  );

  /** Restores the initial sample data for the next test. */
  async function reset() {
    await service.storage.close();
    Object.assign(service, { ...(await openWorld()), signInTries: new Tries() });
    service.faults.clear();
    requests.length = 0;
    outbox.length = 0;
    collector.clear();
  }

  const identity = identityProvider({ url: () => service.url, password });
  const control = test ? { reset, requests, outbox, collector } : undefined;
  const settings: Record<string, string> = {
    ELF_SECRET: elfSecret,
    IDENTITY_URL: '/identity',
    VESK_ID: COMPANION,
    // The app sends analytics only if there is a token. Tests read the events in the page or under "/__test/events".
    ...(test && { MIXPANEL_TOKEN: 'test', COLLECTOR_URL: '/collector', BUILDERS: 'yes' }),
    ...options.settings,
  };
  const server = createServer((request, response) => {
    void answer({ service, identity, site, control, settings }, request, response);
  });
  // Keep idle connections open for a minute, because users often read that long between two requests.
  server.keepAliveTimeout = 60_000;
  openSockets(server, hub, lan);
  chat.attach(server);
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    // Let many new connections wait. If the queue is full, clients have to retry, which takes them at least a second.
    const backlog = 4096;
    server.listen({ port: options.port ?? 0, host: options.host ?? '127.0.0.1', backlog }, resolve);
  });
  const { port } = server.address() as AddressInfo;
  service.url = `http://${options.host && options.host !== '0.0.0.0' ? options.host : '127.0.0.1'}:${port}`;

  return {
    url: service.url,
    port,
    account: { email: 'ann@korvanta.example', password },
    get world() {
      return service.world;
    },
    /** The settings that the app in the browser receives. */
    settings,
    requests,
    outbox,
    collector,
    reset,
    fail: service.faults.plan.bind(service.faults),
    heal: () => service.faults.clear(),
    async stop() {
      clearInterval(closeTimer);
      const closed = new Promise((resolve) => server.close(resolve));
      hub.close();
      lan.close();
      voices?.close();
      chat.close();
      server.closeAllConnections();
      await closed;
      await service.storage.close();
    },
  };
}

export type RunningService = Awaited<ReturnType<typeof startService>>;
