import { groupEvents } from '@/analytics/events/groups';
import { AskService } from '@/api/AskService';
import { ClubsService } from '@/api/ClubsService';
import { identity } from '@/core/items/identity';
import { codeOf, messageOf } from '@/core/messageOf';
import { nameOf } from '@/core/nameOf';
import { idOf } from '@/core/refs';
import { sentence } from '@/core/text/sentence';
import type { Ask, Club, Done, Failure, Item, List, Suggestion } from '@/core/types';
import { globalRootStore } from '@/features/stores/RootStore';
import { overlays } from '@/nav/overlays';
import { ignoreSecondTap } from '@/platform/doubleTaps';
import { itemRecords } from '@/records/items/records';
import { asks, suggestions } from '@/records/tables';
import { membership } from '@/session/membership';
import { session } from '@/session/session';

const others = ({ likes }: Suggestion) => (likes ?? []).filter((voter) => idOf(voter) !== session.userId);

/** Votes for a suggestion by suggesting its item again, which the server counts as a vote. */
export function voteFor(suggestion: Suggestion, ask: Ask, item: Item, done: Done<Suggestion>) {
  const { user } = session;
  const { askStore } = globalRootStore;
  const show = (known: Suggestion) => ({ likes: [...others(known), user] });
  suggestions.change(
    suggestion,
    { show, send: (callback: Done<Suggestion>) => askStore.suggest(ask, item, callback) },
    done,
  );
}

/** Removes a suggestion from its ask if the server has done so, because this was its last vote. */
function removeIfWithdrawn({ _id, parentAsk }: Suggestion) {
  if (!parentAsk || typeof parentAsk === 'string') return;
  const isIt = (one: Suggestion | string) => idOf(one) === _id;
  const ask = asks.get(parentAsk._id);
  if (!ask?.suggestions || !parentAsk.suggestions || parentAsk.suggestions.some(isIt)) return;
  ignoreSecondTap();
  ask.suggestions = ask.suggestions.filter((one) => !isIt(one));
}

export function takeVoteBack(suggestion: Suggestion, ask: Ask | undefined, done: Done<Suggestion>) {
  const change = {
    show: (known: Suggestion) => ({ likes: others(known) }),
    send: (callback: Done<Suggestion>) => AskService.removeSuggestion(suggestion._id, callback),
  };
  suggestions.change(suggestion, change, (error, changed) => {
    done(error, changed);
    if (!error && changed) removeIfWithdrawn(changed);
    // A poll may have ended since it was loaded. Refetch it to find out.
    if (ask && codeOf(error) !== undefined) void globalRootStore.askStore.fetchRemoteAskById(ask._id, true);
  });
}

/** Adds an item to a list. For built-in lists, calls back without a result if the user already has the item. */
export function putInList(item: Item, list: List, done: Done<Item>) {
  const { itemStore, listStore } = globalRootStore;
  if (!list.isSystemList) return listStore.addItemToList(item, list, done);
  if (itemRecords.hasItem(item)) return done();
  itemStore.addItemForUserIfNeeded(identity.newToUser(item), done);
}

export function joinOrLeave(club: Club, done: () => void) {
  const joins = !membership.isMember(club._id);
  const callback = (error?: Failure | null) => {
    done();
    if (error) {
      const failed = `There was an error ${joins ? 'joining' : 'leaving'} ${nameOf(club, 'the group')}`;
      return overlays.simpleAlert('Oops!', messageOf(error, `${sentence(failed)} Please try again.`));
    }
    const event = { club, origin: `My Groups | ${club.name}` };
    if (joins) {
      groupEvents.joinedClub(event);
      membership.joinClub(club._id);
    } else {
      groupEvents.leftClub(event);
      membership.leaveClub(club._id);
    }
  };
  if (joins) ClubsService.join(club._id, null, callback);
  else ClubsService.leave(club._id, callback);
}
