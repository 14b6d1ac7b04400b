import { action, makeObservable, observable, runInAction } from 'mobx';
import { AskService } from '@/api/AskService';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { KVFilter } from '@/core/models/KVFilter';
import type { Ask, Suggestion, User } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
import { push } from '@/nav/navigationRef';
import { checks } from '@/session/checks';
import { session } from '@/session/session';
import { addVote, byVotes, suggestionsOf } from './suggestions';

type Asks = Record<string, Ask>;

const ownerId = ({ owner }: Ask) => (typeof owner === 'object' ? owner._id : owner);

/** The server's copy can be behind by a few suggestions that came live. */
const FEW = 4;
const isBehind = (held: Ask, ask: Ask) => {
  const ahead = suggestionsOf(held).length - suggestionsOf(ask).length;
  return ahead > 0 && ahead <= FEW;
};

/** The asks that the app has loaded. There is one record for each, which stays the same object. */
export class AskStore {
  myAsksMap: Asks = {};
  /** Those of others. */
  asksMap: Asks = {};
  /** Asks that some view follows live. */
  private readonly activeAskSockets = new Set<string>();
  private readonly fetches = new Map<string, Promise<Ask | null>>();

  constructor(readonly rootStore: RootStore) {
    makeObservable(this, {
      myAsksMap: observable.shallow,
      asksMap: observable.shallow,
      updateAsk: action,
      onSuggest: action,
      onUpvote: action,
      reset: action,
    });
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
  }

  getStoredAskById = (askId?: string): Ask | undefined =>
    askId ? (this.myAsksMap[askId] ?? this.asksMap[askId]) : undefined;

  /** Takes an ask in. What is new about one that is there already goes into its record. */
  updateAsk(ask: Ask): Ask {
    const map = ownerId(ask) === session.userId ? this.myAsksMap : this.asksMap;
    const held = map[ask._id];
    if (held) return Object.assign(held, ask);
    map[ask._id] = observable({ ...ask }, undefined, { deep: false });
    return map[ask._id]!;
  }

  /** Gives the held ask as the server has it now, or null when it can't be had. Several views ask once. */
  fetchRemoteAskById(askId: string, skipCache = false): Promise<Ask | null> {
    const running = this.fetches.get(askId);
    if (running && !skipCache) return running;
    const fetch = this.fetchAsk(askId, skipCache).finally(() => this.fetches.delete(askId));
    this.fetches.set(askId, fetch);
    return fetch;
  }

  private async fetchAsk(askId: string, skipCache: boolean): Promise<Ask | null> {
    const sameSession = session.watch();
    const ask = await new Promise<Ask | null>((resolve) => {
      AskService.getByAskId({ askId, skipCache, callback: (error, found) => resolve(error ? null : (found ?? null)) });
    });
    if (!ask || !sameSession()) return null;
    return runInAction(() => {
      const held = this.getStoredAskById(askId);
      const suggestions = held && isBehind(held, ask) ? held.suggestions : ask.suggestions;
      return this.updateAsk({ ...ask, suggestions: byVotes(suggestionsOf({ suggestions })) });
    });
  }

  /** Lets the user answer an ask. */
  openAddSuggestion(ask: Ask, origin?: string) {
    const title = checks.getProperCategoryTitle(ask.categories?.[0] ?? '');
    const filter = new KVFilter({ title, data: { pluralTitle: title, categories: ask.categories } });
    push('Suggest', { ask, filter, onSuggest: (suggestion) => this.onSuggest(ask._id, suggestion), origin });
  }

  /** Somebody has suggested something. */
  onSuggest(askId: string, suggestion: Suggestion) {
    const ask = this.getStoredAskById(askId);
    if (!ask) return;
    const others = suggestionsOf(ask).filter(({ _id }) => _id !== suggestion._id);
    ask.suggestions = byVotes([...others, suggestion]);
  }

  /** Somebody likes what was suggested. */
  onUpvote(user: User, suggestionId: string, askId: string) {
    const ask = this.getStoredAskById(askId);
    if (ask) ask.suggestions = byVotes(suggestionsOf(ask).map((one) => addVote(one, suggestionId, user)));
  }

  isAskSocketOpen = (askId: string) => this.activeAskSockets.has(askId);
  markAskSocketOpened = (askId: string) => void this.activeAskSockets.add(askId);
  markAskSocketClosed = (askId: string) => void this.activeAskSockets.delete(askId);

  reset() {
    this.myAsksMap = {};
    this.asksMap = {};
    this.fetches.clear();
  }
}
