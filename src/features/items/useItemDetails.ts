import { useEffect, useState } from 'react';
import { setPageOrigin } from '@/analytics/groups/originProps';
import type { CastMember } from '@/api/items/itemLookups';
import { ItemService } from '@/api/ItemService';
import { UserService } from '@/api/UserService';
import type { FeaturedRating, FullItem } from '@/core/FullItem';
import { identity } from '@/core/items/identity';
import { isRejection } from '@/core/messageOf';
import { useNewestOnly } from '@/core/newestOnly';
import { recordOf } from '@/core/refs';
import { TextHelper } from '@/core/TextHelper';
import type { Failure, User } from '@/core/types';
import { useIsLate } from '@/core/useIsLate';
import { useStable } from '@/core/useStable';
import type { RouteParams } from '@/nav/params';
import { useRetryOnReturn } from '@/nav/useReturn';
import { itemRecords } from '@/records/items/records';
import { recent } from '@/records/recent';

type Params = Pick<RouteParams['ItemDetail'], 'item' | 'type' | 'thirdPartyId' | 'origin'>;

interface Found {
  /**
   * The catalog's record without the fields that `cleaned` removes. If the item has no id, this is the record that the
   * previous screen passed.
   */
  full?: FullItem;
  error?: Failure;
  cast?: CastMember[];
  recommendedBy?: User[];
  ratings?: FeaturedRating[];
  ratingsError?: Failure | null;
}

const hasSomething = (value: unknown) => !(Array.isArray(value) && value.length === 0);

/**
 * Returns the fields of the catalog's record that may replace those of the previous screen's record (`held`). Leaves
 * out empty lists, and genres if `held` has some.
 */
function cleaned(full: FullItem, held?: FullItem): FullItem {
  // For books, `subcategories` contains the authors and `tags` the genres.
  const genres = (held?.categories ?? full.categories)?.[0] === 'Books' ? 'tags' : 'subcategories';
  const isKept = ([name, value]: [string, unknown]) =>
    hasSomething(value) && !(name === genres && held?.[genres]?.length);
  return Object.fromEntries(Object.entries(full).filter(isKept));
}

/**
 * Loads the data for a title's page. The page immediately displays the record that the previous screen passed. A link
 * provides only an id and a category, so the page has to wait for the catalog.
 */
export function useItemDetails(params: Params = {}, isEmbedded = false) {
  const { type, origin: previousOrigin = 'Notification' } = params;
  // A link may pass a string instead of a record.
  const held: FullItem | undefined = recordOf(params.item);
  const id = held?.thirdPartyId ?? params.thirdPartyId;
  const stored = held?.categories?.[0] ?? type;
  const word = TextHelper.autoCapitalize(stored ?? '');

  const [found, setFound] = useState<Found>({});
  const newest = useNewestOnly();
  const newestAround = useNewestOnly();
  const add = (part: Found) => setFound((before) => ({ ...before, ...part }));

  const askAround = (full?: FullItem) => {
    const category = full?.categories?.[0] ?? word;
    // These requests share one callback, so that a reload ignores all of their responses.
    const take = newestAround(add);
    if (identity.isScreenplay(category)) {
      void ItemService.getCast(category, id!).then((cast) => cast?.length && take({ cast }));
    }
    UserService.getRecommendedUsers([id!], category, (_error, network) => {
      const recommendedBy = (network as Record<string, User[] | undefined> | undefined)?.[String(id)];
      if (recommendedBy) take({ recommendedBy });
    });
    ItemService.getItemNetworkRatings(id!, category, (ratingsError, result) =>
      take({ ratings: result?.featuredRatings ?? [], ratingsError }),
    );
  };

  const request = () => {
    // Request the ratings at once if the category is spelled as usual. If they arrived after the rest, they would move
    // the sections below while the user reaches for them.
    const isUsual = stored === word;
    const ask = (category: string, otherwise?: () => void) =>
      ItemService.getFullItem(
        id!,
        category,
        newest((error, full) => {
          if (!full && otherwise) return otherwise();
          add(
            full
              ? { full: cleaned(full, held), error: undefined }
              : { error: error ?? 'This title could not be found.' },
          );
          if (!isUsual && (full || held)) askAround(full ?? undefined);
        }),
      );
    // If the server doesn't recognize this spelling of the category, try the original one.
    ask(word, stored && !isUsual ? () => ask(stored) : undefined);
    if (isUsual) askAround();
  };
  const load = useStable(() => {
    const isKnown = !!id && !!word;
    if (!isKnown) return setFound(held ? { full: held } : { error: 'This title could not be found.' });
    setFound({});
    request();
  });
  useEffect(load, [load, id]);

  // Without a response, show what the page showed last time or, for a link, the user's own record.
  const last = recent.of<Found>(`title ${word} ${id}`);
  const isLate = useIsLate(String(id));
  const isMissing = found.error ? !isRejection(found.error) : isLate && !found.full;
  const own: FullItem | null =
    isMissing && !held && id ? itemRecords.getItem({ thirdPartyId: id, categories: [word] }) : null;
  const shown: Found = { ...found, ...(isMissing && last.get()), error: found.error };
  const { full = own?.title ? own : undefined, error, cast, recommendedBy = [], ratings, ratingsError } = shown;
  const store = useStable(() => void (found.full && id && last.set({ ...found, error: undefined })));
  useEffect(store, [store, found]);
  const isThere = !!full || !!held?.title;
  // Retries without clearing the displayed data. If nothing is displayed yet, the page shows the error and handles
  // retries.
  useRetryOnReturn(isThere && (error || ratingsError) ? request : undefined);
  // The link's category applies until a record provides one.
  const item: FullItem = { ...(word && { categories: [word] }), ...held, ...full };
  return {
    item,
    /** The catalog's record or, until it has loaded, the previous screen's record. */
    data: full ?? held,
    isThere,
    hasLoaded: !!full || !!error,
    error,
    retry: load,
    /** Category name, such as "Movies" or "Books". */
    category: TextHelper.autoCapitalize(item.categories?.[0] ?? type ?? 'Unknown'),
    cast,
    /** People in the user's network who recommend the title. */
    recommendedBy,
    /** Ratings by people whom the user follows. Undefined until they have loaded. */
    ratings,
    previousOrigin,
    origin: setPageOrigin(previousOrigin, isEmbedded ? 'Item Tray' : 'Item Detail'),
  };
}
