import { runInAction } from 'mobx';
import { isVorlinBuild } from '@/core/build';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import type { Ask, Comment, Done, Item, Suggestion } from '@/core/types';
import type { KVComment } from '@/records/comments/KVComment';
import { upsertSuggestion, addSuggestionToAsk, deferUpsertAsk, deferUpsertNested } from '@/records/upsertNested';
import { accountState } from '@/session/accountState';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { field, oneComment, storedField } from './callbacks';
import { Config } from './Config';
import { request, type ReplyCallback } from './CoreService';
import { promised } from './promised';
import { route } from './route';
import type { NewAsk } from './routes/asks';
import type { RichShare } from './routes/elf';

type Category = string | string[];
type ShareReply = ReplyCallback<{ richShare: RichShare }>;

function askBody(ask: NewAsk) {
  const { askText, categories, networkType, mentions, veskItUp, club, attachment, poll, liveList } = ask;
  const { networkUsers, geoLocation, displayLocation } = ask;
  return {
    owner: session.userId,
    askText,
    categories,
    networkType,
    mentions,
    veskItUp,
    ...(networkType === 'users' && { networkUsers }),
    ...(geoLocation?.coordinates?.length && { geoLocation, displayLocation }),
    ...(club && { club }),
    ...(attachment && { attachment }),
    // Polls and live lists are experimental, so only test builds send them.
    ...(isVorlinBuild() && { poll, liveList }),
  };
}

function manyAsks(done?: Done<Ask[]>) {
  const upsert = deferUpsertAsk();
  return storedField('asks', (found: Ask[]) => found.forEach(upsert), done);
}

const apiCategory = (category: Category) => (isScreenplayCategory(category) ? 'Screenplay' : String(category));

type Vote = 'unlikeSuggestionPath' | 'dislikeSuggestionPath' | 'undislikeSuggestionPath';

function vote(key: Vote, suggestionId: string, done: Done<Suggestion>) {
  const callback = storedField('suggestion', upsertSuggestion, done);
  request.put(route(key, { suggestionId }), { userId: session.userId }, callback);
}

/** Returns a callback that copies the changed field to the user's own asks and tells lists of asks to refresh. */
function storeChange(name: 'open' | 'askText', done: Done<Ask>): ReplyCallback<{ ask: Ask }> {
  return ({ error, ask }) => {
    if (!error) {
      const asks = session.user.asks ?? [];
      if (ask && asks.some(({ _id }) => _id === ask._id)) {
        const changed = asks.map((own) => (own._id === ask._id ? { ...own, [name]: ask[name] } : own));
        session.setUser({ ...session.user, asks: changed });
        accountState.saveCurrentUser();
      }
      EventEmitterManager.emit(null, Constants.ASK_EVENTS.ASKS_REFRESH);
    }
    done(error, ask);
  };
}

export const AskService = {
  getAskShareAsset: ({ ask, template, callback }: { ask: Ask; template: string; callback?: ShareReply }) => {
    const url = route('getShareAskPath', { askId: ask._id }, { template });
    request.get(url, (reply) => callback?.(reply));
  },

  create(ask: NewAsk, done: Done<Ask>) {
    request.create(route('asksPath'), { ask: askBody(ask) }, (reply) => {
      if (!reply.error && reply.ask) {
        accountState.setCurrentUser({ asks: [reply.ask, ...(session.user.asks ?? [])] });
        EventEmitterManager.emit(null, Constants.ASK_EVENTS.ASKS_REFRESH);
      }
      done(reply.error, reply.ask);
    });
  },

  /** Loads the community's asks. Calls back with the cached list if there is one. */
  getWithCommunity(done: Done<Ask[]>) {
    const url = route('communityAsksPath', { userId: session.userId });
    CacheManager.getItemAndFetchNewData<Ask[]>(Constants.ASKS, done, (fetched) => request.get(url, manyAsks(fetched)));
  },

  getOnlyCommunity(done: Done<Ask[]>) {
    request.get(route('othersAsksPath', { userId: session.userId }), manyAsks(done));
  },

  getPromptQuestions(category: string, done: Done<string[]>) {
    const values = { category: category === 'TV Shows' ? 'Shows' : category };
    request.get(route('askPromptsPath', values), field('askPrompts', done));
  },

  getByAskId({ askId, skipCache, callback }: { askId: string; skipCache?: boolean; callback: Done<Ask> }) {
    const url = route('askByIdPath', { askId }, { skipCache: skipCache ? 1 : undefined });
    request.get(url, storedField('ask', deferUpsertAsk(), callback));
  },

  getSuggestionById(suggestionId: string, done: Done<Suggestion>) {
    const upsert = deferUpsertNested();
    const keep = (suggestion: Suggestion) => upsert({ suggestions: [suggestion] });
    request.get(route('suggestionByIdPath', { suggestionId }), storedField('suggestion', keep, done));
  },

  getAskViews(askId: string, done: Done<number>) {
    request.get(route('askViewsPath', { askId }), field('views', done));
  },

  dislikeSuggestion(suggestionId: string, done: Done<Suggestion>) {
    vote('dislikeSuggestionPath', suggestionId, done);
  },

  removeDislike(suggestionId: string, done: Done<Suggestion>) {
    vote('undislikeSuggestionPath', suggestionId, done);
  },

  /**
   * Suggests an item. Clears its comments and likes first, because they belong to the post from which it was picked.
   */
  createSuggestion(askId: string, item: Item, done: Done<Suggestion>) {
    runInAction(() => Object.assign(item, { comments: [], likes: [] }));
    const body = { userId: session.userId, item };
    const upsert = deferUpsertNested();
    request.post(route('askSuggestionsPath', { askId }), body, (reply) => {
      if (!reply.error) {
        if (reply.suggestion) addSuggestionToAsk(askId, reply.suggestion, upsert);
        EventEmitterManager.emit(null, `Created_Suggestion_${askId}`, reply.suggestion);
      }
      done(reply.error, reply.suggestion);
    });
  },

  removeSuggestion(suggestionId: string, done: Done<Suggestion>) {
    vote('unlikeSuggestionPath', suggestionId, done);
  },

  commentOnSuggestion(suggestionId: string, comment: KVComment, done: Done<Comment>) {
    const url = route('suggestionCommentPath', { suggestionId });
    request.create(url, { comment }, oneComment(done));
  },

  commentOnAsk(askId: string, comment: KVComment, done: Done<Comment>) {
    request.create(route('askCommentPath', { askId }), { comment }, oneComment(done));
  },

  closeAsk(askId: string, done: Done<Ask>) {
    const url = route('closeAskPath', { askId });
    request.put(url, {}, storeChange('open', done));
  },

  editAsk({ askId, askText, mentions }: { askId: string; askText: string; mentions?: string[] }, done: Done<Ask>) {
    const url = route('askTextPath', { askId });
    request.put(url, { askText, ...(mentions && { mentions }) }, storeChange('askText', done));
  },

  sendToFollowers(askId: string, followerIds: string[], done: Done<Ask>) {
    request.post(
      route('sendAskToFollowersPath', { askId }),
      { followerIds },
      storedField('ask', deferUpsertAsk(), done),
    );
  },

  getAsksForGenre(category: Category, genre: string, done?: Done<Ask[]>) {
    request.get(route('askGenrePath', { category: apiCategory(category), genre }), manyAsks(done));
  },

  getAvailableAskGenres(category: Category, done?: Done<string[]>) {
    request.get(route('askAllGenresPath', { category: apiCategory(category) }), field('genres', done));
  },

  getLiveAskConnection(askId: string) {
    return promised.post(route('streamLiveAskPath', { askId, userId: session.userId }, {}, Config.askSocketHost), {});
  },
};
