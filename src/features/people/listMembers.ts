import { ListService } from '@/api/ListService';
import { UserService } from '@/api/UserService';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { idOf } from '@/core/refs';
import type { Done, List, User } from '@/core/types';
import { lists } from '@/records/tables';

type Members = List['appCollaborators'];

const has = (members: Members, id: string) => !!members?.some((member) => idOf(member) === id);
const without = (members: Members, id: string) => (members ?? []).filter((member) => idOf(member) !== id);

/**
 * Returns whether a person may add items to a list. Lists created by the server are open to everyone the user follows,
 * except for excluded people.
 */
export function isInvited(list: List, { _id }: User) {
  const { isSystemList, appCollaborators, excludedUsers } = lists.of(list);
  const isMember = isSystemList ? UserService.isFollowing(_id) : has(appCollaborators, _id);
  return isMember && !has(excludedUsers, _id);
}

/**
 * Invites a person to a list, or excludes them if they are already invited. If the server created the list and the user
 * doesn't follow the person yet, follows them instead.
 */
export function toggleInvited(list: List, user: User) {
  const { _id } = user;
  const { isSystemList } = list;
  if (isSystemList && !UserService.isFollowing(_id)) return UserService.follow(_id);
  const joins = !isInvited(list, user);
  const send = (callback: Done<List>) => {
    if (!joins) ListService.excludeUsers(list._id, [_id], callback);
    else if (isSystemList) ListService.includeUsers(list._id, [_id], callback);
    else ListService.inviteUserToCustomList(list._id, _id, callback);
  };
  const show = ({ appCollaborators, excludedUsers }: List): Partial<List> => {
    const others = without(excludedUsers, _id);
    if (!joins) return { excludedUsers: [...others, user] };
    return { excludedUsers: others, appCollaborators: [...without(appCollaborators, _id), user] };
  };
  lists.change(list, { show, send }, () => EventEmitterManager.emit(null, EVENTS.TRIGGER_REFRESH_LIST));
}
