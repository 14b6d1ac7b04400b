import { Constants } from './Constants';
import { session } from './session';
import type { Club } from './types';

const INVITATION = '👋 I think you would be a great addition to this group.';

const inviteLink = ({ shareName }: Club) =>
  `${Constants.KORVANTA_APP_URL}groupinvites/${shareName}/byuser/${session.user.handle}`;

/** The links and texts that invite into a group. */
export const GroupHelper = {
  getShareUrl: async ({ club }: { club: Club }) => inviteLink(club),

  /** The link that was made for the group, if there is one. */
  getGroupShareUrl: ({ club }: { club: Club }) => club.shareUrl || inviteLink(club),

  async getTextObject(club: Club) {
    const shareUrl = await GroupHelper.getShareUrl({ club });
    return {
      simpleMessage: INVITATION,
      message: `${INVITATION}\n${shareUrl}`,
      shareUrl,
      subject: INVITATION,
    };
  },
};
