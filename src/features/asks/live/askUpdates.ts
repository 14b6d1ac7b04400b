import { LayoutAnimation } from 'react-native';
import { AskService } from '@/api/AskService';
import { Config } from '@/api/Config';
import type { AskUpdate } from '@/api/pushes';
import { APP_EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { idOf } from '@/core/refs';
import { globalRootStore } from '@/features/stores/RootStore';
import { openHub, ticketsFrom } from '@/platform/hub';

/** Updates are applied one by one, so that the user can follow them. */
const UPDATE_INTERVAL_MS = 1000;

function apply(askId: string, { name, data }: AskUpdate) {
  const { askStore } = globalRootStore;
  if (name === 'global.suggestionLiked') return askStore.onUpvote(data.likedByUser, data.suggestionId);
  const { suggestion } = data;
  if (idOf(suggestion.parentAsk) !== askId) return;
  // While the update was queued, the user may have suggested the same item. Don't overwrite their vote.
  const isKnown = askStore.getStoredAskById(askId)?.suggestions?.some((one) => idOf(one) === suggestion._id);
  if (isKnown && name === 'global.suggestionAdded') return;
  LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
  if (name === 'global.suggestionAdded') askStore.onSuggest(suggestion, { _id: askId });
  else askStore.addCommentToSuggestion(suggestion._id, data.comment);
}

/**
 * Connects to an ask's live updates and returns a function that disconnects. If connecting fails, the ask doesn't update
 * until the user returns to the app or is online again.
 */
function connectTo(askId: string) {
  const queue: AskUpdate[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  let close: (() => void) | undefined;
  let isOpen = true;
  let hasFailed = false;

  const next = () => {
    const update = queue.shift();
    timer = update && setTimeout(next, UPDATE_INTERVAL_MS);
    if (update) apply(askId, update);
  };
  const connect = async () => {
    const requestTicket = () => AskService.getLiveAskConnection(askId);
    const { url = '', accessToken = '' } = await requestTicket();
    if (!isOpen) return;
    const askUpdate = (update: AskUpdate) => {
      if (!isOpen || !update?.data) return;
      queue.push(update);
      if (!timer) next();
    };
    const onReturn = () => void globalRootStore.askStore.fetchRemoteAskById(askId, true);
    const tickets = ticketsFrom(accessToken, async () => (await requestTicket()).accessToken);
    const hub = await openHub(new URL(url, Config.askSocketHost).href, tickets, { askUpdate }, { onReturn });
    if (isOpen) close = hub.stop;
    else hub.stop();
  };
  const start = () => {
    hasFailed = false;
    connect().catch(() => void (hasFailed = true));
  };
  start();
  const subscription = EventEmitterManager.addListener(null, APP_EVENTS.RESUME, () => void (hasFailed && start()));
  return () => {
    isOpen = false;
    subscription.remove();
    clearTimeout(timer);
    close?.();
  };
}

const connections = new Map<string, { views: number; close(): void }>();

/**
 * Subscribes to an ask's live updates and returns the unsubscribe function. All views of an ask share one connection.
 */
export function subscribe(askId: string) {
  const connection = connections.get(askId) ?? { views: 0, close: connectTo(askId) };
  connections.set(askId, connection);
  connection.views++;
  return () => {
    connection.views--;
    if (connection.views) return;
    connection.close();
    connections.delete(askId);
  };
}
