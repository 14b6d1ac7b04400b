import { useEffect, useState } from 'react';
import { askEvents } from '@/analytics/events/asks';
import { discussionEvents } from '@/analytics/events/discussions';
import { listEvents } from '@/analytics/events/lists';
import { DiscussionService } from '@/api/DiscussionService';
import type { NewAsk } from '@/api/routes/asks';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { KVLogger } from '@/core/KVLogger';
import { messageOf } from '@/core/messageOf';
import type { Ask, Club, NewDiscussion, Failure, Item, List } from '@/core/types';
import { useStable } from '@/core/useStable';
import { askDraft } from '@/features/asks/askDraft';
import { useStores } from '@/features/stores/StoreContext';
import { push } from '@/nav/navigationRef';
import type { ScreenProps } from '@/nav/params';
import { screens } from '@/nav/screens';
import { drafts } from '@/session/drafts';
import { discussionDraft, textToSend } from '../discussionDraft';
import type { FeedKind } from './useGroupFeeds';
import { useShareOffer } from './useShareOffer';

/**
 * Route keys of group pages. Composers don't report which group a post is for, so the page that opened the composer
 * (`opener`) handles the post. If no group page opened it, the one that was focused last (`front`) does.
 */
const pages = { opener: '', front: '' };

/**
 * Discards the draft of a post that is being sent, because the user may reopen the composer before the response. Keeps
 * it if it has another text: before a retry, the user may have started the next post. Returns a function that restores
 * the draft, unless the user has written something else by then.
 */
function setAside(key: string, sent = '', isRetry = false) {
  const draft = drafts.get(key);
  if (draft && textToSend(draft.text) !== textToSend(sent)) return () => {};
  drafts.discard(key);
  // On a retry, the form may be open with the restored text. Empty it, so that the user doesn't post the text twice.
  if (isRetry) drafts.save(key, { text: '' });
  return () => {
    if (draft && !drafts.get(key)) drafts.save(key, draft);
  };
}

interface Options extends Pick<ScreenProps, 'navigation' | 'route'> {
  club: Club;
  origin: string;
  reload(...kinds: FeedKind[]): void;
}

/** Creates posts in the page's group from the results of composers. If that fails, the user can retry. */
export function useSubmissions({ navigation, route: { key }, club, origin, reload }: Options) {
  const { askStore, listStore } = useStores();
  const offerToShare = useShareOffer(club, origin, navigation);

  const offerRetry = (what: string, error: Failure | null | undefined, again: () => void, later?: () => void) =>
    KVLogger.errorAlert('Oops!', messageOf(error, `Your ${what} could not be posted. Please try again.`), again, later);

  const [pendingCount, setPendingCount] = useState(0);
  const changePending = (by: 1 | -1) => setPendingCount((before) => before + by);

  async function createAsk(ask: Partial<Ask>, isRetry = false) {
    changePending(1);
    const restore = setAside(askDraft(ask.categories ?? [], club), ask.askText, isRetry);
    const { ask: made, error } = await askStore.createAsk({ ...(ask as NewAsk), club: club._id });
    changePending(-1);
    if (!made) {
      restore();
      return offerRetry('question', error, () => void createAsk(ask, true));
    }
    askEvents.openedAsk({ ask: made, club, origin, veskItUp: (ask as NewAsk).veskItUp });
    reload('global', 'asks');
    void offerToShare({ ask: made });
    // Don't interrupt users who have opened another page in the meantime.
    if (navigation.isFocused()) push('AskDetail', { askId: made._id, showShareModal: true, origin: 'Club Detail' });
  }

  async function createList(listData: Partial<List>, listItems: Item[]) {
    changePending(1);
    let refusal: Failure | null | undefined;
    const list = { ...listData, club: club._id } as Partial<List>;
    const made = await listStore.createListWithItems(list, listItems, (error) => void (refusal = error));
    changePending(-1);
    if (!made) {
      // The form has discarded its draft, so reopen it with the user's input.
      const edit = () => {
        pages.opener = key;
        screens.gotoCreateList(club.category ?? '', {
          ...listData,
          items: listItems,
          origin,
          forClub: true,
          club: { ...club },
        });
      };
      return offerRetry('list', refusal, () => void createList(listData, listItems), edit);
    }
    listEvents.createdNewList({ list: made, club, origin });
    reload('global', 'lists');
    void offerToShare({ list: made });
  }

  function createDiscussion(discussion: NewDiscussion, isRetry = false) {
    changePending(1);
    const restore = setAside(discussionDraft(club._id), discussion.text, isRetry);
    DiscussionService.create({ ...discussion, club: club._id }, (error, reply) => {
      changePending(-1);
      if (error || !reply?.discussion) {
        restore();
        return offerRetry('discussion', error, () => createDiscussion(discussion, true));
      }
      discussionEvents.createdNewDiscussion({ discussion: reply.discussion, club, origin });
      reload('global', 'discussions');
      void offerToShare();
    });
  }

  /** Runs the action if this page should handle the composer's result. */
  const take = useStable((act: () => void) => {
    if ((pages.opener || pages.front) === key) act();
  });
  const handlers = useStable(() => ({ createAsk, createList, createDiscussion, reload, offerToShare }));

  useEffect(() => {
    const comesToFront = () => {
      pages.front = key;
      // The composer that was opened from here has closed.
      if (pages.opener === key) pages.opener = '';
    };
    if (navigation.isFocused()) comesToFront();
    const subscriptions = [
      EventEmitterManager.addListener(null, EVENTS.SUBMIT_CLUB_ASK, ([ask]) =>
        take(() => void handlers().createAsk(ask)),
      ),
      EventEmitterManager.addListener(null, EVENTS.SUBMIT_CLUB_LIST, ([{ listData, listItems }]) =>
        take(() => void handlers().createList(listData, listItems)),
      ),
      EventEmitterManager.addListener(null, EVENTS.SUBMIT_CLUB_DISCUSSION, ([discussion]) =>
        take(() => handlers().createDiscussion(discussion)),
      ),
      // The composer has already created this post.
      EventEmitterManager.addListener(null, EVENTS.SUBMITTED_CLUB_POST, ([item]) =>
        take(() => {
          handlers().reload('global', 'posts');
          void handlers().offerToShare({ item: item as Item });
        }),
      ),
    ];
    const stop = navigation.addListener('focus', comesToFront);
    return () => {
      stop();
      subscriptions.forEach((subscription) => subscription.remove());
      if (pages.opener === key) pages.opener = '';
      if (pages.front === key) pages.front = '';
    };
  }, [key, navigation, take, handlers]);

  return {
    /** Call before opening a composer. */
    composes: () => void (pages.opener = key),
    isPosting: pendingCount > 0,
  };
}
