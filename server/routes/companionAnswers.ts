import { MENTION } from '@/core/MentionHelper';
import { alternate } from '../catalog/alternate';
import { catalog } from '../catalog/catalog';
import { matchNamed, matchWish, mentionedIn, similarTo, suitabilityFor } from '../catalog/matchWish';
import { newId } from '../data/ids';
import type { AskRecord, CatalogItem } from '../data/types';
import { suggestionOf, suggestionView } from '../records/asks';
import { recordsBy } from '../records/items';
import { isActedOn } from '../records/itemState';
import { safely } from '../safely';
import { COMPANION } from '../seed/official';
import type { Service } from '../Service';
import { announceInAsk } from './liveAsks';

const MAX_SUGGESTIONS = 5;
const SUGGESTION_INTERVAL_MS = 1000;

/**
 * Returns titles for a question, best first. Titles similar to one that the question mentions come before titles that
 * match its words. Leaves out titles that the asker already knows.
 */
export function titlesFor(
  { askText, categories }: Pick<AskRecord, 'askText' | 'categories'>,
  isKnown: (title: CatalogItem) => boolean = () => false,
) {
  const all = alternate(categories.map((category) => catalog.in(category)));
  const wish = askText.replace(MENTION, ''); // or "@ben" would find books by Ben Horowitz
  const mentioned = mentionedIn(wish, all);
  const similar = alternate(mentioned.map((title) => similarTo(title, wish, all)));
  // Ignore the names of titles: "like Children of Men" isn't a question about children.
  const others = mentioned.reduce((text, { title }) => text.replace(title.toLowerCase(), ''), wish.toLowerCase());
  const isSuitable = suitabilityFor(others);
  const fits = (title: CatalogItem) => !mentioned.includes(title) && !isKnown(title) && isSuitable(title);
  const found = [...new Set([...similar, ...matchNamed(wish, all), ...matchWish(wish, all)])].filter(fits);
  // The asker is waiting, so suggest something even if no title matches.
  return found.length ? found : all.filter(fits);
}

/**
 * Lets Vesk, the built-in assistant, suggest titles for an ask, one after another. Tests can delay or suppress this
 * with `service.fail` and the path "/companion".
 */
export function letCompanionAnswer(service: Service, ask: AskRecord) {
  const { world, faults } = service;
  const { hang: isSilent, delay = 0 } = faults.take('POST', '/companion') ?? {};
  if (isSilent) return;
  const isKnown = (title: CatalogItem) =>
    recordsBy(world, [ask.owner], title.categories[0]!, title.thirdPartyId).some(isActedOn);
  const titles = titlesFor(ask, isKnown).slice(0, MAX_SUGGESTIONS);
  const suggest = (title: CatalogItem) => {
    if (!world.asks.get(ask._id)?.open) return; // closed in the meantime, or removed because saving it failed
    if (suggestionOf(world, ask._id, title)) return; // suggested by someone else in the meantime
    const _id = newId();
    const fresh = { parentAsk: ask._id, suggestedBy: COMPANION, likes: [COMPANION], dislikes: [] };
    const suggestion = world.suggestions.add({ _id, item: title._id, ...fresh, createDate: new Date().toISOString() });
    announceInAsk(service, ask._id, (visible) => ({
      name: 'global.suggestionAdded',
      data: { suggestion: suggestionView(visible, suggestion) },
    }));
  };
  const soon = safely('companion', suggest);
  for (const [at, title] of titles.entries())
    setTimeout(() => soon(title), delay + (at + 1) * SUGGESTION_INTERVAL_MS).unref();
}
