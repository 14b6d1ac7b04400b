import type { Club } from '@/core/types';
import type { RouteParams } from '@/nav/params';
import { promptQueue } from '@/nav/promptQueue';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { stageList } from '@/session/stages/stageList';

interface About {
  club: Club;
}

const welcomeTo = ({ _id }: Club) => `onboarding.groups.joinModal${_id}`;
const opened = ({ _id }: Club) => `onboarding.group.pipIndicator${_id}`;
const invitationTo = ({ _id }: Club) => `onboarding.group.privateGroupJoinPromptModal_${_id}`;
const starterOf = ({ _id }: Club) => `onboarding.privateGroupPromptModal_${_id}`;

/** Shows a prompt unless the user has dealt with it before. */
function unlessDone(key: string, show: () => void) {
  CacheManager.getItem<boolean>(
    key,
    session.unlessEnded((isDone) => isDone || show()),
  );
}

/** What greets the user in a group, each once for every group. */
export const groupPrompts = {
  /** A welcome to a public group. */
  checkGroupJoinStatus({ club }: About) {
    if (!stageList.isComplete(welcomeTo(club))) promptQueue.showModalWithoutConflict('GroupFirstJoinModal', { club });
  },
  setGroupJoinModalComplete: ({ club }: About) => stageList.complete(welcomeTo(club)),

  /** The user has opened this private group. */
  setNewGroupPipComplete: ({ club }: About) => stageList.complete(opened(club)),

  /** An invitation to a private group that nobody has answered yet. */
  checkPrivateGroupJoinPromptStatus: (
    { club, ...rest }: RouteParams['PrivateGroupFirstJoinModal'] & About,
    isDue?: () => boolean,
  ) =>
    unlessDone(invitationTo(club), () =>
      promptQueue.showModalWithoutConflict('PrivateGroupFirstJoinModal', { ...rest, club, onFeed: true }, isDue),
    ),
  setPrivateGroupJoinPromptComplete: ({ club }: About) => CacheManager.setItem(invitationTo(club), true),

  /** A question to begin with in a private group. */
  checkPrivateGroupPromptStatus: ({ club, ...rest }: RouteParams['PrivateGroupPromptModal'] & About) =>
    unlessDone(starterOf(club), () =>
      promptQueue.showModalWithoutConflict('PrivateGroupPromptModal', { ...rest, club }),
    ),
  setPrivateGroupPromptComplete: ({ club }: About) => CacheManager.setItem(starterOf(club), true),
};
