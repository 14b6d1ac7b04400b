import type { Offer } from '@/api/routes/catalog';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { pressGuard } from '@/core/pressGuard';
import type { Item } from '@/core/types';
import { dialogs } from '@/platform/dialogs';
import { lan, type UdpSocket } from '@/platform/lan';
import { CacheManager } from '@/session/cache/CacheManager';
import { elementsOf } from './roku/elements';
import { findPlayer } from './roku/findPlayer';
import { held } from './roku/held';
import { StreamingServiceHelper } from './StreamingServiceHelper';

interface Channel {
  id: string;
  name: string;
}

const SEARCH_PAUSE_MS = 500;
const KEY_PAUSE_MS = 50;

let address: string | null = null;
let info: Record<string, string> = {};
let channels: Channel[] = [];
let socket: UdpSocket | null = null;
/** Number of the current search. Responses to earlier searches, such as the previous user's, are ignored. */
let round = 0;

/** Status of a command that the player doesn't accept from this app. */
const REFUSED = 403;

/** Unless the user changes the player's settings, it accepts commands only from its maker's own app. */
const explainRefusal = pressGuard(() => {
  if (!address) return;
  dialogs.alert(
    `${RokuService.getDeviceName()} doesn’t accept commands from Korvanta`,
    'On your TV, open Settings > System > Advanced system settings > Control by mobile apps > Network access, and choose “Enabled” or “Permissive”.',
  );
});

/** Sends a request to the player. Rejects on any error. */
async function ask(method: 'GET' | 'POST', path: string) {
  if (!address) throw new Error('There is no player.');
  const url = address + path;
  const { status, text } = await lan.request(method, url);
  if (status < 200 || status > 299)
    throw Object.assign(new Error(`ERROR - Roku response was ${status} for ${url}`), { status });
  return text;
}

const answerOf = (path: string) => ask('GET', path).then(elementsOf, () => null);

async function readPlayer(asked: number) {
  const from = address;
  // If another player has answered in the meantime, its name must not be replaced with this one's.
  const isCurrent = () => asked === round && from === address;
  const about = await answerOf('query/device-info');
  if (!isCurrent()) return;
  // If several elements have the same name, use the first one.
  if (about) info = Object.fromEntries(about.reverse().map(({ name, text }) => [name, text]));
  await RokuService.getInstalledApps((found) => {
    if (found && isCurrent()) channels = found;
  });
}

/** Returns the id of a streaming service's channel on the player, where the service may have a different name. */
function channelFor({ provider_name: service }: Offer) {
  const provider = StreamingServiceHelper.getServices().find(({ id }) => id === service);
  return provider && channels.find(({ name }) => name === provider.rokuName)?.id;
}

/** Returns a title's id on Netflix or Amazon, taken from its URL. */
function contentId({ provider_name: service, formats }: Offer) {
  const url = formats?.at(-1)?.links?.find(({ type }) => type === 'web')?.url ?? '';
  if (service === 'Netflix') return url.split('/').at(-1);
  return service === 'Amazon' ? url.split('?')[0]?.split('/').at(-1) : undefined;
}

function search(offer: Offer, { title, categories }: Pick<Item, 'title' | 'categories'>, onFailure?: () => void) {
  const channel = channelFor(offer);
  const parameters = [
    'launch=true',
    'match-any=true',
    title && `title=${encodeURIComponent(title)}`,
    `type=${categories?.includes('Movies') ? 'movie' : 'tv-show'}`,
    channel && `provider-id=${channel}`,
  ];
  ask('POST', `search/browse?${parameters.filter(Boolean).join('&')}`).then(
    () => EventEmitterManager.emit(null, Constants.ROKU.ACTIVATE_REMOTE),
    (error: { status?: number }) => {
      if (error.status === REFUSED) return explainRefusal();
      if (address) RokuService.setup(); // the player may have a new address
      onFailure?.();
    },
  );
}

async function launch(offer: Offer | null | undefined, category: string, done?: (launched: boolean) => void) {
  const channel = offer && channelFor(offer);
  if (!channel) return done?.(false);
  const id = contentId(offer);
  const content = id ? `?contentID=${id}&mediaType=${category === 'Movies' ? 'movie' : 'series'}` : '';
  const launched = ask('POST', `launch/${channel}${content}`);
  done?.(
    await launched.then(
      () => true,
      () => false,
    ),
  );
}

const press = held(
  KEY_PAUSE_MS,
  (key: string) =>
    void ask('POST', `keypress/${key}`).catch(({ status }: { status?: number }) => {
      if (status === REFUSED) explainRefusal();
    }),
);

export const RokuService = {
  /** Searches for a player. If several respond, the last one is used. */
  setup() {
    const asked = ++round;
    socket?.close();
    void RokuService.findRokuDevice(() => {
      CacheManager.setItem(Constants.HAS_STREAMING_PLAYER, true);
      void readPlayer(asked);
    });
  },

  async findRokuDevice(found: () => void) {
    const asked = round;
    const opened = await findPlayer((location) => {
      if (asked !== round) return;
      address = location;
      found();
    });
    if (asked === round) socket = opened;
    else opened?.close();
  },

  end() {
    round++;
    socket?.close();
    socket = null;
    address = null;
    info = {};
    channels = [];
    EventEmitterManager.emit(null, Constants.ROKU.DEACTIVATE_REMOTE);
  },

  isConnected: () => address !== null,
  getDeviceName: () => info['user-device-name'] || info['friendly-device-name'] || 'Roku',

  async getInstalledApps(done: (channels?: Channel[]) => void) {
    const elements = await answerOf('query/apps');
    const apps = elements?.filter(({ name }) => name === 'app');
    done(apps?.map(({ attributes, text }) => ({ id: attributes.id ?? '', name: text })));
  },

  /** Searches for a title on the player and then opens the remote. */
  launchSearch: held(SEARCH_PAUSE_MS, search),
  launchApp: held(SEARCH_PAUSE_MS, launch),

  pressUp: () => press('Up'),
  pressDown: () => press('Down'),
  pressLeft: () => press('Left'),
  pressRight: () => press('Right'),
  pressOK: () => press('Select'),
  pressBack: () => press('Back'),
  pressHome: () => press('Home'),
  pressBackspace: () => press('Backspace'),
  pressInfo: () => press('Info'),
  pressReverse: () => press('Rev'),
  pressForward: () => press('Fwd'),
  pressPlay: () => press('Play'),
};
