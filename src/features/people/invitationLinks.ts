import { groupEvents } from '@/analytics/events/groups';
import { UserService } from '@/api/UserService';
import { setPeopleProperties, track } from '@/core/analytics';
import { Constants } from '@/core/Constants';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { DeeplinkManager } from '@/nav/links/DeeplinkManager';
import { linkParts } from '@/nav/links/linkParts';
import { CacheManager } from '@/session/cache/CacheManager';
import { processState } from '@/session/processState';
import { session } from '@/session/session';
import { following } from './following';

const PERSONAL = '/personalinvite/';
const INVITED_BY = '/invitedby/';
const GROUP = '/club/all/';
const TV = 'tvAuth';

/**
 * Wraps a link handler, so that only the last of several simultaneous calls runs. Several services report the same link
 * at the same time.
 */
function lastOfTurn(check: (link: string) => unknown) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (link: unknown) => {
    clearTimeout(timer);
    timer = setTimeout(async () => {
      try {
        await check(String(link));
      } catch {
        // Ignore invalid links.
      }
    }, 0);
  };
}

const inviterOf = (link: string, marker: string) =>
  linkParts.replaceSlash(linkParts.getInterestURLOfPath(link, link.indexOf(marker), marker).split('?')[0]!);

/** Fetches the inviter and passes them to `then`, unless the user opened their own link. */
function withInviter(link: string, marker: string, then: (inviter: { _id: string }) => void) {
  UserService.getBasicUserById(inviterOf(link, marker), (_error, inviter) => {
    if (inviter?._id && inviter._id !== session.userId) then(inviter);
  });
}

/** Returns a function that passes the link stored under `key` to its handler, and then deletes it. */
const replay = (key: string, check: (link: unknown) => void) => async () => {
  const link = await CacheManager.getItemWithPromise<string>(key);
  if (!link) return;
  check(link);
  CacheManager.removeItem(key);
};

const checkForPersonalInviteDeeplink = lastOfTurn((link) => {
  track('Personal Invite Autofollow Begin', { deeplink_url: link });
  if (!link.includes(PERSONAL)) return;
  if (!session.signedIn) return CacheManager.setItem(Constants.REFERER_PERSONAL_INVITED_DEEPLINK, link);
  withInviter(link, PERSONAL, ({ _id }) =>
    UserService.autoFollowFromPersonalInvite(_id, (data) => {
      track('Personal Invite Autofollow Complete', { data });
      DeeplinkManager.setInitialDeeplink(link);
    }),
  );
});

const checkInvitedbyDeeplink = lastOfTurn((link) => {
  if (!link.includes(INVITED_BY)) return;
  if (!session.signedIn) return CacheManager.setItem(Constants.REFERER_INVITED_DEEPLINK, link);
  withInviter(link, INVITED_BY, (inviter) => {
    if (UserService.isFollowing(inviter._id)) return;
    following.autoFollowEachother(inviter, 'Deeplink - Invite Link', null, () => {
      if (!DeeplinkManager.hasOpened(link)) DeeplinkManager.setInitialDeeplink(link);
    });
  });
});

const checkGroupDeeplink = lastOfTurn(async (link) => {
  if (!link.includes(GROUP)) return;
  const handled = (await CacheManager.getItemWithPromise<string[]>(Constants.CACHE.CLUBS_JOINED)) ?? [];
  if (handled.includes(link)) return;
  CacheManager.setItem(Constants.CACHE.CLUBS_JOINED, [...handled, link]);
  if (link === processState.groupJoinFromDeeplink) return;
  processState.groupJoinFromDeeplink = link;
  const [groupId, inviterId] = link.split(GROUP)[1]!.split('?')[0]!.split('/');
  if ((session.user.clubs as string[] | undefined)?.includes(groupId!)) return;
  groupEvents.trackLaunchedAppFromGroupInvite({
    link,
    'Group Id': groupId || undefined,
    InvitedBy: inviterId || undefined,
  });
  setPeopleProperties({ 'Joined From Invite': link });
});

/** Data that the attribution service has about the link that opened the app. */
interface OpenedBy {
  tvCode?: string;
  tvDeviceName?: string;
  af_sub1?: string;
  af_sub2?: string;
}

export const invitationLinks = {
  checkForPersonalInviteDeeplink,
  checkInvitedbyDeeplink,
  checkGroupDeeplink,

  checkTVOnboardingDeeplink(link?: string | null, data?: OpenedBy | null) {
    if (!link?.includes(TV)) return;
    const tvData = { code: data?.tvCode || data?.af_sub1, deviceName: data?.tvDeviceName || data?.af_sub2 };
    if (!tvData.code) track('Missing TV Code From Appsflyer', { deeplink_url: link, data, tvData });
    processState.connectedTV = tvData;
    EventEmitterManager.emit(null, Constants.TV_EVENTS.FOUND_TV, tvData);
    processState.useTVOnboardingFlow = true;
  },

  // These handle links that were opened before sign-in.
  referralInvitedbyCheck: replay(Constants.REFERER_INVITED_DEEPLINK, checkInvitedbyDeeplink),
  referralPersonalInvitedbyCheck: replay(Constants.REFERER_PERSONAL_INVITED_DEEPLINK, checkForPersonalInviteDeeplink),
};
