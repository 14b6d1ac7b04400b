import { settings } from '@/platform/settings';
import type { RouteEntry } from '../screen';

// Read the variable directly, so that the bundler can remove the code from other builds.
const getComponent = process.env.EXPO_PUBLIC_BUILDERS
  ? () => (require('../../builders/Builders') as typeof import('../../builders/Builders')).Builders
  : undefined;

/** Pages for developers, only in builds for tests and development. */
export const buildersRoutes: RouteEntry[] =
  settings.BUILDERS && getComponent ? [{ name: 'Builders', getComponent }] : [];
