import { asksRoutes } from '@/api/routes/asks';
import { catalogueRoutes } from '@/api/routes/catalogue';
import { clubsRoutes } from '@/api/routes/clubs';
import { commentsRoutes } from '@/api/routes/comments';
import { discussionsRoutes } from '@/api/routes/discussions';
import { feedRoutes } from '@/api/routes/feed';
import { findRoutes } from '@/api/routes/find';
import { groupsRoutes } from '@/api/routes/groups';
import { itemsRoutes } from '@/api/routes/items';
import { listsRoutes } from '@/api/routes/lists';
import { liveEventsRoutes } from '@/api/routes/liveEvents';
import { miscRoutes } from '@/api/routes/misc';
import { preferencesRoutes } from '@/api/routes/preferences';
import { usersRoutes } from '@/api/routes/users';

/** The app's own route table, so that app and service can't drift. The share pictures' routes need the app's settings and stand apart. */
export const templates = {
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

export type TemplateKey = keyof typeof templates;
