import { useEffect } from 'react';
import { LayoutAnimation } from 'react-native';
import { AskService } from '@/api/AskService';
import { Config } from '@/api/Config';
import type { Suggestion, User } from '@/core/types';
import { useStores } from '@/features/stores/StoreContext';
import { openHub } from '@/platform/hub';
import type { AskStore } from './AskStore';

interface Update {
  name: string;
  data?: { suggestion?: Suggestion; likedByUser?: User; suggestionId?: string };
}

/** Changes show one by one, so that the eye can follow. */
const PACE_MS = 1000;

const idOf = (ask: Suggestion['parentAsk']) => (typeof ask === 'object' ? ask._id : ask);

/** Shows in a held ask what others have done there. */
function apply(store: AskStore, askId: string, { name, data = {} }: Update) {
  const { suggestion, likedByUser, suggestionId } = data;
  if (name === 'global.suggestionAdded' && suggestion && idOf(suggestion.parentAsk) === askId) {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    store.onSuggest(suggestion, { _id: askId });
  } else if (name === 'global.suggestionLiked' && likedByUser && suggestionId) {
    store.onUpvote(likedByUser, suggestionId);
  }
}

/** Follows an ask until the returned function is called. Without a connection the ask stays as it is. */
function follow(store: AskStore, askId: string) {
  const waiting: Update[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  let close: (() => void) | undefined;
  let isOpen = true;

  const next = () => {
    const update = waiting.shift();
    timer = update && setTimeout(next, PACE_MS);
    if (update) apply(store, askId, update);
  };
  const connect = async () => {
    const { url = '', accessToken = '' } = await AskService.getLiveAskConnection(askId);
    if (!isOpen) return;
    const hub = await openHub(new URL(url, Config.askSocketHost).href, accessToken, {
      askUpdate(update) {
        waiting.push(update as Update);
        if (!timer) next();
      },
    });
    if (isOpen) close = hub.stop;
    else hub.stop();
  };

  store.markAskSocketOpened(askId);
  connect().catch(() => {});
  return () => {
    isOpen = false;
    clearTimeout(timer);
    close?.();
    store.markAskSocketClosed(askId);
  };
}

/** Loads an ask and keeps it up to date while the component that uses this is on the screen. */
export function useLiveAsk(askId?: string) {
  const { askStore } = useStores();
  const isHeld = !!askStore.getStoredAskById(askId);

  useEffect(() => {
    if (askId && !askStore.getStoredAskById(askId)) void askStore.fetchRemoteAskById(askId);
  }, [askStore, askId]);

  useEffect(() => {
    if (!askId || !isHeld || askStore.isAskSocketOpen(askId)) return undefined;
    return follow(askStore, askId);
  }, [askStore, askId, isHeld]);
}
