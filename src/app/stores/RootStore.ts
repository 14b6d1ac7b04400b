import { OnboardStore } from '@/account/onboarding/OnboardStore';
import { ArcadeStore } from '@/arcade/ArcadeStore';
import { AskStore } from '@/asks/AskStore';
import { VeskStore } from '@/asks/vesk/VeskStore';
import { CommentStore } from '@/comments/CommentStore';
import { globalItemStore } from '@/items/ItemStore';
import { ListStore } from '@/lists/ListStore';
import { LiveEventStore } from '@/live/LiveEventStore';
import { SavesFilterStore } from '@/saves/SavesFilterStore';
import { TodayStore } from '@/today/TodayStore';

/**
 * What several screens share. One for the life of the process; each store empties itself on "loggedOut".
 * A store may keep the root that it is given, but must not reach a later store while it is being made.
 */
export class RootStore {
  itemStore = Object.assign(globalItemStore, { rootStore: this as RootStore });
  listStore = new ListStore(this);
  liveEventStore = new LiveEventStore(this);
  savesFilterStore = new SavesFilterStore(this);
  onboardStore = new OnboardStore();
  commentStore = new CommentStore(this);
  askStore = new AskStore(this);
  veskStore = new VeskStore(this);
  todayStore = new TodayStore(this);
  arcadeStore = new ArcadeStore(this);
}

export const globalRootStore = new RootStore();
