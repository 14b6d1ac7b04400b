import type { Ask, Club, Item, Suggestion, User } from '@/core/types';
import { catalogue } from '../catalogue/catalogue';
import { belongs } from '../catalogue/categories';
import type { AskRecord, SuggestionRecord } from '../data/types';
import { Problem } from '../http/Problem';
import { clubCard } from './clubs';
import { threadOf } from './comments';
import { anyItem } from './items';
import { chosen } from './titles';
import { card, cards } from './users';
import type { VisibleWorld } from './visible';

export function suggestionView(world: VisibleWorld, suggestion: SuggestionRecord): Suggestion {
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
function intentOf({ askText, categories }: AskRecord, items: (Item | null | undefined)[]) {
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

const SHOWN = [
  '_id',
  'askText',
  'categories',
  'open',
  'createDate',
  'lastUpdateDate',
  'networkType',
  'mentions',
  'hashtags',
  'attachment',
  'displayLocation',
  'geoLocation',
  'poll',
  'liveList',
  'veskItUp',
  'seedy',
  'views',
] as const satisfies (keyof AskRecord)[];

interface AskView extends Ask {
  askText: string;
  categories: string[];
  createDate: string;
  owner: User;
  intent: { genres: string[]; subgenres: string[] };
  club: Club | null;
  suggestions: Suggestion[];
}

/** An ask with its suggestions, the most liked first. */
export function askView(world: VisibleWorld, ask: AskRecord): AskView {
  const suggestions = world.suggestionsByAsk.get(ask._id).sort((a, b) => b.likes.length - a.likes.length);
  const views = suggestions.map((one) => suggestionView(world, one));
  return {
    ...chosen(ask, SHOWN),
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

export function findAsk(world: VisibleWorld, id: string) {
  const ask = world.asks.get(id);
  if (!ask) throw new Problem('This ask does not exist.');
  return ask;
}

/** A person's asks that the viewer may see, newest first. */
export const asksOf = (world: VisibleWorld, userId: string) =>
  world.asksByOwner
    .get(userId)
    .sort((a, b) => b.createDate.localeCompare(a.createDate))
    .map((ask) => askView(world, ask));
