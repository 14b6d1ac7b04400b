import { settings } from '@/platform/settings';
import type { RouteEntry } from '../screen';

// The bundler puts the value in and leaves out what it rules out; an import would stay in every build.
const getComponent = process.env.EXPO_PUBLIC_BUILDERS
  ? () => (require('../../builders/Builders') as typeof import('../../builders/Builders')).Builders
  : undefined;

/** Pages for whoever builds the app, where a service for tests or developers asks for them. */
export const buildersRoutes: RouteEntry[] =
  settings.BUILDERS && getComponent ? [{ name: 'Builders', getComponent }] : [];
