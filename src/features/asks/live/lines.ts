import { LayoutAnimation } from 'react-native';
import { AskService } from '@/api/AskService';
import { Config } from '@/api/Config';
import type { AskUpdate } from '@/api/pushes';
import { idOf } from '@/core/refs';
import { globalRootStore } from '@/features/stores/RootStore';
import { openHub, ticketsFrom } from '@/platform/hub';

/** Changes show one by one, so that the eye can follow. */
const PACE_MS = 1000;

/** Shows in the held ask what others have done there. */
function apply(askId: string, { name, data }: AskUpdate) {
  const { askStore } = globalRootStore;
  if (name === 'global.suggestionLiked') return askStore.onUpvote(data.likedByUser, data.suggestionId);
  const { suggestion } = data;
  if (idOf(suggestion.parentAsk) !== askId) return;
  LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
  if (name === 'global.suggestionAdded') askStore.onSuggest(suggestion, { _id: askId });
  else askStore.addCommentToSuggestion(suggestion._id, data.comment);
}

/** Opens a line to an ask. Without a connection the ask stays as it is. Gives what closes the line. */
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
      // A newer service may say things that this app doesn't know.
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

/** Follows an ask until the returned function is called. Views of the same ask share a line; the last one closes it. */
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
