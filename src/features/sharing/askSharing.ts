import { idOf, recordOf } from '@/core/refs';
import type { Ask } from '@/core/types';
import { push } from '@/nav/navigationRef';
import { ownership } from '@/session/ownership';
import { refuseIfDeleted } from './groupSharing';
import { openRichSheet } from './richSheet';
import { systemSheet } from './systemSheet';
import { share as texts } from './texts/asks';

const isOwn = ({ owner }: Ask) => ownership.isOwner(idOf(owner));

export const askSharing = {
  getShareUrl: texts.getShareUrl,

  shareAskActionSheet: systemSheet.ask,

  /**
   * For a poll, opens a tray with its picture. For other asks, opens the sheet with the sharing options. If the ask is
   * in a private group, the sheet shares an invitation to the group instead.
   */
  async shareAskRichActionSheet({ ask, origin }: { ask: Ask; origin?: string }) {
    const club = recordOf(ask.club);
    if (refuseIfDeleted(club)) return;
    if (ask.poll && !club?.isPrivate)
      return push('CoreActionShareTray', { origin, share: { title: 'Share Poll' }, ask });
    const title = `Share ${isOwn(ask) ? 'your ' : ''}${club?.isPrivate ? 'conversation' : 'ask'}`;
    await openRichSheet({ ask, origin, postedItem: !!club?.isPrivate, club, share: { title } }, () =>
      askSharing.shareAskActionSheet(ask, origin),
    );
  },
};
