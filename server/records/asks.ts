import { identity } from '@/core/items/identity';
import type { Ask, Club, Item, Suggestion, User } from '@/core/types';
import { catalog, genreFinderIn, genresOf } from '../catalog/catalog';
import type { AskRecord, SuggestionRecord } from '../data/types';
import type { World } from '../data/World';
import { Problem } from '../http/Problem';
import { clubCard } from './clubs';
import { threadOf } from './comments';
import { anyItem } from './items';
import { chosen, titleIn } from './titles';
import { card, cards } from './users';
import type { VisibleWorld } from './visible';

export function suggestionView(world: VisibleWorld, suggestion: SuggestionRecord): Suggestion {
  const { item, suggestedBy, likes, createDate } = suggestion;
  return {
    ...chosen(suggestion, ['_id', 'parentAsk', 'dislikes', 'createDate']),
    createdAt: createDate,
    itemInfo: anyItem(world, item),
    suggestedBy: card(world, suggestedBy),
    likes: cards(world, likes),
    comments: threadOf(world, 'suggestion', suggestion._id),
  };
}

/** Finds a title among an ask's suggestions. Ignores archived suggestions, except for those that `userId` made. */
export function suggestionOf(world: World, askId: string, title: Item, userId?: string) {
  const found = world.suggestionsByAsk
    .get(askId)
    .filter(({ item }) => identity.isSameItem(titleIn(world, item), title));
  return found.find(({ archived }) => !archived) ?? found.find(({ suggestedBy }) => suggestedBy === userId);
}

/** Returns the genres that the ask names, or else those that most of its suggestions share. */
export function intentOf(world: VisibleWorld, { _id, askText, categories }: AskRecord) {
  const named = [...new Set(categories.flatMap((one) => catalog.genresIn(one)))].filter(genreFinderIn(askText));
  if (named.length) return { genres: named, subgenres: [] };
  const items = world.suggestionsByAsk.get(_id).map(({ item }) => world.titleIn(item));
  const found = items.flatMap((item) => (item ? genresOf(item) : []));
  const shared = [...new Set(found)].filter(
    (genre) => found.filter((other) => other === genre).length * 2 > items.length,
  );
  return { genres: shared, subgenres: [] };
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
  'poll',
  'liveList',
  'veskItUp',
  'seedy',
] as const satisfies (keyof AskRecord & keyof Ask)[];

interface AskView extends Ask {
  askText: string;
  categories: string[];
  createDate: string;
  owner: User;
  intent: { genres: string[]; subgenres: string[] };
  club: Club | null;
  suggestions: Suggestion[];
}

export function askView(world: VisibleWorld, ask: AskRecord): AskView {
  const suggestions = world.suggestionsByAsk.get(ask._id).sort((a, b) => b.likes.length - a.likes.length);
  const { viewer } = world;
  return {
    ...chosen(ask, SHOWN),
    id: ask._id,
    intent: intentOf(world, ask),
    owner: card(world, ask.owner),
    community: !!viewer && viewer._id !== ask.owner && !viewer.following.includes(ask.owner),
    club: ask.club ? clubCard(world, ask.club) : null,
    suggestions: suggestions.map((one) => suggestionView(world, one)),
    comments: threadOf(world, 'ask', ask._id),
  };
}

export function findAsk(world: VisibleWorld, id: string) {
  const ask = world.asks.get(id);
  if (!ask) throw new Problem('This ask does not exist, or it is private.');
  return ask;
}

export const asksOf = (world: VisibleWorld, userId: string) =>
  world.asksByOwner.get(userId).sort((a, b) => b.createDate.localeCompare(a.createDate));
