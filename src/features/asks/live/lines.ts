import { LayoutAnimation } from 'react-native';
import { AskService } from '@/api/AskService';
import { Config } from '@/api/Config';
import type { AskUpdate } from '@/api/pushes';
import { idOf } from '@/core/refs';
import { globalRootStore } from '@/features/stores/RootStore';
import { openHub, ticketsFrom } from '@/platform/hub';

/** Updates appear one by one, so that the user can follow them. */
const PACE_MS = 1000;

/** Applies an update to the stored ask. */
function apply(askId: string, { name, data }: AskUpdate) {
  const { askStore } = globalRootStore;
  if (name === 'global.suggestionLiked') return askStore.onUpvote(data.likedByUser, data.suggestionId);
  const { suggestion } = data;
  if (idOf(suggestion.parentAsk) !== askId) return;
  LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
  if (name === 'global.suggestionAdded') askStore.onSuggest(suggestion, { _id: askId });
  else askStore.addCommentToSuggestion(suggestion._id, data.comment);
}

/**
 * Connects to an ask's live updates and returns a function that disconnects. If connecting fails, the ask just doesn't
 * update.
 */
function openLine(askId: string) {
  const waiting: AskUpdate[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  let close: (() => void) | undefined;
  let isOpen = true;

  const next = () => {
    const update = waiting.shift();
    timer = update && setTimeout(next, PACE_MS);
    if (update) apply(askId, update);
  };
  const connect = async () => {
    const admit = () => AskService.getLiveAskConnection(askId);
    const { url = '', accessToken = '' } = await admit();
    if (!isOpen) return;
    const askUpdate = (update: AskUpdate) => {
      // A newer server may send updates that this app version doesn't know.
      if (!isOpen || !update?.data) return;
      waiting.push(update);
      if (!timer) next();
    };
    const onReturn = () => void globalRootStore.askStore.fetchRemoteAskById(askId, true);
    const tickets = ticketsFrom(accessToken, async () => (await admit()).accessToken);
    const hub = await openHub(new URL(url, Config.askSocketHost).href, tickets, { askUpdate }, { onReturn });
    if (isOpen) close = hub.stop;
    else hub.stop();
  };
  connect().catch(() => {});
  return () => {
    isOpen = false;
    clearTimeout(timer);
    close?.();
  };
}

const lines = new Map<string, { views: number; close(): void }>();

/**
 * Subscribes to an ask's live updates and returns the unsubscribe function. All views of an ask share one connection.
 */
export function follow(askId: string) {
  const line = lines.get(askId) ?? { views: 0, close: openLine(askId) };
  lines.set(askId, line);
  line.views++;
  return () => {
    line.views--;
    if (line.views) return;
    line.close();
    lines.delete(askId);
  };
}
