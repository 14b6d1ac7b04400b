import type { Ask, Comment, Item, Suggestion } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';
import type { EndpointsOf } from '../endpoints';
import type { Ticket } from './liveEvents';

export const asksRoutes = {
  asksPath: '/api/asks',
  askByIdPath: '/api/asks/:askId',
  closeAskPath: '/api/asks/:askId/close',
  askTextPath: '/api/asks/:askId/text',
  askCommentPath: '/api/asks/:askId/comment',
  askSuggestionsPath: '/api/asks/:askId/suggestions',
  sendAskToFollowersPath: '/api/asks/sendto/followers/:askId',
  communityAsksPath: '/api/asks/lab/superboard/:userId',
  othersAsksPath: '/api/asks/lab/roulette/:userId',
  askPromptsPath: '/api/asks/lab/prompts/:category',
  askGenrePath: '/api/asks/discover/genres/:category?genre=:genre',
  askAllGenresPath: '/api/asks/discover/all/genres/:category',
  suggestionByIdPath: '/api/asks/suggestions/:suggestionId',
  suggestionCommentPath: '/api/asks/suggestions/:suggestionId/comment',
  unlikeSuggestionPath: '/api/asks/suggestions/:suggestionId/unlike',
  dislikeSuggestionPath: '/api/asks/suggestions/:suggestionId/dislike/',
  undislikeSuggestionPath: '/api/asks/suggestions/:suggestionId/undislike/',
  streamLiveAskPath: '/api/connect/ask/:askId?userId=:userId',
} as const;

export interface NewAsk {
  askText: string;
  categories: string[];
  /** "korvanta" asks the whole community, "users" only `networkUsers`. */
  networkType: string;
  networkUsers?: string[];
  mentions?: string[];
  /** Lets Vesk, the built-in assistant, suggest items. */
  veskItUp?: boolean;
  geoLocation?: Item['geoLocation'] | null;
  displayLocation?: string;
  club?: string | null;
  attachment?: object | null;
  poll?: boolean;
  liveList?: boolean;
}

interface OneAsk {
  response: { ask: Ask };
}
interface Asks {
  response: { asks: Ask[] };
}
interface OneSuggestion {
  response: { suggestion: Suggestion };
}
interface Vote extends OneSuggestion {
  body: { userId: string };
}
interface NewComment {
  body: { comment: KVComment };
  response: { comment: Comment };
}

export type AskEndpoints = EndpointsOf<
  typeof asksRoutes,
  {
    'POST asksPath': OneAsk & { body: { ask: NewAsk & { owner: string } } };
    'GET askByIdPath': OneAsk & { query: 'skipCache' };
    'PUT closeAskPath': OneAsk;
    'PUT askTextPath': OneAsk & { body: { askText: string; mentions?: string[] } };
    'POST askCommentPath': NewComment;
    'POST askSuggestionsPath': OneSuggestion & { body: { userId: string; item: Item } };
    'POST sendAskToFollowersPath': OneAsk & { body: { followerIds: string[] } };
    'GET communityAsksPath': Asks;
    /** Excludes the user's own asks. */
    'GET othersAsksPath': Asks;
    'GET askPromptsPath': { response: { askPrompts: string[] } };
    'GET askGenrePath': Asks;
    'GET askAllGenresPath': { response: { genres: string[] } };
    'GET suggestionByIdPath': OneSuggestion;
    'POST suggestionCommentPath': NewComment;
    'PUT unlikeSuggestionPath': Vote;
    'PUT dislikeSuggestionPath': Vote;
    'PUT undislikeSuggestionPath': Vote;
    'POST streamLiveAskPath': { response: Ticket };
  }
>;
