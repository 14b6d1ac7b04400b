import { Constants } from '@/core/Constants';
import { CacheManager } from '@/session/cache/CacheManager';

type Callback<T> = (value: T) => void;

const read =
  <T>(key: string, parse: (stored: unknown) => T) =>
  (callback: Callback<T>) =>
    void CacheManager.getItemWithPromise(key).then((stored) => callback(parse(stored)));

const asStored = (key: string) => read(key, (stored) => stored as string | null);
const isText = (key: string) => read(key, (stored) => typeof stored === 'string' && stored !== '');

/** Data about the link that led to the installation. */
export const installData = {
  didUserComeFromWebReferrer: isText(Constants.REFERER_WEB_DEEPLINK),
  getWebReferrerURL: asStored(Constants.REFERER_WEB_DEEPLINK),
  clearWebReferrer: () => CacheManager.removeItem(Constants.REFERER_WEB_DEEPLINK),
  wasUserInvitedIndividually: read(
    Constants.REFERER_WEB_DEEPLINK,
    (stored) => typeof stored === 'string' && stored.includes('/invitedby/'),
  ),
  userInvitedViaGroupLink: isText(Constants.GROUP_INVITE_CODE),
  getGroupInviteCode: asStored(Constants.GROUP_INVITE_CODE),
  userShouldSkipCatSelectionScreen: isText(Constants.SKIP_CAT_SELECTION_RUN_CAT),
  skipToCategoryForCatSelectionScreen: asStored(Constants.SKIP_CAT_SELECTION_RUN_CAT),
};
