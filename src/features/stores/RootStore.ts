import { ArcadeStore } from '@/features/arcade/ArcadeStore';
import { AskStore } from '@/features/asks/AskStore';
import { VeskStore } from '@/features/asks/VeskStore';
import { CommentStore } from '@/features/comments/CommentStore';
import { ClubsState } from '@/features/groups/ClubsState';
import { ItemStore } from '@/features/items/ItemStore';
import { ListStore } from '@/features/lists/ListStore';
import { LiveEventStore } from '@/features/live/LiveEventStore';
import { OnboardStore } from '@/features/onboarding/OnboardStore';
import { SavesFilterStore } from '@/features/saves/SavesFilterStore';
import { TodayStore } from '@/features/today/TodayStore';

/**
 * All stores but `itemStore` are created on first use. They live as long as the process and reset themselves when the
 * user signs out.
 */
export class RootStore {
  private readonly made = new Map<object, object>();

  private the<Store extends object>(Type: new (root: RootStore) => Store): Store {
    const store = (this.made.get(Type) as Store | undefined) ?? new Type(this);
    this.made.set(Type, store);
    return store;
  }

  itemStore = Object.assign(new ItemStore(), { rootStore: this as RootStore });
  get listStore() {
    return this.the(ListStore);
  }
  get liveEventStore() {
    return this.the(LiveEventStore);
  }
  get savesFilterStore() {
    return this.the(SavesFilterStore);
  }
  get onboardStore() {
    return this.the(OnboardStore);
  }
  get commentStore() {
    return this.the(CommentStore);
  }
  get askStore() {
    return this.the(AskStore);
  }
  get veskStore() {
    return this.the(VeskStore);
  }
  get clubsState() {
    return this.the(ClubsState);
  }
  get todayStore() {
    return this.the(TodayStore);
  }
  get arcadeStore() {
    return this.the(ArcadeStore);
  }
}

export const globalRootStore = new RootStore();
