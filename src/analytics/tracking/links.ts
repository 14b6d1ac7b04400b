import { track } from '@/core/analytics';
import { ownProps } from '../groups/userProps';
import { neverThrowing } from '../neverThrowing';

/** A link that the app opens itself comes back to it at once; it counts once. */
const SAME_LINK_MS = 2000;

let last: string | null = null;

/** Links that lead into the app. */
export const links = neverThrowing({
  trackAppLink({ url }: { url: string }) {
    if (!url || url === last) return;
    last = url;
    setTimeout(() => (last = null), SAME_LINK_MS);
    track('Open App Link', { link: url, ...(url.includes('sms=true') && { is_sms: true }) });
  },

  /** An address in somebody's text. */
  trackPressedUrl: (url: string) => track('Hyperlink Url Pressed', { url, ...ownProps() }),

  trackLaunchedAppFromGroupInvite: (invitation: { link: string; [property: string]: unknown }) =>
    track('Joined From Group Invite', { ...ownProps(), ...invitation }),
});
