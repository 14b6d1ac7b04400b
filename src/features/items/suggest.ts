import { AskService } from '@/api/AskService';
import { ItemService } from '@/api/ItemService';
import type { Ask, Done, Item, Suggestion } from '@/core/types';
import { session } from '@/session/session';

/** The server writes the user's own record of a suggested item a moment after the suggestion. */
const OWN_RECORD_MS = 3000;

/** Offers an item in answer to an ask; for one that is there already it is a vote. */
export function suggest(ask: Ask, item: Item, done: Done<Suggestion>) {
  const sameSession = session.watch();
  AskService.createSuggestion(ask._id, { ...item }, (error, suggestion) => {
    done(error, suggestion);
    const { categories, thirdPartyId } = suggestion?.itemInfo ?? {};
    const category = categories?.[0];
    if (!category || !thirdPartyId) return;
    setTimeout(() => {
      if (!sameSession()) return;
      ItemService.getUsersRecommendedItem(category, thirdPartyId, (failure, own) => {
        if (!failure && own && sameSession()) ItemService.addItem(own);
      });
    }, OWN_RECORD_MS);
  });
}
