import { joinTables } from '@/core/joinTables';
import { asksRoutes, type AskEndpoints } from './asks';
import { catalogRoutes, type CatalogEndpoints } from './catalog';
import { clubsRoutes, type ClubEndpoints } from './clubs';
import { commentsRoutes, type CommentEndpoints } from './comments';
import { discussionsRoutes, type DiscussionEndpoints } from './discussions';
import { elfRoutes, type ElfEndpoints } from './elf';
import { feedRoutes, type FeedEndpoints } from './feed';
import { findRoutes, type FindEndpoints } from './find';
import { groupsRoutes, type GroupEndpoints } from './groups';
import { itemsRoutes, type ItemEndpoints } from './items';
import { listsRoutes, type ListEndpoints } from './lists';
import { liveEventsRoutes, type LiveEventEndpoints } from './liveEvents';
import { miscRoutes, type MiscEndpoints } from './misc';
import { preferencesRoutes, type PreferenceEndpoints } from './preferences';
import { usersRoutes, type UserEndpoints } from './users';

/**
 * The tables for the app's first requests come first, because `joinTables` loads and searches the tables in this order.
 */
export const routeTables = [
  () => usersRoutes,
  () => miscRoutes,
  () => itemsRoutes,
  () => feedRoutes,
  () => preferencesRoutes,
  () => findRoutes,
  () => groupsRoutes,
  () => listsRoutes,
  () => commentsRoutes,
  () => catalogRoutes,
  () => clubsRoutes,
  () => discussionsRoutes,
  () => liveEventsRoutes,
  () => asksRoutes,
];

/** Routes used by both the app and the local server. */
export const sharedRoutes = joinTables(...routeTables, () => elfRoutes);

/** All endpoints, by method and route name. */
export interface Endpoints
  extends
    AskEndpoints,
    CatalogEndpoints,
    ClubEndpoints,
    CommentEndpoints,
    DiscussionEndpoints,
    ElfEndpoints,
    FeedEndpoints,
    FindEndpoints,
    GroupEndpoints,
    ItemEndpoints,
    ListEndpoints,
    LiveEventEndpoints,
    MiscEndpoints,
    PreferenceEndpoints,
    UserEndpoints {}
