import { appRatingEvents } from '@/analytics/events/appRating';
import { Constants } from '@/core/Constants';
import { Device } from '@/core/Device';
import { push } from '@/nav/navigationRef';
import { promptQueue } from '@/nav/promptQueue';
import { appRating } from '@/platform/appRating';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';

/**
 * Users are asked to rate the app once they reach one of these counts. If they reach several at once, only the one
 * listed last is reported to analytics.
 */
const CRITERIA = {
  suggestionCount: 3,
  listLikesCount: 2,
  listFollowersCount: 2,
  recommendCount: 1,
  savedCount: 1,
  dismissedCount: 1,
};
type Counts = Partial<Record<keyof typeof CRITERIA, number>>;

/** When and how often the user was asked to rate the app. Stays on the device after a sign-out. */
interface PromptRecord {
  complete: boolean;
  promptCount: number;
  lastPrompt: string;
}

const DAY_MS = 86_400_000;
const MIN_DAYS_BETWEEN = 20;
const MAX_PROMPTS = 2;

/** Asks users whether they enjoy the app, after actions such as saving an item. Skips new users. */
class AppRating {
  recommendCount = 0;
  savedCount = 0;
  dismissedCount = 0;
  /** The criterion that triggered the last prompt. */
  fulfilledCriteriaKey = '';
  /** Whether the prompt has been displayed since the app started. */
  rendered = false;
  /** Returns whether the rating prompt is open or waiting to open, so that the user isn't asked twice. */
  private isAsking = () => false;

  setup() {}

  promptRateIfNeeded(counts: Counts) {
    const isSameSession = session.createCheck();
    CacheManager.getItem<PromptRecord>(Constants.RATING_KEY, (record) => {
      if (!isSameSession() || this.isAsking()) return;
      if ((record && !this.shouldPromptRate(record)) || !isSettledIn() || !this.testCriteriaMatch(counts)) return;
      this.isAsking = isSameSession;
      promptQueue.showInTurn(() => this.showRatingPrompt(), { isDue: isSameSession });
    });
  }

  shouldPromptRate({ complete, promptCount, lastPrompt }: PromptRecord) {
    if (complete || promptCount >= MAX_PROMPTS) return false;
    return Math.round((Date.now() - Date.parse(lastPrompt)) / DAY_MS) > MIN_DAYS_BETWEEN;
  }

  testCriteriaMatch(counts: Counts) {
    const met = (Object.keys(CRITERIA) as (keyof Counts)[]).filter((key) => (counts[key] ?? 0) >= CRITERIA[key]);
    this.fulfilledCriteriaKey = met.at(-1) ?? this.fulfilledCriteriaKey;
    return met.length > 0;
  }

  showRatingPrompt() {
    const onRender = () => {
      if (this.rendered) return;
      this.rendered = true;
      appRatingEvents.showedLoveKorvantaPopup(this.reason);
    };
    push('RatingModal', { disableBack: true, onRender });
  }

  /** Opens the app store's prompt for a rating. */
  async handleLove() {
    const { reason } = this;
    const isRated = await appRating.ask();
    if (isRated) appRatingEvents.successfulAppRating(reason);
    else appRatingEvents.unsuccessfulAppRating(reason);
    this.logPrompt(isRated);
    if (isRated) CacheManager.setItem(Constants.EVENTS.NEEDS_REFER_PROMPT, 'true');
  }

  handleFeedback() {
    push('FeedbackModal', {
      disableBack: true,
      bodyText: 'Sounds like we can do better. Please tell us what we can improve.',
      trackingParams: this.reason,
    });
    this.logPrompt(false);
  }

  logPrompt(isRated: boolean) {
    CacheManager.getItem<PromptRecord>(Constants.RATING_KEY, (record) => {
      const promptCount = (record?.promptCount ?? 0) + 1;
      const complete = isRated || promptCount >= MAX_PROMPTS;
      CacheManager.setItem(Constants.RATING_KEY, { complete, promptCount, lastPrompt: new Date().toISOString() });
      this.isAsking = () => false;
    });
  }

  get reason() {
    return { criteria: this.fulfilledCriteriaKey };
  }
}

/** Returns whether the account is old enough, and the user has opened the app often enough, to ask for a rating. */
function isSettledIn() {
  const minimum = Device.isAndroid() ? 10 : 7;
  return processState.feedSessionNumber >= minimum && (processState.accountAge ?? 0) >= minimum;
}

export const RatingHelper = new AppRating();
