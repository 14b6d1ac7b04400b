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

function unlessDone(key: string, show: () => void) {
  CacheManager.getItem<boolean>(
    key,
    session.unlessEnded((isDone) => isDone || show()),
  );
}

export const groupPrompts = {
  /** Welcomes the user to a public group. */
  checkGroupJoinStatus({ club }: About, isDue?: () => boolean) {
    if (!stageList.isComplete(welcomeTo(club)))
      promptQueue.showModalWithoutConflict('GroupFirstJoinModal', { club }, { isDue });
  },
  setGroupJoinModalComplete: ({ club }: About) => stageList.complete(welcomeTo(club)),

  /** Records that the user has opened a private group. */
  setNewGroupPipComplete: ({ club }: About) => stageList.complete(opened(club)),

  /** Asks whether the user wants to join a private group that they were invited to. */
  checkPrivateGroupJoinPromptStatus: (
    { club, ...rest }: RouteParams['PrivateGroupFirstJoinModal'] & About,
    isDue?: () => boolean,
  ) =>
    unlessDone(invitationTo(club), () =>
      promptQueue.showModalWithoutConflict('PrivateGroupFirstJoinModal', { ...rest, club, onFeed: true }, { isDue }),
    ),
  /** Returns the invitations that the user hasn't answered on this device. */
  async withoutAnswer<T extends About>(invitations: T[]) {
    const answers = await Promise.all(
      invitations.map(({ club }) => CacheManager.getItemWithPromise<boolean>(invitationTo(club))),
    );
    return invitations.filter((_, index) => !answers[index]);
  },
  setPrivateGroupJoinPromptComplete: ({ club }: About) => CacheManager.setItem(invitationTo(club), true),

  /** Welcomes the user to a private group and shows them a conversation starter. */
  checkPrivateGroupPromptStatus: ({ club, ...rest }: RouteParams['PrivateGroupPromptModal'] & About) =>
    unlessDone(starterOf(club), () =>
      promptQueue.showModalWithoutConflict('PrivateGroupPromptModal', { ...rest, club }),
    ),
  setPrivateGroupPromptComplete: ({ club }: About) => CacheManager.setItem(starterOf(club), true),
};
