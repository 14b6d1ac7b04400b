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
 * What several screens share. One for the life of the process; each store empties itself on "loggedOut".
 * A store may keep the root that it is given, but must not reach a later store while it is being made.
 */
export class RootStore {
  itemStore = Object.assign(new ItemStore(), { rootStore: this as RootStore });
  listStore = new ListStore(this);
  liveEventStore = new LiveEventStore(this);
  savesFilterStore = new SavesFilterStore(this);
  onboardStore = new OnboardStore();
  commentStore = new CommentStore(this);
  askStore = new AskStore(this);
  veskStore = new VeskStore(this);
  clubsState = new ClubsState(this);
  todayStore = new TodayStore(this);
  arcadeStore = new ArcadeStore(this);
}

export const globalRootStore = new RootStore();
