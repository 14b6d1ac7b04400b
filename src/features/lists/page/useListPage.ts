import { useEffect, useRef, useState } from 'react';
import { listEvents } from '@/analytics/events/lists';
import { setPageOrigin } from '@/analytics/groups/originProps';
import { ListService } from '@/api/ListService';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { identity } from '@/core/items/identity';
import { isRejection } from '@/core/messageOf';
import type { Feed } from '@/core/PagedFeed';
import type { Item, List } from '@/core/types';
import { usePagedFeed } from '@/core/usePagedFeed';
import { useStable } from '@/core/useStable';
import { RatingHelper } from '@/features/items/RatingHelper';
import { listSharing } from '@/features/sharing/listSharing';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import { overlays } from '@/nav/overlays';
import type { ScreenProps } from '@/nav/params';
import { promptQueue } from '@/nav/promptQueue';
import { useCloseWhen } from '@/nav/useCloseWhen';
import { useResume } from '@/nav/useReturn';
import { dialogs } from '@/platform/dialogs';
import { isGone } from '@/records/isGone';
import { withOwnRating } from '@/records/items/withOwnRating';
import { lists } from '@/records/tables';
import { AdvertisementManager } from '@/ui/adverts/AdvertisementManager';
import { advertsOf } from '@/ui/adverts/ListWithAdverts';
import { shownList } from '../components/shownList';
import { byVotes, totalVotes } from './useLiveRatings';

export type ListPageProps = ScreenProps<'ListDetail' | 'ListComments' | 'ListDetailTray'>;
type Params = ListPageProps['route']['params'];

const { EVENTS, LIST_EVENTS } = Constants;
const CHANGE_EVENTS = [
  LIST_EVENTS.ITEM_ADDED_TO_LIST,
  LIST_EVENTS.ITEM_REMOVED_FROM_LIST,
  EVENTS.EDIT_LIST_COMPLETE,
] as const;
export const ITEMS_PER_ADVERT = 5;
const PROMPT_DELAY_MS = 1000;

const keyOfList = ({ _id }: List) => _id;

/** Returns whatever is already known about the route's list, and loads the whole list. */
export function useWholeList({ list, listId }: NonNullable<Params> = {}) {
  // A link may pass a string instead of a record.
  const given = list && typeof list === 'object' ? (list as List) : undefined;
  const id = given?._id ?? given?.id ?? listId;
  const { listStore } = useStores();
  const [refusedId, setRefusedId] = useState<string>();
  const feed = usePagedFeed<List>(
    {
      keyOf: keyOfList,
      load(_cursor, done) {
        if (!id) return done('The link is incomplete.');
        ListService.getListById(id, null, null, (error, found) => {
          const refused = isRejection(error) ? id : undefined;
          setRefusedId(refused);
          // My Stuff may still contain the list.
          if (refused && lists.get(refused)) listStore.refetchLoadedLists();
          done(error, found && { rows: [found] });
        });
      },
    },
    id,
  );

  // Reload the list after each of the `CHANGE_EVENTS`, but only once if there are several during a load. Send the
  // request in an effect, not in the event listener: some of the events are emitted just before the record changes, and
  // the response to a request sent before the change would be ignored.
  const [changes, setChanges] = useState(0);
  const loadedChanges = useRef(0);
  const { busy, refresh } = feed;
  useEffect(() => {
    if (busy || loadedChanges.current === changes) return;
    loadedChanges.current = changes;
    refresh();
  }, [busy, changes, refresh]);
  useEffect(() => {
    if (!id) return undefined;
    const onChange = () => setChanges((count) => count + 1);
    const subscriptions = CHANGE_EVENTS.map((event) => EventEmitterManager.addListener(id, event, onChange));
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [id]);

  const isWhole = feed.rows.length > 0;
  // The record is deleted when the user leaves the list's private group or is removed from it. Refetch the list to
  // display the server's explanation.
  const isRemoved = isWhole && !lists.get(id);
  useEffect(() => void (isRemoved && refresh()), [isRemoved, refresh]);
  // The list may have been deleted or made private since it was stored. Without a connection, show it as it was.
  const isRefused = !!id && refusedId === id;
  const stored = isWhole ? lists.get(id) : (lists.of(given) ?? lists.get(id));
  return { known: isRefused ? undefined : stored, isWhole, feed, id };
}

export type WholeList = ReturnType<typeof useWholeList>;

/** Returns the state and actions for displaying a list, on its page or in a tray. */
export function useListPage(copy: List, { isWhole, feed }: WholeList, props: ListPageProps, inTray = false) {
  const { navigation, route } = props;
  const { origin: previousOrigin = 'Unknown', showShareModal, commentId } = route.params ?? {};
  const { listStore } = useStores();
  const shown = shownList(copy);
  const { list, isOwn } = shown;
  const items = list.live ? byVotes(shown.items) : shown.items;
  const origin = setPageOrigin(previousOrigin, inTray ? 'List Tray' : list.live ? 'Live List' : 'List Detail');
  const category = shown.categories[0];

  // The user may delete the list, or block its owner, on a page that was opened from here.
  useCloseWhen(isGone(list), props);
  // Others may have rated, added or removed items in the meantime.
  useResume(navigation, () => void (isWhole && feed.refresh()));

  const share = () => listSharing.shareListRichActionSheet({ list, origin, fromSpark: false });

  const showPrompt = useStable(() => {
    if (showShareModal && !list.isPrivate && !list.live) {
      const title = 'Your List is Live! Time to Share With the World.';
      const description = 'Hey, great list. You know who else will love it? Your friends!';
      const offer = { title, description, cta: 'Share my List', origin, onPress: share };
      return promptQueue.showInTurn(() => push('ShareModal', { share: offer }), { isDue: navigation.isFocused });
    }
    if (!isOwn) return;
    const { likes = [], followers = [] } = list;
    RatingHelper.promptRateIfNeeded({ listLikesCount: likes.length, listFollowersCount: followers.length });
  });
  const reportVisit = useStable(() => {
    listEvents.visitedListDetails({ list, origin, previousOrigin });
    if (!list.live || !items.length || inTray) return;
    promptQueue.showInTurn(() => push('LiveListIntroModal', { list, origin }), { isDue: navigation.isFocused });
  });
  useEffect(() => {
    if (!isWhole) return undefined;
    reportVisit();
    if (commentId) return undefined;
    const timer = setTimeout(() => navigation.isFocused() && showPrompt(), PROMPT_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isWhole, commentId, navigation, reportVisit, showPrompt]);

  const remove = () => {
    closeSelf({ navigation, route });
    void listStore.deleteList(list);
    EventEmitterManager.emit(null, EVENTS.UPDATE_LIST_COMPLETE);
  };
  const confirmDeletion = () =>
    dialogs.alert(
      `Delete ${shown.title}?`,
      'All of your items and comments will be deleted. Would you still like to delete?',
      [
        { text: 'Yes, Delete', style: 'destructive', onPress: remove },
        { text: 'No, Cancel', style: 'cancel' },
      ],
      { cancelable: true },
    );
  const edit = () => push('EditListModal', { list, origin });

  // The feed contains only one row, the list itself. Replace it with the list's items, which stay if reloading fails.
  const rows: Feed<Item> = { ...feed, rows: items, keyOf: identity.getRowKey };
  return {
    shown,
    items: rows,
    adverts: advertsOf(AdvertisementManager.getPixelAdIdFor('LIST_DETAIL', category), ITEMS_PER_ADVERT),
    origin,
    category,
    votes: totalVotes(items.map(withOwnRating)),
    edit,
    share,
    /** Labels the list as new in My Stuff. */
    markNew: () => listStore.markPipTodayList(list),

    showOptions() {
      const actions: Record<string, () => void> = {
        ...(isOwn && { Edit: edit }),
        Share: share,
        // The page of a live list has no save button, so users unsave the list from this menu.
        ...(list.live &&
          !isOwn &&
          listStore.isSaved(list) && {
            'Remove from My Stuff': () => void listStore.toggleSave(list, false, origin),
          }),
        ...(isOwn && { Delete: confirmDeletion }),
      };
      const options = [...Object.keys(actions), 'Cancel'];
      const destructiveButtonIndex = isOwn ? options.indexOf('Delete') : undefined;
      overlays.showActionSheet({ options, cancelButtonIndex: options.length - 1, destructiveButtonIndex }, (index) =>
        actions[options[index] ?? '']?.(),
      );
    },

    /** Opens the search for items to add. Undefined unless the user owns the list. */
    add: isOwn
      ? () =>
          push('ItemSelection', {
            category: category === 'Shows' || category === 'Movies' ? 'Screenplay' : category,
            origin,
            selectedItems: items,
            onSelectItem(item, undo) {
              listEvents.addedToList({ list, item, origin });
              listStore.addItemToList(item, list, (error) => error && undo());
            },
            onDeselectItem: (item, undo) => listStore.removeItemFromList(item, list, (error) => error && undo()),
          })
      : undefined,
  };
}

export type ListPage = ReturnType<typeof useListPage>;

/** Returns the first known cover, so that the header doesn't change while the user edits the list. */
export function useCover(shown: ListPage['shown'], given?: string) {
  const found = shown.list.live ? undefined : given || shown.cover;
  const [cover, setCover] = useState(found);
  if (!cover && found) setCover(found);
  return cover;
}
