import { todayEvents } from '@/analytics/events/today';
import type { TrackedItem } from '@/analytics/groups/itemProps';
import { ActiveFindService } from '@/api/ActiveFindService';
import type { ShownCard } from '@/core/cardTypes';
import { overlays } from '@/nav/overlays';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { cardKeys, cardsFor } from './cards';
import type { FeedTabs } from './FeedTabs';

interface GenreProps {
  filter?: string;
  origin?: string;
  item?: TrackedItem;
}

const idOf = (category: string, genre: string) => `${category}_${genre}`;

export class GenreTabs {
  /** For each genre tab, the key of the card from which it was opened. Closing the active tab returns to that card. */
  private readonly openers = new Map<string, string | undefined>();

  constructor(private readonly feed: FeedTabs) {}

  get loadingGenreTabData() {
    return this.feed.drillDownTabs.some(({ loading }) => loading);
  }

  isGenreActive = (category: string, genre: string) => !!this.find(idOf(category, genre));

  /**
   * Opens a genre's tab, or activates it if it is already open. Closes it again if it has no titles or fails to load.
   */
  addGenreTab = async (category: string, genre: string, props?: GenreProps) => {
    const id = idOf(category, genre);
    if (this.find(id)) return this.feed.setActiveTab(id);

    const categories = category === 'Screenplay' ? ['Movies', 'Shows'] : [category];
    const from = this.feed.activeTab;
    const rootTab = this.find(from)?.rootTab ?? from;
    const data: ShownCard[] = [{ type: 'loading', id: 'loading', categories, tab: id }];
    todayEvents.interactedWithGenreFilter({ ...props, filter: genre, action: 'open' });
    this.openers.set(id, this.feed.keyInView());
    this.feed.changeGenreTabs((tabs) => [...tabs, { id, title: genre, data, rootTab, removable: true, loading: true }]);
    this.feed.setActiveTab(id);
    ignoreSecondTap();

    const items = await ActiveFindService.intentfulSearch('', { categories, genres: [genre] }).catch(() => null);
    // The tab may have been closed since, and even reopened.
    if (this.find(id)?.data !== data) return;
    const cards = cardsFor(id, items, 'item');
    if (cards.length) {
      this.feed.changeGenreTabs((tabs) =>
        tabs.map((tab) => (tab.id === id ? { ...tab, data: cards, loading: false } : tab)),
      );
    } else {
      const wasActive = this.feed.isTabActive(id);
      this.close(id);
      if (wasActive && !this.feed.returnTo(this.openers.get(id))) this.feed.setActiveTab(from);
      const bodyText = items
        ? `There are no titles in ${genre} yet.`
        : `${genre} couldn’t be loaded. Please try again.`;
      overlays.showToast({ position: 'flex-start', pointerEvents: 'auto', bodyText });
    }
  };

  removeGenreTab = (category: string, genre: string, props?: GenreProps) =>
    this.removeDrillDownTab(idOf(category, genre), { ...props, filter: genre });

  /** Closes a genre's tab. Keeps the card in view unless it belongs to that tab. */
  removeDrillDownTab = (id: string, props?: GenreProps) => {
    const tab = this.find(id);
    if (!tab) return;
    todayEvents.interactedWithGenreFilter({ ...props, action: 'close' });
    if (this.feed.isTabActive(id) && !this.feed.returnTo(this.openers.get(id))) this.feed.goToPreviousTab();
    this.close(id);
    ignoreSecondTap();
  };

  private find = (id: string) => this.feed.drillDownTabs.find((tab) => tab.id === id);

  private close(id: string) {
    // Closing another genre tab returns to the card from which it was opened. If that card is in this tab, it is about
    // to disappear. So use the card from which this tab was opened instead.
    const keys = cardKeys(this.find(id)?.data ?? []);
    for (const [other, opener] of this.openers)
      if (opener && keys.includes(opener)) this.openers.set(other, this.openers.get(id));
    this.feed.changeGenreTabs((tabs) => tabs.filter((tab) => tab.id !== id));
  }
}
