import { action, makeObservable, observable, runInAction } from 'mobx';
import { askEvents } from '@/analytics/events/asks';
import { AskService } from '@/api/AskService';
import { FeedService } from '@/api/FeedService';
import { ItemService } from '@/api/ItemService';
import type { NewAsk } from '@/api/routes/asks';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { latest } from '@/core/latest';
import { codeOf } from '@/core/messageOf';
import { copyPresent } from '@/core/models/copyPresent';
import type { FeedbackReport } from '@/core/models/FeedbackReport';
import { KVFilter } from '@/core/models/KVFilter';
import type { Ask, Comment, Done, Failure, Item, Suggestion, User } from '@/core/types';
import type { RootStore } from '@/features/stores/RootStore';
import { push } from '@/nav/navigationRef';
import { threads } from '@/records/comments/threads';
import type { Change } from '@/records/Entry';
import { isHidden } from '@/records/isHidden';
import { voterIdsOf } from '@/records/knownPeople';
import { byVotes, suggestionsOf } from '@/records/suggestions';
import { asks, suggestions } from '@/records/tables';
import { upsertAsk, addSuggestionToAsk, deferUpsertAsk } from '@/records/upsertNested';
import { checks } from '@/session/checks';
import { drafts } from '@/session/drafts';
import { session } from '@/session/session';
import { askDraft } from './askDraft';
import { pollForCompanion } from './live/companionPoll';
import { categoryView, isOfOthers, isOwn } from './store/categoryViews';
import { commentedSuggestions } from './store/commentedSuggestions';

interface Outcome {
  error: Failure | null;
  ask: Ask | null;
}

type UpsertAsk = (ask: Ask) => Ask;

interface Band {
  feed?: { data?: Ask[] };
}

/** Used as the error if a response is empty. It has no message, so callers display their own. */
const EMPTY_RESPONSE = {};
const MY_PAGE_SIZE = 50;
const PAGE_SIZE = 100;
/** Gives the server time to create the user's own record of an item that they have suggested. */
const OWN_RECORD_DELAY_MS = 3000;

/** Each ask and suggestion is stored once, in `records/`. Promises returned by this store never reject. */
export class AskStore {
  /** Ids of asks from the app's own account. */
  private readonly korvantaIds = observable.set<string>();
  /**
   * Ids of the asks that the server has sent in lists. `getAsksForCategory` returns only these. Other stored asks, such
   * as one that the user opened from a link, may be by people whom the user has muted.
   */
  private readonly listedIds = observable.set<string>();
  /**
   * What the user has hidden or muted in this session. The server leaves such asks out of new responses, but some may
   * already be stored.
   */
  private readonly hidden = observable.array<{ report: FeedbackReport; actionType: string }>([], { deep: false });
  /**
   * Keys of the drafts of new asks that are being sent. Leaves out asks in groups: a group's page discards the draft
   * before it sends the ask, so that the user can already write another one.
   */
  readonly sending = observable.set<string>();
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

  // In the functions below, `category` is a display name: "TV & Movies", "Books" or "Podcasts".
  // `fetchMyAsksForCategory` also accepts "All".

  getStoredAskById = (askId?: string): Ask | undefined => asks.get(askId);
  hasAskLoadedForId = (askId?: string) => !!asks.get(askId);
  getAsksForCategory = categoryView(
    (record) => this.listedIds.has(record._id) && isOfOthers(record) && !this.isHidden(record),
    'createDate',
  );
  getMyAsksForCategory = categoryView((record) => isOwn(record) && !record.seedy, 'lastUpdateDate');
  getKorvantaAsksForCategory = categoryView(({ _id }) => this.korvantaIds.has(_id), 'createDate');

  getAsksForCategoryAndGenre = (category: string, genre: string) =>
    this.getAsksForCategory(category).filter(
      ({ intent }) => intent?.genres?.includes(genre) || intent?.subgenres?.includes(genre),
    );

  updateAsk = (ask?: Ask | null) => this.updateAsks([ask]);

  /** Stores the asks from a response. Skips incomplete ones. */
  updateAsks = action((found?: readonly (Ask | null | undefined)[] | null, upsert: UpsertAsk = upsertAsk) => {
    for (const ask of Array.isArray(found) ? found : []) {
      if (!ask?._id || !ask.owner) continue;
      upsert(ask);
      this.listedIds.add(ask._id);
    }
  });

  // The fetch functions from here to `loadAsk` resolve to the error, or to null once the response is stored.

  fetchMyAsksForCategory(category: string) {
    return this.fetch<{ asks?: Ask[] }>(
      (done) => FeedService.getAsksFeed(session.userId, latest, category, MY_PAGE_SIZE, done),
      ({ asks: found }, upsert) => this.updateAsks(found, upsert),
    );
  }

  /** If the response is complete, also removes asks that the server no longer lists, such as those that have ended. */
  fetchAsksForCategory(category: string) {
    return this.fetch<Band>(
      (done) => FeedService.getListOfAsks(category, PAGE_SIZE, done),
      action(({ feed }, upsert) => {
        const open = feed?.data;
        // Find the listed asks now, not before the request, because the page may have added stored ones in the
        // meantime.
        if (open && open.length < PAGE_SIZE)
          for (const { _id } of this.getAsksForCategory(category)) this.listedIds.delete(_id);
        this.updateAsks(open, upsert);
      }),
    );
  }

  fetchKorvantaAsksForCategory(category: string) {
    const known = this.getKorvantaAsksForCategory(category);
    return this.fetch<Band>(
      (done) => FeedService.getListOfKVAsks(category, PAGE_SIZE, done),
      action(({ feed }, upsert) => {
        for (const { _id } of known) this.korvantaIds.delete(_id);
        this.updateAsks(feed?.data, upsert);
        for (const { _id } of feed?.data ?? []) this.korvantaIds.add(_id);
      }),
    );
  }

  fetchAsksForCategoryAndGenre(category: string, genre: string) {
    const known = this.getAsksForCategoryAndGenre(category, genre);
    return this.fetch<Ask[]>(
      (done) => AskService.getAsksForGenre(category, genre, done),
      (found, upsert) => {
        this.updateAsks(found, upsert);
        // A missing ask may have ended or just moved to another genre. Reload the category to find out.
        if (known.some(({ _id }) => !found.some((ask) => ask._id === _id))) void this.fetchAsksForCategory(category);
      },
    );
  }

  /** Fetches an ask, even if it is stored. Concurrent callers share a request, unless `skipCache` is set. */
  loadAsk(askId: string, skipCache = false): Promise<Outcome> {
    const running = this.fetches.get(askId);
    if (running && !skipCache) return running;
    const fetch = this.fetchAsk(askId, skipCache).finally(() => {
      if (this.fetches.get(askId) === fetch) this.fetches.delete(askId);
    });
    this.fetches.set(askId, fetch);
    return fetch;
  }

  /** Same as `loadAsk`, but resolves to the ask, or to null on failure. */
  fetchRemoteAskById = async (askId: string, skipCache = false) => (await this.loadAsk(askId, skipCache)).ask;

  getOrFetchAskById = async (askId: string) => asks.get(askId) ?? (await this.fetchRemoteAskById(askId));

  async createAsk(ask: NewAsk): Promise<Outcome> {
    const draft = askDraft(ask.categories, ask.club);
    if (!ask.club) runInAction(() => this.sending.add(draft));
    return new Promise((resolve) => {
      const callback: Done<Ask> = (error, made) => {
        if (error || !made) return resolve({ error: error ?? EMPTY_RESPONSE, ask: null });
        upsertAsk({ ...made, owner: session.user });
        // Keep the draft if it contains another question: in a group, the composer has already closed, so the user may
        // have started a new one.
        if (drafts.get(draft)?.text.trim() === ask.askText) drafts.discard(draft);
        resolve({ error: null, ask: made });
      };
      AskService.create(ask, (...answer) => {
        callback(...answer);
        runInAction(() => this.sending.delete(draft));
      });
    });
  }

  /** Sends the new text after earlier changes to the ask, so that responses can't arrive out of order. */
  async editAsk(edit: { askId: string; askText: string; mentions?: string[] }): Promise<Outcome> {
    const { askId } = edit;
    const change: Change<Ask, Ask> = {
      show: {},
      send: (done) =>
        AskService.editAsk(edit, (error, changed) => done(error ?? (changed ? null : EMPTY_RESPONSE), changed)),
      fromResponse: (changed) => copyPresent(changed, ['askText', 'mentions', 'hashtags', 'intent', 'lastUpdateDate']),
      callerShowsError: true,
    };
    return new Promise((resolve) => {
      asks.change(asks.get(askId) ?? { _id: askId }, change, (error) =>
        resolve({ error: error ?? null, ask: error ? null : (asks.get(askId) ?? null) }),
      );
    });
  }

  /** Suggests an item for an ask. If it was suggested before, this adds a vote. */
  suggest(ask: Ask, item: Item, done: Done<Suggestion>) {
    // The ask may be from a feed and not stored yet. Store it, so that its card displays the suggestion.
    if (!asks.get(ask._id)) upsertAsk(ask);
    AskService.createSuggestion(ask._id, { ...item }, (error, suggestion) => {
      done(error, suggestion);
      // The ask may have been closed since it was loaded. Refetch it to find out.
      if (codeOf(error) !== undefined) void this.fetchRemoteAskById(ask._id, true);
      const { categories, thirdPartyId } = suggestion?.itemInfo ?? {};
      const category = categories?.[0];
      if (!category || !thirdPartyId) return;
      const fetchOwnItem = session.unlessEnded(() => {
        const add = ItemService.deferAddItem();
        ItemService.getUsersRecommendedItem(category, thirdPartyId, (failure, own) => {
          if (!failure && own) add(own);
        });
      });
      setTimeout(fetchOwnItem, OWN_RECORD_DELAY_MS);
    });
  }

  /** Closes an ask to new suggestions, optimistically. */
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

  openAddSuggestion(ask: Ask, origin?: string) {
    const title = checks.getProperCategoryTitle(ask.categories?.[0] ?? '');
    const filter = new KVFilter({ title, data: { pluralTitle: title, categories: ask.categories } });
    push('Suggest', { ask, filter, onSuggest: (suggestion) => this.onSuggest(suggestion, ask), origin });
  }

  onSuggest(suggestion: Suggestion | null | undefined, ask: Pick<Ask, '_id'>) {
    if (suggestion) addSuggestionToAsk(ask._id, suggestion);
  }

  /** Adds a user's vote, unless they have already voted. */
  onUpvote(user: User, suggestionId: string) {
    const suggestion = suggestions.get(suggestionId);
    if (suggestion && !voterIdsOf(suggestion).includes(user._id)) {
      suggestion.likes = [...(suggestion.likes ?? []), user];
    }
  }

  /** Stores a comment on a suggestion, even if the suggestion itself hasn't arrived yet. */
  addCommentToSuggestion = (suggestionId: string, comment: Comment) => threads.upsert([comment], suggestionId);

  /** Sorts an ask's suggestions by votes. Don't call it after each vote: rows would move under the user's finger. */
  sortSuggestionsByUpvote(askId: string) {
    const ask = asks.get(askId);
    if (ask?.suggestions?.length) ask.suggestions = byVotes(suggestionsOf(ask));
  }

  checkForVeskSuggestions = (askId: string) => pollForCompanion(this, askId);

  getSuggestionWithCommentsForAsk = (askId: string, withSilent?: boolean) =>
    commentedSuggestions(asks.get(askId), this.rootStore.commentStore, withSilent);

  reset() {
    this.fetches.clear();
    this.sending.clear();
    this.korvantaIds.clear();
    this.listedIds.clear();
    this.hidden.clear();
  }

  private isHidden = (record: Ask) =>
    this.hidden.some(({ report, actionType }) => isHidden(report, actionType, { record }));

  private fetch<T>(call: (done: Done<T>) => void, keep: (answer: T, upsert: UpsertAsk) => void) {
    const upsert = deferUpsertAsk();
    return new Promise<Failure | null>((resolve) => {
      call((error, answer) => {
        if (!error && answer) keep(answer, upsert);
        resolve(error ?? null);
      });
    });
  }

  private fetchAsk(askId: string, skipCache: boolean): Promise<Outcome> {
    return new Promise((resolve) => {
      const callback: Done<Ask> = (error, found) => {
        if (error || !found) return resolve({ error: error ?? EMPTY_RESPONSE, ask: null });
        this.sortSuggestionsByUpvote(askId);
        resolve({ error: null, ask: asks.get(askId) ?? null });
      };
      AskService.getByAskId({ askId, skipCache, callback });
    });
  }
}
