import { settings } from '@/platform/settings';
import { screen, type RouteEntry } from '../screen';

export const buildersRoutes: RouteEntry[] = settings.BUILDERS
  ? [screen('Builders', () => import('../../builders/Builders'))]
  : [];
