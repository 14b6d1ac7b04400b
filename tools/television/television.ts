import { randomBytes } from 'node:crypto';
import { createServer, type Server, type Socket } from 'node:net';
import { Account } from './Account';
import { announce } from './announce';
import { type Message, messageReader, type Offer, type Title } from './messages';
import { pageFile, Screen } from './Screen';

export interface Options {
  /** URL of the app and its service. */
  app: string;
  name?: string;
  /** Service type of the television's announcement. */
  channel?: string;
  /** File that stores the session while the television is off. Without it, the user has to sign in after each start. */
  file?: string;
  /** Port of the television's screen. Defaults to a free one. */
  port?: number;
}

const FIRST_PORT = 3910;
const MAX_PORTS = 200;
/**
 * After reconnecting, a phone resends its last message. The television ignores a message that it has already received
 * within this time.
 */
const RESEND_WINDOW_MS = 20_000;

const isSame = (one: Title, other: Title) =>
  one._id === other._id || (one.thirdPartyId === other.thirdPartyId && one.categories?.[0] === other.categories?.[0]);

/** Listens for phones on the first free port. */
async function listen(hear: (socket: Socket) => void, from = FIRST_PORT) {
  for (let port = from; port < from + MAX_PORTS; port++) {
    const server = createServer(hear);
    const isFree = new Promise<boolean>((answer) => {
      server.once('error', () => answer(false)).listen(port, '0.0.0.0', () => answer(true));
    });
    if (await isFree) return { server, port };
  }
  throw new Error('There is no free port for the television.');
}

/** Simulates a television running Korvanta. Its screen displays what the phone sends and what the account contains. */
export async function startTelevision({ app, name = 'Living room', channel = 'korvantatv', file, port }: Options) {
  const screen = new Screen(pageFile('television.html'), {
    name,
    code: '',
    link: '',
    user: '',
    phones: [] as string[],
    saves: [] as Title[],
    lists: [] as string[],
    playing: null as Offer | null,
    /** Description of the latest message. */
    news: '',
    messages: 0,
  });
  const { state } = screen;
  const account = new Account(app, name, file);
  const self = { id: randomBytes(6).toString('hex'), device: name };
  const phones = new Map<Socket, string>();
  const last = new Map<string, { text: string; at: number }>();
  let server: Server | undefined;
  let nextPort = FIRST_PORT;
  let withdraw: () => Promise<unknown> = async () => null;
  let isOn = true;

  const showPhones = () => screen.show({ phones: [...phones.values()] });
  const refresh = async () => {
    const [saves, lists] = await Promise.all([account.saves(), account.lists()]);
    screen.show({ saves: saves ?? state.saves, lists: lists ?? state.lists });
  };

  function take({ type, fromUser, item, listId, availability }: NonNullable<Message['payload']>) {
    if (!account.user || fromUser !== account.user._id) return; // another user's phone
    const messages = state.messages + 1;
    const others = item ? state.saves.filter((one) => !isSame(one, item)) : state.saves;
    if (type === 'multipeer.type.bookmark' && item)
      screen.show({ saves: [item, ...others], news: `Saved: ${item.title}`, messages });
    else if (type === 'multipeer.type.unbookmark')
      screen.show({ saves: others, news: item ? `No longer saved: ${item.title}` : '', messages });
    else if (type === 'multipeer.type.share_list') {
      screen.show({ news: listId ? 'A list was added' : 'A list was removed', messages });
      void refresh();
    } else if (type === 'multipeer.type.watch_url' && availability)
      screen.show({ playing: availability, news: '', messages });
  }

  function greet(socket: Socket) {
    let phone = '';
    let isFirst = true;
    const read = messageReader(({ payload, peer }) => {
      if (!payload || typeof payload !== 'object') return;
      if (payload.type === 'multipeer.type.invite') {
        if (typeof peer?.id !== 'string') return;
        phone = peer.id;
        phones.set(socket, String(peer.device ?? 'Phone').slice(0, 40));
        socket.write(JSON.stringify({ payload: {}, peer: self }));
        if (account.user) void refresh(); // the television may have missed a message
        return showPhones();
      }
      if (!phone) return;
      const text = JSON.stringify(payload);
      const before = last.get(phone);
      const isRepeated = isFirst && before?.text === text && Date.now() - before.at < RESEND_WINDOW_MS;
      isFirst = false;
      last.set(phone, { text, at: Date.now() });
      if (!isRepeated) take(payload);
    });
    socket.on('data', (data) => read(data) || socket.destroy());
    socket.on('error', () => socket.destroy());
    socket.on('close', () => phones.delete(socket) && showPhones());
  }

  /** Announces the television. Each announcement has a new port, so that phones can tell which one is the latest. */
  async function appear(role: 'A' | 'P', code: string, id: string) {
    const before = server;
    const opened = await listen(greet, nextPort);
    server = opened.server;
    nextPort = opened.port + 1;
    before?.close();
    await withdraw();
    withdraw = announce(channel, `Q${role}A${code}-${id}`, opened.port);
  }

  async function run() {
    await account.signIn((code) => {
      const link = `${app}/tvConnect/${code}`;
      screen.show({ code, link });
      void appear('A', code, self.id);
    });
    if (!account.user || !isOn) return;
    screen.show({ user: account.user.firstName ?? 'you', code: '', link: '' });
    await Promise.all([appear('P', account.code, account.user._id), refresh()]);
  }

  const address = await screen.start(port);
  void run();
  return {
    url: address,
    state,
    /** Returns the port on which the television listens for phones. */
    port: () => nextPort - 1,
    /** Switches the television off and withdraws its announcement. */
    async stop() {
      isOn = false;
      account.stop();
      for (const socket of phones.keys()) socket.destroy();
      server?.close();
      await withdraw();
      screen.stop();
    },
    /** Drops all connections and announces the television again on another port. */
    async restart() {
      for (const socket of phones.keys()) socket.destroy();
      await (account.user ? appear('P', account.code, account.user._id) : appear('A', account.code, self.id));
    },
  };
}
