import { GroupCreationService } from '@/api/GroupCreationService';
import type { Club } from '@/core/types';
import { categoryLabel } from '@/features/groups/create/categoryLabel';
import { createGroup } from '@/features/groups/create/createGroup';
import { openContacts } from '@/features/groups/invite/openContacts';
import { saveGroup } from '@/features/groups/saveGroup';
import { inviteByText } from '@/features/people/inviteByText';

interface Invitee {
  name: string;
  phoneNumber: string[];
}

/** For tests and tools: a group as an object with methods. The app's screens call plain functions instead. */
export class GroupCreationBaseController {
  selectedContacts: Invitee[] = [];
  group: Partial<Club> = {};

  transitionToContactsScreen = () => openContacts(this.group as Club);
  inviteContactsToGroup = (groupId = this.group._id ?? '') =>
    GroupCreationService.inviteContacts(groupId, this.selectedContacts);
}

export class GroupCreationController extends GroupCreationBaseController {
  readonly category: string;
  groupTitle = '';
  groupGradientName = 'orange';

  constructor(category?: string) {
    super();
    this.category = categoryLabel(category);
  }

  /** If the group can't be created, rejects with `{error}`. */
  async createNewGroup() {
    const { category, groupTitle: name, groupGradientName: gradientName } = this;
    const club = await createGroup({ category, name, gradientName });
    if (club) this.group = club;
    return club;
  }
}

export class GroupInviteContactController extends GroupCreationBaseController {
  readonly category: string;
  readonly groupId: string;
  groupTitle: string;

  constructor(override group: Club) {
    super();
    this.category = categoryLabel(group.category);
    this.groupId = group._id;
    this.groupTitle = group.name ?? '';
  }
}

export class GroupEditingController extends GroupInviteContactController {
  groupDescription = this.group.description ?? '';
  groupGradientName = this.group.gradientName ?? 'orange';
  activityFeedDisabled = !!this.group.disabledClubActivityFeed;

  /** Resolves with the error, if any. */
  saveGroupEdit = () =>
    saveGroup(this.group, {
      name: this.groupTitle,
      description: this.groupDescription,
      gradientName: this.groupGradientName,
      disabledClubActivityFeed: this.activityFeedDisabled,
    });
}

export class InviteContactsController extends GroupCreationBaseController {
  inviteContact = ({ name, phoneNumber: [number = ''] }: Invitee) => inviteByText(number, name.split(' ')[0] ?? '');
}
