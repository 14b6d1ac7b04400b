import { action, computed, makeObservable, observable } from 'mobx';
import type { ShownCard } from '@/core/cardTypes';
import { CacheManager } from '@/session/cache/CacheManager';
import { ownership } from '@/session/ownership';
import { categoryOf } from './cards';

export type FilterCategory = 'Screenplay' | 'Books' | 'Podcasts';

const KEY = 'todayActiveCategories';
/** The categories that were unlocked when the user last changed the filters. */
const UNLOCKED_KEY = 'todayUnlockedCategories';
const ALL: FilterCategory[] = ['Screenplay', 'Books', 'Podcasts'];

/** The categories that the Today tab shows. If none are chosen, it shows all of them. */
export class CategoryFilters {
  isScreenplayActive = true;
  isBooksActive = true;
  isPodcastsActive = true;

  constructor() {
    makeObservable(this, {
      isScreenplayActive: observable,
      isBooksActive: observable,
      isPodcastsActive: observable,
      categoryFilters: computed,
      activeCategories: computed,
      set: action,
    });
  }

  get categoryFilters() {
    return [
      { title: 'TV & Movies', active: this.isScreenplayActive },
      { title: 'Books', active: this.isBooksActive },
      { title: 'Podcasts', active: this.isPodcastsActive },
    ];
  }

  get activeCategories(): FilterCategory[] {
    return ALL.filter((_, at) => this.categoryFilters[at]?.active);
  }

  get allCategoriesActive() {
    return [0, ALL.length].includes(this.activeCategories.length);
  }

  get activeCategoriesDisplay() {
    const shown = this.categoryFilters.filter(({ active }) => active || this.allCategoriesActive);
    return shown.map(({ title }) => title).join(', ');
  }

  includes = (category: FilterCategory) => this.allCategoriesActive || this.activeCategories.includes(category);

  /**
   * Returns the cards in the chosen categories, and all unlock cards. Leaves out cards in unknown categories, even if
   * all categories are chosen.
   */
  pick(cards: ShownCard[]) {
    const shown: (string | undefined)[] = this.allCategoriesActive ? ALL : this.activeCategories;
    return cards.filter((card) => card.type === 'unlockCat' || shown.includes(categoryOf(card)));
  }

  set(screenplay: boolean, books: boolean, podcasts: boolean) {
    this.isScreenplayActive = screenplay;
    this.isBooksActive = books;
    this.isPodcastsActive = podcasts;
  }

  setCategoryFilters = (screenplay: boolean, books: boolean, podcasts: boolean) => {
    this.set(screenplay, books, podcasts);
    CacheManager.setItem(KEY, this.activeCategories);
    CacheManager.setItem(UNLOCKED_KEY, ownership.getUnlockedCategories());
  };

  turnCategoryFilterOn = (category: string) => {
    if (!ALL.some((one) => one === category)) return;
    const [screenplay, books, podcasts] = ALL.map((one) => one === category || this.includes(one));
    this.setCategoryFilters(!!screenplay, !!books, !!podcasts);
  };

  /**
   * Restores the user's last choice, or else chooses the unlocked categories. Also chooses those that the user has
   * unlocked since, for example on another device.
   */
  async initializeCategories(isWanted: () => boolean) {
    const stored = await CacheManager.getItemWithPromise<string[]>(KEY);
    const before = await CacheManager.getItemWithPromise<string[]>(UNLOCKED_KEY);
    if (!isWanted()) return;
    const unlocked = ownership.getUnlockedCategories();
    // An empty list means all categories.
    const isNew = (title: string) => !!stored?.length && unlocked.includes(title) && before?.includes(title) === false;
    const isOn = (category: string, title: string) =>
      stored ? stored.includes(category) || isNew(title) : unlocked.includes(title);
    this.set(isOn('Screenplay', 'TV & Movies'), isOn('Books', 'Books'), isOn('Podcasts', 'Podcasts'));
  }
}
