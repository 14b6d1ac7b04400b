import type { AskStore } from '@/features/asks/AskStore';
import { session } from '@/session/session';

const PAUSE_MS = 1000;
const MOST = 60;
/** The companion suggests about five items. After this many, polling can stop. */
const ENOUGH = 3;

const waitedFor = new Set<string>();

/** Polls until the companion has suggested something, because the live connection may fail. */
export async function waitForCompanion(store: AskStore, askId: string) {
  const isSameSession = session.createCheck();
  const key = `${session.epoch} ${askId}`;
  const first = await store.getOrFetchAskById(askId);
  if (!first?.veskItUp || first.suggestions?.length || waitedFor.has(key)) return;
  waitedFor.add(key);
  for (let count = 0; count < MOST; count++) {
    await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
    const ask = isSameSession() ? await store.fetchRemoteAskById(askId, true) : null;
    if (!ask || (ask.suggestions?.length ?? 0) > ENOUGH) break;
  }
  waitedFor.delete(key);
}
