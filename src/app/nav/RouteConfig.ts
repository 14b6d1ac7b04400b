import { TAB_NAMES } from '@/nav/tabNames';
import { generalRoutes } from './routes/generalRoutes';
import { clubRoutes, groupCreationRoutes } from './routes/groupRoutes';
import {
  fullscreenModalRoutes,
  slideUpRoutes,
  slideUpTransparentRoutes,
  transparentModalRoutes,
} from './routes/modalRoutes';
import { onboardingRoutes } from './routes/onboardingRoutes';
import { settingsRoutes } from './routes/settingsRoutes';
import { tabRoutes } from './routes/tabRoutes';
import { webRoutes } from './routes/webRoutes';

export const RouteConfig = {
  getTabs: () => [...tabRoutes],
  getTabNames: (): string[] => [...TAB_NAMES],
  main: [...generalRoutes, ...clubRoutes, ...groupCreationRoutes, ...settingsRoutes],
  onboarding: onboardingRoutes,
  fullscreenModals: fullscreenModalRoutes,
  transparentModals: transparentModalRoutes,
  slideUpTransparentModals: slideUpTransparentRoutes,
  slideUpModals: slideUpRoutes,
  webviews: webRoutes,
};
