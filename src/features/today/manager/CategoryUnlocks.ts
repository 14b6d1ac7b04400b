import { makeObservable, observableRef, runInAction } from 'mobx';
import { ItemService } from '@/api/ItemService';
import { isScreenplayCategory } from '@/core/isScreenplayCategory';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';

const INTERESTS_KEY = 'Today.Interests';
const SEEN_KEY = 'Today.UnlockedDisplayedDates';
/** The order in which locked categories are offered. */
const OFFERED = ['screenplay', 'Books', 'Podcasts'] as const;
const HOUR_MS = 3_600_000;
const DAYS_UNTIL_OFFERED_AGAIN = 14;

type Category = (typeof OFFERED)[number];
interface Interest {
  category: string;
  unlocked: boolean;
}
type SeenDates = Record<string, string | null>;

const allLocked = (): Interest[] =>
  ['screenplay', 'Podcasts', 'Books'].map((category) => ({ category, unlocked: false }));
const neverSeen = (): SeenDates => ({ screenplay: null, Podcasts: null, Books: null });

/**
 * Whether to offer a locked category. The offer stays for half a day after the user first saw it, and returns two weeks
 * later.
 */
function isDue(seen?: string | null) {
  if (!seen) return true;
  const hours = Math.round(Math.abs(Date.now() - Date.parse(seen)) / HOUR_MS);
  const days = Math.round(hours / 24);
  return days === 0 || days >= DAYS_UNTIL_OFFERED_AGAIN;
}

/**
 * Whether the user has liked enough titles to unlock a category. Titles that they have only picked for this don't count,
 * because they may have left before the server unlocked the category.
 */
const hasLikedEnough = (category: string) =>
  ItemService.getMyRecommendedItemsFor(category === 'screenplay' ? 'Screenplay' : category).length >=
  ItemService.getMinimumRecForCategory(category);

/**
 * Stores which categories of the Today tab the user has unlocked, and when the user first saw the offer to unlock each
 * of the others.
 */
export class CategoryUnlocks {
  interests = allLocked();
  lockedLastSeenDates = neverSeen();
  private _finishedSetup = false;
  private setUps = 0;

  constructor() {
    makeObservable(this, { interests: observableRef });
    void this.setUp();
  }

  /**
   * Unlocks the categories that the user is interested in, or in which they have liked enough items. Never locks any.
   */
  setupWithInterestCheck = () => {
    const { interestProfile } = session.user;
    if (!interestProfile) return;
    const wanted = new Set(Object.keys(interestProfile));
    if (wanted.has('Movies') && wanted.has('Shows')) wanted.add('screenplay');
    runInAction(() => {
      this.interests = this.interests.map(({ category, unlocked }) => ({
        category,
        unlocked: unlocked || wanted.has(category) || hasLikedEnough(category),
      }));
    });
    this._saveStatus();
  };

  isCategoryUnlocked = (category: string) =>
    this.getUnlockedCategoriesAsArray().includes(isScreenplayCategory(category) ? 'screenplay' : category);

  getUnlockedCategoriesAsArray = () =>
    this.interests.filter(({ unlocked }) => unlocked).map(({ category }) => category);

  getTodayUnlockCategory = (): Category | null => {
    const unlocked = this.getUnlockedCategoriesAsArray();
    const isOffered = (category: Category) => !unlocked.includes(category) && isDue(this.lockedLastSeenDates[category]);
    return OFFERED.find(isOffered) ?? null;
  };

  trackSeenDateForCategory = (category: string) => {
    if (this.lockedLastSeenDates[category]) return;
    this.lockedLastSeenDates = { ...this.lockedLastSeenDates, [category]: new Date().toISOString() };
    this._saveStatus();
  };

  reset = () => {
    this.take(allLocked(), neverSeen());
    this._saveStatus();
    this._finishedSetup = false;
    void this.setUp();
  };

  private async setUp() {
    const own = ++this.setUps;
    const interests = await CacheManager.getItemWithPromise<Interest[]>(INTERESTS_KEY);
    const seen = await CacheManager.getItemWithPromise<SeenDates>(SEEN_KEY);
    if (own !== this.setUps) return;
    this.take(interests ?? allLocked(), seen ?? neverSeen());
    this._finishedSetup = true;
    // The user may have signed in while the stored state was loading.
    this.setupWithInterestCheck();
  }

  private take(interests: Interest[], seen: SeenDates) {
    runInAction(() => (this.interests = interests));
    this.lockedLastSeenDates = seen;
  }

  private _saveStatus() {
    if (!this._finishedSetup) return;
    CacheManager.setItem(INTERESTS_KEY, this.interests);
    CacheManager.setItem(SEEN_KEY, this.lockedLastSeenDates);
  }
}
