import { marketingProfile } from '@/analytics/marketingProfile';
import { pushRetentionEvents } from '@/analytics/retention';
import { telemetry } from '@/analytics/telemetry';
import { userIdentity } from '@/analytics/userIdentity';
import { attributionLinks } from '@/app/start/attributionLinks';
import { following } from '@/features/people/following';
import { invitationLinks } from '@/features/people/invitationLinks';
import { referrals } from '@/features/people/referrals';
import { installData } from '@/nav/links/installData';
import { overlays } from '@/nav/overlays';
import { screens } from '@/nav/screens';
import { videoCache } from '@/session/cache/videoCache';
import { checks } from '@/session/checks';

/** Functions that many screens use, collected for tests and tools. The app itself imports them directly. */
export const GlobalUtils = {
  ...telemetry,
  ...userIdentity,
  ...marketingProfile,
  pushRetentionEvents,
  ...screens,
  ...overlays,
  ...following,
  ...checks,
  ...videoCache,
  ...invitationLinks,
  ...installData,
  ...attributionLinks,
  ...referrals,
};
