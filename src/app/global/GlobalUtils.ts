import { installData } from '../links/installData';
import { invitationLinks } from '../links/invitationLinks';
import { marketingProfile } from './marketingProfile';
import { pushRetentionEvents } from './retention';
import { checks } from './shortcuts/checks';
import { following } from './shortcuts/following';
import { overlays } from './shortcuts/overlays';
import { screens } from './shortcuts/screens';
import { telemetry } from './telemetry';
import { userIdentity } from './userIdentity';
import { videoCache } from './videoCache';

/** What screens all over the app call. Lower layers import the one part that they need. */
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
};
