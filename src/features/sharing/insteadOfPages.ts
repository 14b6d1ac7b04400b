import { overlays } from '@/nav/overlays';
import type { RouteParams } from '@/nav/params';
import { dialogs } from '@/platform/dialogs';
import { askSharing } from './askSharing';
import { groupSharing } from './groupSharing';
import { itemSharing } from './itemSharing';
import { listSharing } from './listSharing';
import { openSystemSheet } from './systemSheet';

/** Shares the first thing that is there through the system's share sheet. */
function shareAny({ item, list, ask, club, text, origin, ...rest }: RouteParams['CoreActionShareTray'] = {}) {
  if (item) itemSharing.showShareSheet({ item, origin, ...rest });
  else if (list) listSharing.shareListActionSheet(list, origin, rest.fromSpark);
  else if (ask) askSharing.shareAskActionSheet(ask, origin);
  else if (club) void groupSharing.showGroupInvite({ club, origin });
  else if (text) openSystemSheet(text);
}

/** After a review the tray opens by itself. Nothing is shared that nobody has asked for, so this only offers it. */
function shareOrOffer(params: RouteParams['CoreActionShareTray'] = {}) {
  if (!params.addTipContext) return shareAny(params);
  overlays.showTodayToast({ message: 'Your review is posted', actionText: 'Share', action: () => shareAny(params) });
}

/** Proposes to share what the user has just made. */
function proposeShare({ share }: RouteParams['ShareModal'] = {}) {
  if (!share) return;
  const { title, description, cta = 'Share', onPress } = share;
  dialogs.alert(title, description, [
    { text: 'Maybe later', style: 'cancel' },
    { text: cta, onPress },
  ]);
}

/** What stands in for the share pages until they exist. A page that is built goes from here. */
export const insteadOfPages = { CoreActionShareTray: shareOrOffer, RichShareModal: shareAny, ShareModal: proposeShare };
