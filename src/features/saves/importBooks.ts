import { onboardingEvents } from '@/analytics/events/onboarding';
import { withQuery } from '@/api/route';
import { UserService } from '@/api/UserService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { globalRootStore } from '@/features/stores/RootStore';
import { links } from '@/platform/links';
import { itemGroups } from '@/records/items/groups';
import { itemRecords } from '@/records/items/records';
import { session } from '@/session/session';
import { stageFlags } from '@/session/stages/stageFlags';

const countImported = () => itemGroups.getItemsForCategory('Books').filter(({ migratedFrom }) => migratedFrom).length;

/** Call it in an `observer`. */
export const hasImportedBooks = () => itemGroups.getItemsForCategory('Books').some(({ migratedFrom }) => migratedFrom);

/** Stops offering the import in My Stuff and on the user's profile. */
export function endImportOffers() {
  stageFlags.setMyStuffImportMessageComplete();
  stageFlags.setProfileImportMessageComplete();
}

let stopWatching = () => {};

/**
 * Refetches the user's items whenever the user returns to the app, until imported books appear. The import itself runs
 * on a web page.
 */
function refreshOnReturn() {
  stopWatching();
  const { itemStore, listStore } = globalRootStore;
  const isSameSession = session.createCheck();
  let before = countImported();
  itemRecords.whenAllLoaded(() => (before = countImported()));
  const subscription = EventEmitterManager.addListener(null, Constants.APP_EVENTS.RESUME, async () => {
    if (isSameSession()) await itemStore.resetAndFetchUserItems();
    if (!isSameSession()) return stopWatching();
    if (countImported() === before) return;
    stopWatching();
    itemStore.markImportedMasterLists();
    void listStore.markImportedLists();
    endImportOffers();
  });
  stopWatching = () => subscription.remove();
}

/** Opens the web page that imports the user's Goodreads library. A login code in the URL signs the user in there. */
export function openGoodReadsImport(origin: string) {
  refreshOnReturn();
  onboardingEvents.startedImportGoodreadsFlow({ origin });
  const address = new Promise<string>((resolve) => {
    UserService.getUserById(session.userId, 'email,marketingLoginCode', null, (_error, user) => {
      const code = user?.marketingLoginCode;
      const who = code ? { code, email: user.email ?? '' } : {};
      resolve(withQuery(Constants.GOODREADS_IMPORT_URL, { ...who, fromApp: 'true' }));
    });
  });
  void links.openLater(address);
}
