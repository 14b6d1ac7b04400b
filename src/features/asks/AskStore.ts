import { AskService } from '@/api/AskService';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { KVFilter } from '@/core/models/KVFilter';
import type { Ask, Suggestion, User } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
import { push } from '@/nav/navigationRef';
import { asks, suggestions } from '@/records/tables';
import { takeSuggestion } from '@/records/takeNested';
import { checks } from '@/session/checks';
import { session } from '@/session/session';

/** Loads asks and keeps them up to date with what others do. The records hold each ask and each suggestion once. */
export class AskStore {
  /** Asks that some view follows live. */
  private readonly activeAskSockets = new Set<string>();
  private readonly fetches = new Map<string, Promise<Ask | null>>();

  constructor(readonly rootStore: RootStore) {
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
  }

  getStoredAskById = (askId?: string): Ask | undefined => asks.get(askId);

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
    return ask && sameSession() ? (asks.get(askId) ?? null) : null;
  }

  /** Lets the user answer an ask. */
  openAddSuggestion(ask: Ask, origin?: string) {
    const title = checks.getProperCategoryTitle(ask.categories?.[0] ?? '');
    const filter = new KVFilter({ title, data: { pluralTitle: title, categories: ask.categories } });
    push('Suggest', { ask, filter, onSuggest: (suggestion) => this.onSuggest(ask._id, suggestion), origin });
  }

  /** Somebody has suggested something. */
  onSuggest(askId: string, suggestion: Suggestion) {
    takeSuggestion(askId, suggestion);
  }

  /** Somebody likes what was suggested. */
  onUpvote(user: User, suggestionId: string) {
    const suggestion = suggestions.get(suggestionId);
    const likes = suggestion?.likes ?? [];
    // Everybody has one vote.
    if (suggestion && !likes.some(({ _id }) => _id === user._id)) suggestion.likes = [...likes, user];
  }

  isAskSocketOpen = (askId: string) => this.activeAskSockets.has(askId);
  markAskSocketOpened = (askId: string) => void this.activeAskSockets.add(askId);
  markAskSocketClosed = (askId: string) => void this.activeAskSockets.delete(askId);

  reset() {
    this.fetches.clear();
  }
}
