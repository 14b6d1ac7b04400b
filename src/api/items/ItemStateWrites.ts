import { Constants } from '@/core/Constants';
import type { Done, Item } from '@/core/types';
import { tellTv } from '@/session/tv/tellTv';
import { aboveServices } from '../aboveServices';
import { ItemWrites } from './ItemWrites';

const notOwned = { message: "Item doesn't belong to user", code: 1 };

/** Saving, finishing, recommending and disliking. Each write says only what it changes. */
export class ItemStateWrites extends ItemWrites {
  bookmark(item: Item, done?: Done<Item>) {
    this.create(this.prepare(item, { bookmarked: true, inProgress: false, doneIt: false }), done);
  }

  unbookmark(item: Item, done?: Done<Item>) {
    const prepared = this.prepare(item, { bookmarked: false });
    this.update(prepared, (error, saved) => {
      tellTv(prepared, { type: Constants.MULTIPEER.TYPES.UNBOOKMARK, item: saved });
      done?.(error, saved);
    });
  }

  recommend(item: Item, done?: Done<Item>) {
    this.offerNotifications(item);
    this.create(this.prepareInClub(item, { suggestionBased: false, recommended: true }), done);
  }

  recommendUnrated(item: Item, done?: Done<Item>) {
    this.offerNotifications(item);
    const flags = { suggestionBased: false, recommended: true, fromRecSelection: true };
    this.create(this.prepareInClub(item, flags), done);
  }

  /** Gives the user a record of the item, without saying anything about it. */
  addItemForUser(item: Item, done?: Done<Item>) {
    this.create(this.prepareInClub(item, { suggestionBased: false, recommended: false }), done);
  }

  /** Recommends without the check for a newly unlocked category. */
  silentRecommend(item: Item, done?: Done<Item>) {
    this.create(this.prepare(item, { suggestionBased: true, recommended: true }), done);
  }

  unrecommend(item: Item, done?: Done<Item>) {
    if (!this.hasItem(item)) return done?.(notOwned, null);
    this.update(this.prepare(item, { recommended: false }), done);
  }

  unrecommendUnrated(item: Item, done?: Done<Item>) {
    if (!this.hasItem(item)) return done?.(notOwned, null);
    this.update(this.prepare(item, { recommended: false, fromRecSelection: true }), done);
  }

  markDone(item: Item, done?: Done<Item>) {
    this.create(this.prepare(item, { bookmarked: false, inProgress: false, doneIt: true }), done);
  }

  markUndone(item: Item, done?: Done<Item>) {
    this.create(this.prepare(item, { doneIt: false }), done);
  }

  markDisliked(item: Item, done?: Done<Item>) {
    this.create(this.prepare(item, { disliked: true }), done);
  }

  markUndisliked(item: Item, done?: Done<Item>) {
    this.create(this.prepare(item, { disliked: false }), done);
  }

  markDoneAndRecommended(item: Item, done?: Done<Item>) {
    this.create(this.prepare(item, { doneIt: true, suggestionBased: true, recommended: true }), done);
  }

  /** The user's record of the item, or the item as given, with nothing but these marks. */
  private prepare = (item: Item, marks: Partial<Item>): Item => ({
    ...this.cleanItem(this.getItem(item) ?? item),
    ...marks,
  });

  /** Also says in which group it happened. */
  private prepareInClub = (item: Item, marks: Partial<Item>) =>
    this.prepare(item, item.club ? { club: item.club, ...marks } : marks);

  private offerNotifications(item: Item) {
    if (item.categories?.[0] === 'Shows') aboveServices.offerNotifications(item);
  }
}
