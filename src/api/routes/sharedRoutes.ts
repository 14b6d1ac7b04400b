import { asksRoutes } from './asks';
import { catalogueRoutes } from './catalogue';
import { clubsRoutes } from './clubs';
import { commentsRoutes } from './comments';
import { discussionsRoutes } from './discussions';
import { feedRoutes } from './feed';
import { findRoutes } from './find';
import { groupsRoutes } from './groups';
import { itemsRoutes } from './items';
import { listsRoutes } from './lists';
import { liveEventsRoutes } from './liveEvents';
import { miscRoutes } from './misc';
import { preferencesRoutes } from './preferences';
import { usersRoutes } from './users';

/** The addresses that app and service share. Those with an access code need the app's settings and stand in `elf.ts`. */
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
