import { useEffect, useState } from 'react';
import { setPageOrigin } from '@/analytics/groups/originProps';
import type { CastMember } from '@/api/items/itemLookups';
import { ItemService } from '@/api/ItemService';
import { UserService } from '@/api/UserService';
import type { FeaturedRating, FullItem } from '@/core/FullItem';
import { identity } from '@/core/items/identity';
import { useNewestOnly } from '@/core/newestOnly';
import { recordOf } from '@/core/refs';
import { TextHelper } from '@/core/TextHelper';
import type { Failure, User } from '@/core/types';
import { useStable } from '@/core/useStable';
import type { RouteParams } from '@/nav/params';

type Params = Pick<RouteParams['ItemDetail'], 'item' | 'type' | 'thirdPartyId' | 'origin'>;

interface Found {
  /** The catalog's record, as far as it has something to say. */
  full?: FullItem;
  error?: Failure;
  cast?: CastMember[];
  recommendedBy?: User[];
  ratings?: FeaturedRating[];
}

const hasSomething = (value: unknown) => !(Array.isArray(value) && value.length === 0);

/** What the catalog says, without what must not take the place of what the opener knew. */
function cleaned(full: FullItem, held?: FullItem): FullItem {
  // Books call their authors subcategories, and their genres tags.
  const genres = (held?.categories ?? full.categories)?.[0] === 'Books' ? 'tags' : 'subcategories';
  const isKept = ([name, value]: [string, unknown]) =>
    hasSomething(value) && !(name === genres && held?.[genres]?.length);
  return Object.fromEntries(Object.entries(full).filter(isKept));
}

/**
 * All that a title's page shows of it. What the opener knows is there at once; a link brings only the title's id and
 * its category, so that nothing can be shown before the catalog has answered.
 */
export function useItemDetails(params: Params = {}, isEmbedded = false) {
  const { type, origin: previousOrigin = 'Notification' } = params;
  // A link brings a text where a record belongs.
  const held: FullItem | undefined = recordOf(params.item);
  const id = held?.thirdPartyId ?? params.thirdPartyId;
  const stored = held?.categories?.[0] ?? type;
  const word = TextHelper.autoCapitalize(stored ?? '');

  const [found, setFound] = useState<Found>({});
  const newest = useNewestOnly();
  const add = (part: Found) => setFound((before) => ({ ...before, ...part }));

  const askAround = (full?: FullItem) => {
    const category = full?.categories?.[0] ?? word;
    // The one turn of them all: a page that loads anew drops them together.
    const take = newest(add);
    if (identity.isScreenplay(category)) {
      void ItemService.getCast(category, id!).then((cast) => cast?.length && take({ cast }));
    }
    UserService.getRecommendedUsers([id!], category, (_error, network) => {
      const recommendedBy = (network as Record<string, User[] | undefined> | undefined)?.[String(id)];
      if (recommendedBy) take({ recommendedBy });
    });
    ItemService.getItemNetworkRatings(id!, category, (_error, result) =>
      take({ ratings: result?.featuredRatings ?? [] }),
    );
  };

  const load = useStable(() => {
    const isKnown = !!id && !!word;
    if (!isKnown) return setFound(held ? { full: held } : { error: 'This title is not known.' });
    setFound({});
    const ask = (category: string, otherwise?: () => void) =>
      ItemService.getFullItem(
        id,
        category,
        newest((error, full) => {
          if (!full && otherwise) return otherwise();
          setFound(full ? { full: cleaned(full, held) } : { error: error ?? 'This title is not known.' });
          if (full || held) askAround(full ?? undefined);
        }),
      );
    // Some categories are known to the service by another spelling.
    ask(word, stored && stored !== word ? () => ask(stored) : undefined);
  });
  useEffect(load, [load, id]);

  const { full, error, cast, recommendedBy = [], ratings } = found;
  // What a link says of the category stands while nobody says more.
  const item: FullItem = { ...(word && { categories: [word] }), ...held, ...full };
  return {
    item,
    /** The catalog's record; what the opener knew until that is there. */
    data: full ?? held,
    /** There is something to show. */
    isThere: !!full || !!held?.title,
    hasLoaded: !!full || !!error,
    error,
    retry: load,
    /** "Movies", "Books" and so on. */
    category: TextHelper.autoCapitalize(item.categories?.[0] ?? type ?? 'Unknown'),
    cast,
    /** Whom of their network the user may ask about it. */
    recommendedBy,
    /** Of people whom the user follows; nothing until they have been asked for. */
    ratings,
    previousOrigin,
    origin: setPageOrigin(previousOrigin, isEmbedded ? 'Item Tray' : 'Item Detail'),
  };
}
