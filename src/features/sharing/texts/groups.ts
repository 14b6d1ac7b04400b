import { Constants } from '@/core/Constants';
import type { Club } from '@/core/types';
import { shortLink } from '@/nav/links/shortLink';
import { session } from '@/session/session';

const INVITATION = '👋 I think you would be a great addition to this group.';

const inPath = (name?: string) => encodeURIComponent(name ?? '');

const inviteLink = ({ shareName }: Club) =>
  `${Constants.KORVANTA_APP_URL}groupinvites/${inPath(shareName)}/byuser/${inPath(session.user.handle)}`;

const linkIntoApp = ({ _id }: Club) =>
  shortLink({
    campaign: ['groupinvite', 'groupinvite'],
    path: `club/all/${_id}`,
    page: `${Constants.KORVANTA_APP_URL}blog/groups-invite`,
  });

export const share = {
  getShareUrl: async ({ club }: { club: Club }) => inviteLink(club),

  /** Returns the link that is stored with the group, or else a new one. */
  getGroupShareUrl: ({ club }: { club: Club }) => club.shareUrl || linkIntoApp(club) || inviteLink(club),

  async getTextObject(club: Club) {
    const shareUrl = await share.getShareUrl({ club });
    return { simpleMessage: INVITATION, message: `${INVITATION}\n${shareUrl}`, shareUrl, subject: INVITATION };
  },
};
