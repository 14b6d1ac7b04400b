import { settings } from '@/platform/settings';
import { asksRoutes } from './routes/asks';
import { catalogueRoutes } from './routes/catalogue';
import { clubsRoutes } from './routes/clubs';
import { commentsRoutes } from './routes/comments';
import { discussionsRoutes } from './routes/discussions';
import { elfRoutes } from './routes/elf';
import { feedRoutes } from './routes/feed';
import { findRoutes } from './routes/find';
import { groupsRoutes } from './routes/groups';
import { itemsRoutes } from './routes/items';
import { listsRoutes } from './routes/lists';
import { liveEventsRoutes } from './routes/liveEvents';
import { miscRoutes } from './routes/misc';
import { preferencesRoutes } from './routes/preferences';
import { usersRoutes } from './routes/users';

/** The template of every server call. `route` fills one in. */
export const routes = {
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
  ...elfRoutes,
};

export type RouteKey = keyof typeof routes;

const host = settings.HOST ?? '';

const WORDS = String.raw`[^<>()[\]\\.,;:\s@"]+`;
const LOCAL_PART = String.raw`${WORDS}(\.${WORDS})*|".+"`;
const DOMAIN = String.raw`\[\d{1,3}(\.\d{1,3}){3}\]|([a-zA-Z\d-]+\.)+[a-zA-Z]{2,}`;

/** Where the servers are and how they are spoken to. */
export const Config = {
  host,
  webHost: settings.WEB_HOST ?? '',
  jumpHost: settings.GLOBAL_JUMP || host,
  askSocketHost: settings.ASK_SOCKET_HOST || host,
  facebookAppId: settings.FACEBOOK_APP_ID ?? '',
  mixpanelToken: settings.MIXPANEL_TOKEN ?? '',
  environment: settings.ENVIRONMENT ?? '',
  defaultHeaders: { Accept: 'application/json', 'Content-Type': 'application/json' },
  emailValidationRegEx: new RegExp(`^(${LOCAL_PART})@(${DOMAIN})$`),
  terms: '/pages/terms.html',
  ...routes,
} as const;
