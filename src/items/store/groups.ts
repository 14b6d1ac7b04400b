import { computed, type IComputedValue, observable, observe, type ObservableMap, runInAction } from 'mobx';
import { CategoryHelper } from '@/core/CategoryHelper';
import { order } from '@/core/items/order';
import type { Item } from '@/core/types';
import { itemRecords } from './records';

type Action = 'bookmarked' | 'inProgress' | 'doneIt';

const MAIN_CATEGORIES = ['Screenplay', 'Books', 'Podcasts'];
const keyOf = order.getGroupingFunction({ category: true, action: true });
const isActedOn = (item?: Item) => Boolean(item?.bookmarked || item?.inProgress || item?.doneIt);

/** The items that the user saved, started or finished, by category and state. Follows the records one by one. */
class ItemGroups {
  private readonly groups = observable.map<string, ObservableMap<string, Item>>({}, { deep: false });
  private readonly lists = new Map<string, IComputedValue<Item[]>>();

  constructor() {
    runInAction(() => itemRecords.itemsMap.forEach((item, key) => this.move(key, undefined, item)));
    observe(itemRecords.itemsMap, (change) => {
      const before = change.type === 'add' ? undefined : change.oldValue;
      const after = change.type === 'delete' ? undefined : change.newValue;
      runInAction(() => this.move(change.name, before, after));
    });
  }

  /** Finished items by the date that they were finished, others by their last change; newest first. */
  getItemsForCategoryAndAction = (category: string, action: Action): Item[] => {
    const key = `${CategoryHelper.format(category)}_${action}`;
    let list = this.lists.get(key);
    if (!list) {
      const sort = action === 'doneIt' ? order.sortItemsByActionDate : order.sortItemsByLastUpdate;
      list = computed(() => sort(Array.from(this.groups.get(key)?.values() ?? [])), { keepAlive: true });
      this.lists.set(key, list);
    }
    return list.get();
  };

  getRecommendedItemsForCategory = (category: string) =>
    this.getItemsForCategoryAndAction(category, 'doneIt').filter((item) => item.recommended);

  getRecommendedItemsCountForCategory = (category: string) => this.getRecommendedItemsForCategory(category).length;

  getMyStuffItemsForCategory = (category: string) =>
    (['bookmarked', 'inProgress', 'doneIt'] as const).flatMap((action) =>
      this.getItemsForCategoryAndAction(category, action),
    );

  get savedItems() {
    return MAIN_CATEGORIES.flatMap((category) => this.getItemsForCategoryAndAction(category, 'bookmarked'));
  }

  getSaveCountsByCategory = () => {
    const count = (category: string) => this.getItemsForCategoryAndAction(category, 'bookmarked').length;
    return { watch: count('Screenplay'), book: count('Books'), podcast: count('Podcasts') };
  };

  private move(key: string, before?: Item, after?: Item) {
    const from = before && isActedOn(before) ? keyOf(before) : undefined;
    const to = after && isActedOn(after) ? keyOf(after) : undefined;
    if (from !== undefined && from !== to) this.groups.get(from)?.delete(key);
    if (to === undefined || !after) return;
    if (!this.groups.has(to)) this.groups.set(to, observable.map<string, Item>({}, { deep: false }));
    this.groups.get(to)?.set(key, after);
  }
}

export const itemGroups = new ItemGroups();
