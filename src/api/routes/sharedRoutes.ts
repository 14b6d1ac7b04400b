import { asksRoutes } from './asks';
import { catalogueRoutes } from './catalogue';
import { clubsRoutes } from './clubs';
import { commentsRoutes, type CommentEndpoints } from './comments';
import { discussionsRoutes } from './discussions';
import { feedRoutes } from './feed';
import { findRoutes } from './find';
import { groupsRoutes } from './groups';
import { itemsRoutes } from './items';
import { listsRoutes, type ListEndpoints } from './lists';
import { liveEventsRoutes } from './liveEvents';
import { miscRoutes } from './misc';
import { preferencesRoutes, type PreferenceEndpoints } from './preferences';
import { usersRoutes, type UserEndpoints } from './users';

/**
 * Routes used by both the app and the local server. The ones in `elf.ts` need an access code from the app's settings.
 */
export const sharedRoutes = {
  ...usersRoutes,
  ...groupsRoutes,
  ...listsRoutes,
  ...itemsRoutes,
  ...commentsRoutes,
  ...catalogueRoutes,
  ...clubsRoutes,
  ...discussionsRoutes,
  ...liveEventsRoutes,
  ...asksRoutes,
  ...feedRoutes,
  ...findRoutes,
  ...preferencesRoutes,
  ...miscRoutes,
};

/** What requests send and return. Routes that aren't declared yet accept anything. */
export interface Endpoints extends CommentEndpoints, ListEndpoints, PreferenceEndpoints, UserEndpoints {}
