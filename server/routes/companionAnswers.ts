import { catalogue } from '../catalogue/catalogue';
import { matchWish } from '../catalogue/matchWish';
import { newId } from '../data/ids';
import type { AskRecord, CatalogueItem } from '../data/types';
import { suggestionOf, suggestionView } from '../records/asks';
import { ownRecord } from '../records/items';
import { safely } from '../safely';
import { COMPANION } from '../seed/official';
import type { Service } from '../Service';
import { announceInAsk } from './liveAsks';

const MOST = 5;
const PACE_MS = 1000;

/**
 * The companion suggests titles whose descriptions fit the question, one after the other. A test makes it late or silent
 * as it does with routes, under the path "/companion".
 */
export function letCompanionAnswer(service: Service, ask: AskRecord) {
  const { world, faults } = service;
  const { hang: isSilent, delay = 0 } = faults.take('POST', '/companion') ?? {};
  if (isSilent) return;
  const isFinished = (title: CatalogueItem) =>
    ownRecord(world, ask.owner, title.categories[0]!, title.thirdPartyId)?.doneIt;
  const all = catalogue.in(ask.categories[0]).filter((title) => !isFinished(title));
  const fitting = matchWish(ask.askText, all);
  // A question that names nothing is answered too: its owner is told to wait.
  const titles = (fitting.length ? fitting : all).slice(0, MOST);
  const suggest = (title: CatalogueItem) => {
    if (!world.asks.get(ask._id)?.open) return; // closed since, or it could not be saved
    if (suggestionOf(world, ask._id, title)) return; // somebody was faster
    const _id = newId();
    const fresh = { parentAsk: ask._id, suggestedBy: COMPANION, likes: [COMPANION], dislikes: [] };
    const suggestion = world.suggestions.add({ _id, item: title._id, ...fresh, createDate: new Date().toISOString() });
    announceInAsk(service, ask._id, (visible) => ({
      name: 'global.suggestionAdded',
      data: { suggestion: suggestionView(visible, suggestion) },
    }));
  };
  const soon = safely('companion', suggest);
  for (const [at, title] of titles.entries()) setTimeout(() => soon(title), delay + (at + 1) * PACE_MS).unref();
}
