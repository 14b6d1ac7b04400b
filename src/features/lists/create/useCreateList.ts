import { useEffect, useState } from 'react';
import { commentEvents } from '@/analytics/events/comments';
import { listEvents } from '@/analytics/events/lists';
import { ItemService } from '@/api/ItemService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { identity } from '@/core/items/identity';
import type { Item, List } from '@/core/types';
import { useStable } from '@/core/useStable';
import { useStores } from '@/features/stores/StoreContext';
import { closeSelf } from '@/nav/closeSelf';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { useBack } from '@/nav/useBack';
import { dialogs } from '@/platform/dialogs';
import { updates } from '@/platform/updates';
import { drafts } from '@/session/drafts';
import { session } from '@/session/session';
import { useListForm } from '../form/useListForm';
import { showCreateError } from '../showCreateError';

export type CreateProps = ScreenProps<'CreateListDetail' | 'CreateListModal'>;

const ORIGIN = 'Create List';
/** How long to wait for the server to index a new list before profiles reload their lists. */
const INDEXING_MS = 2000;

/** Lists of movies or shows belong to both categories. */
const categoriesOf = (category: string) => (isScreenplayCategory(category) ? ['Shows', 'Movies'] : [category]);

/**
 * Returns the key of the form's draft. Each combination of category, group, and proposed list or initial items has its
 * own draft.
 */
const draftKeyOf = ({ category, spark, club, items = [] }: NonNullable<CreateProps['route']['params']>) =>
  ['new list', category, club?._id, spark?.tag ?? items.map(identity.getItemKey)].join(' ');

/** Returns the form's initial values: the draft if the app was terminated during editing, otherwise the parameters. */
function startOf(key: string, given: Partial<List>): Partial<List> {
  const draft = drafts.get(key);
  return draft ? { ...given, title: draft.text, ...draft.list } : given;
}

const isSame = (one: Item) => (other: Item) => identity.isSameItem(one, other);

export function useCreateList({ navigation, route }: CreateProps) {
  const { category = 'Misc', origin = 'UNKNOWN', spark, forClub, callback, ...given } = route.params ?? {};
  const { listStore } = useStores();
  const [draftKey] = useState(() => draftKeyOf({ ...route.params }));
  const [start] = useState(() => startOf(draftKey, given));
  const form = useListForm(start);
  const [items, setItems] = useState<Item[]>(() => [...(start.items ?? [])]);
  const [found, setFound] = useState<Item[]>([]);
  const [isLive, setLive] = useState(false);
  const [isSending, setSending] = useState(false);
  const canCreate = form.hasTitle && items.length > 0;
  const isStarted = form.hasTitle || items.length > 0;

  const tag = spark?.tag;
  const suggest = useStable((more: Item[]) => setFound(more.filter((item) => !items.some(isSame(item)))));
  useEffect(() => {
    if (!tag) return undefined;
    let isOpen = true;
    ItemService.getSuggestionsByTag(category, tag, (error, more) => {
      if (isOpen && !error && Array.isArray(more)) suggest(more);
    });
    return () => void (isOpen = false);
  }, [category, tag, suggest]);

  const { title, description, isPrivate } = form;
  const saveDraft = useStable(() => {
    if (!isStarted && !description) return drafts.discard(draftKey);
    const { mentions } = form.fields();
    drafts.save(draftKey, { text: title, list: { description, mentions, isPrivate, items } });
  });
  useEffect(saveDraft, [saveDraft, title, description, isPrivate, items]);

  const close = () => {
    drafts.discard(draftKey);
    closeSelf({ navigation, route });
  };
  const reportCancelled = () => track('List Creation Cancelled', spark ? { 'List Type': 'Auto-list' } : {});
  /** Closes the form. If the user has started a list, asks for confirmation first. */
  const leave = () => {
    if (!isStarted) return close();
    const discard = () => {
      close();
      reportCancelled();
    };
    dialogs.alert(
      'Discard your list?',
      'If you go back now, you will lose any changes you’ve made',
      [{ text: 'Discard', style: 'cancel', onPress: discard }, { text: 'Keep Editing' }],
      { cancelable: false },
    );
  };
  // Back does nothing while the list is being sent, because the request can't be canceled.
  useBack(() => void (!isSending && leave()));
  useEffect(() => (isStarted ? updates.holdPage() : undefined), [isStarted]);

  const open = (list: List) => {
    const isInFront = navigation.isFocused();
    close();
    listEvents.createdNewList({ list, origin, spark });
    commentEvents.parseTextAndTrackTagCreation(list.hashtags, origin);
    setTimeout(() => EventEmitterManager.emit(null, Constants.EVENTS.UPDATE_LIST_COMPLETE), INDEXING_MS);
    if (callback) callback({ ...list, owner: session.user });
    // Don't interrupt users who have opened another page in the meantime.
    else if (isInFront) push('ListDetail', { list: { ...list }, origin, showShareModal: true, itemsPopulated: false });
  };

  return {
    category,
    form,
    items,
    found,
    isLive,
    setLive,
    isSending,
    isStarted,
    canCreate,
    leave,

    back: useStable(() => {
      if (isSending) return;
      reportCancelled();
      leave();
    }),

    create: useStable(async () => {
      if (isSending || !canCreate) return;
      const list = { ...form.fields(), owner: session.userId, categories: categoriesOf(category) };
      const fields = { ...list, autoRecommendItems: false, live: isLive };
      if (forClub) {
        EventEmitterManager.emit(null, Constants.EVENTS.SUBMIT_CLUB_LIST, {
          listData: fields,
          listItems: listStore.getListItems({ items }),
        });
        return close();
      }
      setSending(true);
      const created = await listStore.createListWithItems(fields, items, showCreateError);
      setSending(false);
      if (created) open(created);
    }),

    // The items can't be changed while the list is being sent.
    choose: () =>
      isSending ||
      push('ItemSelection', {
        category,
        selectedItems: items,
        origin,
        // Update the draft with each item: the app may be terminated before the user finishes a long selection.
        onSelectItem: (item) => setItems((before) => [...before, item]),
        onDeselectItem: (item) => setItems((before) => before.filter((other) => !isSame(item)(other))),
        onItemSelectionFinished(chosen) {
          setItems(chosen);
          setFound((before) => before.filter((item) => !chosen.some(isSame(item))));
        },
      }),

    remove(item: Item) {
      if (isSending) return;
      listEvents.removedFromCreateList({ spark, item, origin: ORIGIN });
      setItems((before) => before.filter((other) => !isSame(item)(other)));
    },

    add(item: Item) {
      if (isSending) return;
      if (spark) listEvents.addedSuggestedItemToAutolist({ item, spark, origin: ORIGIN });
      setItems((before) => [...before, item]);
    },

    has: (item: Item) => items.some(isSame(item)),
  };
}

export type ListInMaking = ReturnType<typeof useCreateList>;
