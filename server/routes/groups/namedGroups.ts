import { assign } from '../../data/assign';
import { newId } from '../../data/ids';
import type { GroupRecord } from '../../data/liveTypes';
import { type Call, me } from '../../http/Call';
import { family } from '../../http/family';
import { Problem } from '../../http/Problem';
import { ids, needed, record } from '../../http/read';
import { follow } from '../../records/following';
import { storeNote } from '../../records/notes';
import { card, cards, findUser, ownUser } from '../../records/users';

const view = ({ visible }: Call, { _id, title, archived, owner, members }: GroupRecord) => ({
  _id,
  title,
  archived,
  owner: card(visible, owner),
  members: cards(visible, members),
});

function found(call: Call) {
  const group = call.visible.groups.get(call.params.groupId);
  if (!group) throw new Problem('This group does not exist.');
  return group;
}

function owned(call: Call) {
  const group = found(call);
  if (group.owner !== me(call)._id) throw new Problem('Only its owner can change this group.');
  return group;
}

/** Invited users can add themselves. Only the owner can add others. */
function add(call: Call) {
  const { world } = call.service;
  const group = found(call);
  const user = findUser(call.visible, call.params.userId ?? '');
  const isInvited = user === me(call) && group.invited.includes(user._id);
  if (!isInvited && group.owner !== me(call)._id) throw new Problem('Only its owner can add people to this group.');
  if (!group.members.includes(user._id)) {
    const owner = findUser(call.visible, group.owner);
    if (group.autoFollow && isInvited) follow(world, user, owner);
    group.members = [...group.members, user._id];
    group.invited = group.invited.filter((id) => id !== user._id);
  }
  return { group: view(call, group), user: user === me(call) ? ownUser(user) : card(call.visible, user._id) };
}

const own = (call: Call) => call.visible.groups.where((group) => group.members.includes(me(call)._id));

/** Named groups of friends. They have no page or posts, unlike the groups that the service calls clubs. */
export const namedGroups = family({
  'POST groupsPath': (call) => {
    const sent = record(call.body.group);
    const { _id } = me(call);
    const title = needed(sent.title, 'The title', 100);
    const group = { title, owner: _id, members: [_id], invited: [], autoFollow: sent.autoFollow === true };
    const made = { _id: newId(), ...group, archived: false, createDate: new Date().toISOString() };
    return { group: view(call, call.service.world.groups.add(made)) };
  },
  'GET getGroupByIdPath': (call) => ({ group: view(call, found(call)) }),
  'GET getActiveGroupsPath': (call) => ({
    groups: own(call)
      .filter(({ owner }) => owner === me(call)._id)
      .map((group) => view(call, group)),
  }),
  'GET getAllGroupsPath': (call) => ({ groups: own(call).map((group) => view(call, group)) }),
  'PUT addUserToGroupPath': add,
  'POST inviteFollowersToGroupPath': (call) => {
    const group = owned(call);
    const wanted = ids(call.body.followerIds).filter((id) => me(call).followers.includes(id));
    group.invited = [...new Set([...group.invited, ...wanted])].filter((id) => !group.members.includes(id));
    storeNote(call.service.world, 'invitation', me(call)._id, { group: group._id, count: wanted.length });
    return { group: view(call, group) };
  },
  'POST deleteGroupPath': (call) => ({ group: view(call, assign(owned(call), { archived: true })) }),
});
