import { catalogue } from '../catalogue/catalogue';
import { belongs } from '../catalogue/categories';
import type { AskRecord, SuggestionRecord, UserRecord } from '../data/types';
import type { World } from '../data/World';
import { Problem } from '../http/Problem';
import { clubCard, isOutside, mayEnter } from './clubs';
import { threadOf } from './comments';
import { anyItem } from './items';
import { card, cards, mayLook } from './users';

export function suggestionView(world: World, suggestion: SuggestionRecord) {
  const { item, suggestedBy, likes, ...rest } = suggestion;
  return {
    ...rest,
    createdAt: rest.createDate,
    itemInfo: anyItem(world, item),
    suggestedBy: card(world, suggestedBy),
    likes: cards(world, likes),
    comments: threadOf(world, 'suggestion', suggestion._id),
  };
}

/** The genres that a question names; else those that most of its answers share. */
function intentOf({ askText, categories }: AskRecord, items: ReturnType<typeof anyItem>[]) {
  const genresOf = (item: (typeof items)[number]) =>
    (belongs(categories, 'Books') ? item?.tags : item?.subcategories)?.map(String) ?? [];
  const words = askText.toLowerCase();
  const all = new Set(catalogue.in(categories[0]).flatMap(genresOf));
  const named = Array.from(all).filter((genre) => words.includes(genre.toLowerCase()));
  const found = items.flatMap(genresOf);
  const shared = Array.from(new Set(found)).filter(
    (genre) => found.filter((other) => other === genre).length * 2 > items.length,
  );
  return { genres: named.length ? named : shared, subgenres: [] };
}

/** An ask with its suggestions, the most liked first. */
export function askView(world: World, ask: AskRecord) {
  const suggestions = world.suggestionsByAsk.get(ask._id).sort((a, b) => b.likes.length - a.likes.length);
  const views = suggestions.map((one) => suggestionView(world, one));
  return {
    ...ask,
    id: ask._id,
    intent: intentOf(
      ask,
      views.map(({ itemInfo }) => itemInfo),
    ),
    owner: card(world, ask.owner),
    club: ask.club ? clubCard(world, ask.club) : null,
    suggestions: views,
    comments: threadOf(world, 'ask', ask._id),
  };
}

export function maySeeAsk(world: World, ask: AskRecord, viewer: UserRecord) {
  if (isOutside(world, ask.club, viewer)) return false;
  if (ask.owner === viewer._id) return true;
  const owner = world.users.get(ask.owner);
  if (!owner || !mayLook(viewer, owner)) return false;
  if (ask.club) return mayEnter(world, ask.club, viewer);
  return ask.networkType !== 'users' || ask.networkUsers.includes(viewer._id);
}

export function findAsk(world: World, id: string, viewer: UserRecord) {
  const ask = world.asks.get(id);
  if (!ask || !maySeeAsk(world, ask, viewer)) throw new Problem('This ask does not exist.');
  return ask;
}

/** A person's asks that the viewer may see, newest first. */
export const asksOf = (world: World, userId: string, viewer: UserRecord) =>
  world.asksByOwner
    .get(userId)
    .filter((ask) => maySeeAsk(world, ask, viewer))
    .sort((a, b) => b.createDate.localeCompare(a.createDate))
    .map((ask) => askView(world, ask));
