import { action, makeObservable, observable } from 'mobx';
import { askEvents } from '@/analytics/events/asks';
import { AskService } from '@/api/AskService';
import { FeedService } from '@/api/FeedService';
import { ItemService } from '@/api/ItemService';
import type { NewAsk } from '@/api/routes/asks';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { latest } from '@/core/latest';
import { codeOf } from '@/core/messageOf';
import type { FeedbackReport } from '@/core/models/FeedbackReport';
import { KVFilter } from '@/core/models/KVFilter';
import type { Ask, Comment, Done, Failure, Item, Suggestion, User } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
import { push } from '@/nav/navigationRef';
import { threads } from '@/records/comments/threads';
import { isHidden } from '@/records/isHidden';
import { voterIdsOf } from '@/records/knownPeople';
import { byVotes, suggestionsOf } from '@/records/suggestions';
import { asks, suggestions } from '@/records/tables';
import { upsertAsk, addSuggestionToAsk } from '@/records/upsertNested';
import { checks } from '@/session/checks';
import { drafts } from '@/session/drafts';
import { session } from '@/session/session';
import { askDraft } from './composer/askDraft';
import { waitForCompanion } from './live/companionPoll';
import { categoryView, isOfOthers, isOwn } from './store/categoryViews';
import { commentedSuggestions } from './store/commentedSuggestions';

interface Outcome {
  error: Failure | null;
  ask: Ask | null;
}

interface Band {
  feed?: { data?: Ask[] };
}

/** Has no words for the user. */
const NO_ANSWER = {};
const MY_PAGE = 50;
const PAGE = 100;
/** The server writes the user's own record of a suggested item a moment after the suggestion. */
const OWN_RECORD_MS = 3000;

/**
 * Loads asks, changes them, and keeps them up to date with what others do. The records hold each ask and each suggestion
 * once. No promise is rejected.
 */
export class AskStore {
  /** Asks of the app's own account. */
  private readonly korvantaIds = observable.set<string>();
  /** What the user has hidden or muted in this run. The service leaves it out, but what came before is still held. */
  private readonly hidden = observable.array<{ report: FeedbackReport; actionType: string }>([], { deep: false });
  private readonly fetches = new Map<string, Promise<Outcome>>();

  constructor(readonly rootStore: RootStore) {
    makeObservable(this, { reset: action });
    EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => this.reset());
    EventEmitterManager.addListener(
      null,
      'PreferenceService.updated',
      action(([news]) => {
        if (news) this.hidden.push(news);
        else this.hidden.clear();
      }),
    );
  }

  // What is held. A category goes by its name on screen: "TV & Movies", "Books", "Podcasts".

  getStoredAskById = (askId?: string): Ask | undefined => asks.get(askId);
  hasAskLoadedForId = (askId?: string) => !!asks.get(askId);
  getAsksForCategory = categoryView((record) => isOfOthers(record) && !this.isHidden(record), 'createDate');
  getMyAsksForCategory = categoryView(isOwn, 'lastUpdateDate');
  getKorvantaAsksForCategory = categoryView(({ _id }) => this.korvantaIds.has(_id), 'createDate');

  getAsksForCategoryAndGenre = (category: string, genre: string) =>
    this.getAsksForCategory(category).filter(
      ({ intent }) => intent?.genres?.includes(genre) || intent?.subgenres?.includes(genre),
    );

  // Loading.

  updateAsk = (ask?: Ask | null) => this.updateAsks([ask]);

  /** Takes in asks that came with something else. */
  updateAsks = action((found?: readonly (Ask | null | undefined)[] | null) => {
    if (Array.isArray(found)) for (const ask of found) if (ask?._id && ask.owner) upsertAsk(ask);
  });

  // The following give why it failed, or null once the records hold what came.

  fetchMyAsksForCategory(category: string) {
    return this.fetch<{ asks?: Ask[] }>(
      (done) => FeedService.getAsksFeed(session.userId, latest, category, MY_PAGE, done),
      ({ asks: found }) => this.updateAsks(found),
    );
  }

  fetchAsksForCategory(category: string) {
    return this.fetch<Band>(
      (done) => FeedService.getListOfAsks(category, PAGE, done),
      ({ feed }) => this.updateAsks(feed?.data),
    );
  }

  fetchKorvantaAsksForCategory(category: string) {
    return this.fetch<Band>(
      (done) => FeedService.getListOfKVAsks(category, PAGE, done),
      action(({ feed }) => {
        this.updateAsks(feed?.data);
        for (const { _id } of feed?.data ?? []) this.korvantaIds.add(_id);
      }),
    );
  }

  fetchAsksForCategoryAndGenre(category: string, genre: string) {
    return this.fetch<Ask[]>((done) => AskService.getAsksForGenre(category, genre, done), this.updateAsks);
  }

  /** Brings an ask up to date, or tells why it can't be had. Several views ask once. */
  loadAsk(askId: string, skipCache = false): Promise<Outcome> {
    const running = this.fetches.get(askId);
    if (running && !skipCache) return running;
    const fetch = this.fetchAsk(askId, skipCache).finally(() => {
      if (this.fetches.get(askId) === fetch) this.fetches.delete(askId);
    });
    this.fetches.set(askId, fetch);
    return fetch;
  }

  /** Gives the held ask as the server has it now, or null when it can't be had. */
  fetchRemoteAskById = async (askId: string, skipCache = false) => (await this.loadAsk(askId, skipCache)).ask;

  getOrFetchAskById = async (askId: string) => asks.get(askId) ?? (await this.fetchRemoteAskById(askId));

  // What the user does with an ask.

  async createAsk(ask: NewAsk): Promise<Outcome> {
    return new Promise((resolve) => {
      AskService.create(ask, (error, made) => {
        if (error || !made) return resolve({ error: error ?? NO_ANSWER, ask: null });
        upsertAsk({ ...made, owner: session.user });
        drafts.discard(askDraft(ask.categories, ask.club));
        resolve({ error: null, ask: made });
      });
    });
  }

  async editAsk(edit: { askId: string; askText: string; mentions?: string[] }): Promise<Outcome> {
    return new Promise((resolve) => {
      AskService.editAsk(edit, (error, changed) => {
        if (error || !changed) return resolve({ error: error ?? NO_ANSWER, ask: null });
        resolve({ error: null, ask: upsertAsk(changed) });
      });
    });
  }

  /** Offers an item in answer to an ask; for one that is there already it is a vote. */
  suggest(ask: Ask, item: Item, done: Done<Suggestion>) {
    AskService.createSuggestion(ask._id, { ...item }, (error, suggestion) => {
      done(error, suggestion);
      // Whoever is refused may have missed that the ask has ended.
      if (codeOf(error) !== undefined) void this.fetchRemoteAskById(ask._id, true);
      const { categories, thirdPartyId } = suggestion?.itemInfo ?? {};
      const category = categories?.[0];
      if (!category || !thirdPartyId) return;
      const fetchOwnItem = session.unlessEnded(() =>
        ItemService.getUsersRecommendedItem(category, thirdPartyId, (failure, own) => {
          if (!failure && own) ItemService.addItem(own);
        }),
      );
      setTimeout(fetchOwnItem, OWN_RECORD_MS);
    });
  }

  /** Nobody needs to suggest any more. It shows at once. */
  closeAsk(askId: string, origin?: string) {
    const ask = asks.get(askId);
    if (!ask) return;
    asks.change<Ask>(
      ask,
      { show: { open: false }, send: (done) => AskService.closeAsk(askId, done) },
      (error, closed) => {
        if (!error && closed) askEvents.closedAsk({ ask: closed, origin });
      },
    );
  }

  /** Whether the user may add a suggestion to an ask, or an option to a poll. */
  canSuggest = (ask: Ask) => (ask.poll ? checks.isVorlinBuild() && isOwn(ask) : ask.open !== false);

  /** Lets the user answer an ask. */
  openAddSuggestion(ask: Ask, origin?: string) {
    const title = checks.getProperCategoryTitle(ask.categories?.[0] ?? '');
    const filter = new KVFilter({ title, data: { pluralTitle: title, categories: ask.categories } });
    push('Suggest', { ask, filter, onSuggest: (suggestion) => this.onSuggest(suggestion, ask), origin });
  }

  // What others do, and what came of the user's own suggestions and votes.

  onSuggest(suggestion: Suggestion | null | undefined, ask: Pick<Ask, '_id'>) {
    if (suggestion) addSuggestionToAsk(ask._id, suggestion);
  }

  /** Everybody has one vote. */
  onUpvote(user: User, suggestionId: string) {
    const suggestion = suggestions.get(suggestionId);
    if (suggestion && !voterIdsOf(suggestion).includes(user._id)) {
      suggestion.likes = [...(suggestion.likes ?? []), user];
    }
  }

  /** A comment may come before the suggestion that it is on. */
  addCommentToSuggestion = (suggestionId: string, comment: Comment) => threads.upsert([comment], suggestionId);

  /** Puts the most liked first. Votes that come later change no order, or rows would jump under the user's finger. */
  sortSuggestionsByUpvote(askId: string) {
    const ask = asks.get(askId);
    if (ask?.suggestions?.length) ask.suggestions = byVotes(suggestionsOf(ask));
  }

  /** Keeps an ask fresh until the companion has answered it. */
  checkForVeskSuggestions = (askId: string) => waitForCompanion(this, askId);

  getSuggestionWithCommentsForAsk = (askId: string, withSilent?: boolean) =>
    commentedSuggestions(asks.get(askId), this.rootStore.commentStore, withSilent);

  reset() {
    this.fetches.clear();
    this.korvantaIds.clear();
    this.hidden.clear();
  }

  private isHidden = (record: Ask) =>
    this.hidden.some(({ report, actionType }) => isHidden(report, actionType, { record }));

  private fetch<T>(call: (done: Done<T>) => void, keep: (answer: T) => void) {
    return new Promise<Failure | null>((resolve) => {
      call((error, answer) => {
        if (!error && answer) keep(answer);
        resolve(error ?? null);
      });
    });
  }

  private fetchAsk(askId: string, skipCache: boolean): Promise<Outcome> {
    return new Promise((resolve) => {
      const callback: Done<Ask> = (error, found) => {
        if (error || !found) return resolve({ error: error ?? NO_ANSWER, ask: null });
        this.sortSuggestionsByUpvote(askId);
        resolve({ error: null, ask: asks.get(askId) ?? null });
      };
      AskService.getByAskId({ askId, skipCache, callback });
    });
  }
}
