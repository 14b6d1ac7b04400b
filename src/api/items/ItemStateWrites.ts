import { Constants } from '@/core/Constants';
import type { Done, Item } from '@/core/types';
import { itemRecords } from '@/records/items/records';
import { session } from '@/session/session';
import { tellTv } from '@/session/tv/tellTv';
import { aboveServices } from '../aboveServices';
import { ItemWrites } from './ItemWrites';

const notOwned = { message: "Item doesn't belong to user", code: 1 };

/**
 * Saving, finishing, recommending and disliking. Each shows at once and sends only what it changes; what is refused is
 * taken back, and the caller tells the user.
 */
export class ItemStateWrites extends ItemWrites {
  bookmark(item: Item, done?: Done<Item>) {
    this.mark(item, { bookmarked: true, inProgress: false, doneIt: false }, done);
  }

  unbookmark(item: Item, done?: Done<Item>) {
    const sameSession = session.watch();
    this.remark(item, { bookmarked: false }, (error, saved) => {
      if (sameSession()) tellTv(item, { type: Constants.MULTIPEER.TYPES.UNBOOKMARK, item: saved });
      done?.(error, saved);
    });
  }

  recommend(item: Item, done?: Done<Item>) {
    this.offerNotifications(item);
    this.mark(item, { ...clubOf(item), suggestionBased: false, recommended: true }, done);
  }

  recommendUnrated(item: Item, done?: Done<Item>) {
    this.offerNotifications(item);
    const marks = { suggestionBased: false, recommended: true, fromRecSelection: true };
    this.mark(item, { ...clubOf(item), ...marks }, done);
  }

  /** Gives the user a record of the item, without saying anything about it. */
  addItemForUser(item: Item, done?: Done<Item>) {
    this.mark(item, { ...clubOf(item), suggestionBased: false, recommended: false }, done);
  }

  /** Recommends without the check for a newly unlocked category. */
  silentRecommend(item: Item, done?: Done<Item>) {
    this.mark(item, { suggestionBased: true, recommended: true }, done);
  }

  unrecommend(item: Item, done?: Done<Item>) {
    if (!this.hasItem(item)) return done?.(notOwned, null);
    this.remark(item, { recommended: false }, done);
  }

  unrecommendUnrated(item: Item, done?: Done<Item>) {
    if (!this.hasItem(item)) return done?.(notOwned, null);
    this.remark(item, { recommended: false, fromRecSelection: true }, done);
  }

  markDone(item: Item, done?: Done<Item>) {
    this.mark(item, { bookmarked: false, inProgress: false, doneIt: true }, done);
  }

  markUndone(item: Item, done?: Done<Item>) {
    this.mark(item, { doneIt: false }, done);
  }

  markDisliked(item: Item, done?: Done<Item>) {
    this.mark(item, { disliked: true }, done);
  }

  markUndisliked(item: Item, done?: Done<Item>) {
    this.mark(item, { disliked: false }, done);
  }

  markDoneAndRecommended(item: Item, done?: Done<Item>) {
    this.mark(item, { doneIt: true, suggestionBased: true, recommended: true }, done);
  }

  private mark(item: Item, marks: Item, done?: Done<Item>) {
    itemRecords.mark(item, marks, (body, answer) => this.create(body, answer), done, true);
  }

  /** The same for an item that the server has a record of. */
  private remark(item: Item, marks: Item, done?: Done<Item>) {
    itemRecords.mark(item, marks, (body, answer) => this.update(body, answer), done, true);
  }

  private offerNotifications(item: Item) {
    if (item.categories?.[0] === 'Shows') aboveServices.offerNotifications(item);
  }
}

/** In which group it happened. */
const clubOf = ({ club }: Item) => (club ? { club } : {});
