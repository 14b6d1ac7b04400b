import type { AskStore } from '@/features/asks/AskStore';
import { session } from '@/session/session';

const POLL_INTERVAL_MS = 1000;
const MAX_POLLS = 60;
/**
 * Polling stops once the ask has this many suggestions. Vesk, the built-in assistant, usually suggests five items, but
 * sometimes fewer.
 */
const MIN_SUGGESTIONS = 4;

const polled = new Set<string>();

/**
 * Polls an ask in case the live connection fails. Stops once Vesk has suggested several items or about a minute has
 * passed.
 */
export async function pollForCompanion(store: AskStore, askId: string) {
  const isSameSession = session.createCheck();
  const key = `${session.epoch} ${askId}`;
  const first = await store.getOrFetchAskById(askId);
  if (!first?.veskItUp || first.suggestions?.length || polled.has(key)) return;
  polled.add(key);
  for (let count = 0; count < MAX_POLLS; count++) {
    await new Promise((resolve) => setTimeout(resolve, POLL_INTERVAL_MS));
    const ask = isSameSession() ? await store.fetchRemoteAskById(askId, true) : null;
    if (!ask || (ask.suggestions?.length ?? 0) >= MIN_SUGGESTIONS) break;
  }
  polled.delete(key);
}
