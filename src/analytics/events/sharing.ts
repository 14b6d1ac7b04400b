import { setPeopleProperties } from '@/core/analytics';
import { event, inSequence, members } from '../event';
import type { TrackedItem } from '../groups/itemProps';
import type { TrackedList } from '../groups/listProps';
import type { TrackedAsk } from '../groups/postProps';
import { extraProps, origin, user, type From } from '../parts';
import { arcadeEvents } from './arcade';
import { askEvents } from './asks';
import { itemEvents } from './items';
import { listEvents } from './lists';
import { marketingEvents } from './marketing';

/** What the user shares: an ask, list, item, group or game. */
interface Share extends From {
  ask?: TrackedAsk | null;
  list?: (TrackedList & { type?: string }) | null;
  item?: TrackedItem | null;
  club?: unknown;
  game?: string | null;
  gameData?: object | null;
  /** May contain the shared group as `club`, which isn't sent. */
  extraProps?: ({ club?: unknown } & Record<string, unknown>) | null;
}

const TYPES = { item: 'Item', list: 'List', ask: 'Ask', game: 'Game' } as const;

const type = (share: Share) => {
  const field = (Object.keys(TYPES) as (keyof typeof TYPES)[]).find((name) => share[name]);
  return { Type: field ? TYPES[field] : '' };
};

const pressed = (name: string, marksSparks = false) => {
  const report = event(name, user, origin, extraProps);
  return ({ ask, list, item, game, gameData, origin, extraProps }: Share) => {
    const { club, ...extra } = extraProps ?? {};
    if ((club as { isPrivate?: boolean } | undefined)?.isPrivate) setPeopleProperties({ 'Private Group Invite': true });
    report({ origin, extraProps: extra });
    const about = { origin, extraProps: extra };
    if (ask) askEvents.sharedAsk({ ask, ...about });
    else if (list) listEvents.sharedList({ list, ...about, fromSpark: marksSparks && list.type === 'spark' });
    else if (item) itemEvents.sharedItem({ item, ...about });
    else if (game) arcadeEvents.sharedGame({ game, gameData, origin });
  };
};

export const sharingEvents = members({
  touchedShare: event('Touched on Share', user, origin, extraProps, type),
  // The names are misspelled, but reports depend on them.
  rsTouchedShare: event('Toucheded Rich Share', user, origin, extraProps),
  rsTouchedMaybeLater: event('Toucheded Maybe Later', user, origin, extraProps),
  rsTouchedPrimaryCTA: pressed('Rich Share Primary CTA', true),
  rsTouchedSecondaryCTA: pressed('Rich Share Secondary CTA'),
  touchedPersistedInvite: event('Persisted Invite Link', user, origin),
  touchedShareInvite: inSequence(
    event('Touched Share Invite Link', user, origin),
    marketingEvents._lpTrackTouchedShareInvite,
  ),
});
