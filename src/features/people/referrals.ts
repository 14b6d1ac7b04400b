import { UserService } from '@/api/UserService';
import { track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { codeOf } from '@/core/messageOf';
import type { User } from '@/core/types';
import { installData } from '@/nav/links/installData';
import { linkParts } from '@/nav/links/linkParts';
import { webLinks } from '@/nav/links/webLinks';
import { navigationRef } from '@/nav/navigationRef';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import { following } from './following';

const INVITED_BY = '/invitedby/';
const { HAS_CHECKED_FOR_REFERRAL, NEEDS_REFER_PROMPT, PROMPT_REFER } = Constants.EVENTS;

/** Returns true if `referralCheck` has already started in this session. */
let isChecking = () => false;
/**
 * Stored under `HAS_CHECKED_FOR_REFERRAL` instead of "true" if a later call still has to open the page that the inviter
 * shared.
 */
const PAGE_WAITS = 'page waits';

/** Runs `open` now or, if the user has moved on to another screen, once they come back. */
function onceBack(isFocused: () => boolean, open: () => void) {
  if (isFocused()) return open();
  const stop = navigationRef.addListener('state', () => {
    if (!isFocused()) return;
    stop();
    open();
  });
}

function credit(inviter: User, location: string) {
  track('User signed up from referral', {
    invitedUserId: session.userId,
    invitedUserHandle: session.user.handle,
    inviterUserId: inviter._id,
    inviterUserHandle: inviter.handle,
    location,
  });
  following.handleFollow(inviter, 'Onboarding - Invite Link');
  UserService.addUserToReferredUsers(inviter._id);
  UserService.updateUser({ referrer: inviter._id });
}

export const referrals = {
  invitedToAppByUserId(done: (inviterId: string | null) => void) {
    installData.getWebReferrerURL((link) => {
      const [, after] = link?.split(INVITED_BY) ?? [];
      done(after ? linkParts.replaceSlash(after.replace(/(?<=.)\?.*$/s, '')) : null);
    });
  },

  /**
   * Checks once who invited the user. If someone did, follows them and opens the page that they shared, as soon as the
   * calling screen is focused. Without `isFocused`, the page waits for a call from another screen.
   */
  async referralCheck(location: string, isFocused?: () => boolean) {
    if (!session.signedIn) return;
    const isSameSession = session.createCheck();
    const checked = await CacheManager.getItemWithPromise(HAS_CHECKED_FOR_REFERRAL);
    if (!isSameSession()) return;
    if (checked === PAGE_WAITS && isFocused?.()) {
      CacheManager.setItem(HAS_CHECKED_FOR_REFERRAL, 'true');
      return referrals.sendUserToReferrer();
    }
    if (checked || isChecking()) return;
    isChecking = isSameSession;
    CacheManager.setItem(HAS_CHECKED_FOR_REFERRAL, 'true');
    referrals.invitedToAppByUserId((inviterId) => {
      if (!inviterId || !isSameSession()) return;
      UserService.getBasicUserById(inviterId, (error, inviter) => {
        if (inviter?._id) {
          // Ignore users who open their own link.
          if (inviter._id === session.userId) return;
          credit(inviter, location);
          if (isFocused) onceBack(isFocused, referrals.sendUserToReferrer);
          else CacheManager.setItem(HAS_CHECKED_FOR_REFERRAL, PAGE_WAITS);
        } else if (codeOf(error) !== Constants.SERVER_ERRORS.UNKNOWN_USER) {
          // If the request failed, let the next call check again.
          CacheManager.removeItem(HAS_CHECKED_FOR_REFERRAL);
          isChecking = () => false;
        }
      });
    });
  },

  /** Opens the shared page through which the user found the app, but only once. */
  sendUserToReferrer() {
    const open = session.unlessEnded((url?: string | null) => {
      if (!url) return;
      track('User Came From Shared Page', { url });
      webLinks.openWebURLContent(url);
      installData.clearWebReferrer();
    });
    installData.getWebReferrerURL(open);
  },

  /** Suggests inviting friends after the user has rated the app, but only once. */
  async referralPromptCheck() {
    const isSameSession = session.createCheck();
    if ((await CacheManager.getItemWithPromise(NEEDS_REFER_PROMPT)) !== 'true' || !isSameSession()) return;
    CacheManager.setItem(NEEDS_REFER_PROMPT, 'false');
    EventEmitterManager.emit(null, PROMPT_REFER);
  },
};
