import { RouteConfig } from './RouteConfig';

export type Presentation =
  | 'card'
  | 'webview'
  | 'fullscreenModal'
  | 'transparentModal'
  | 'slideUpTransparentModal'
  | 'slideUpModal';

export const SIGNED_IN_GROUPS = [
  { presentation: 'card', routes: RouteConfig.main },
  { presentation: 'webview', routes: RouteConfig.webviews },
  { presentation: 'fullscreenModal', routes: RouteConfig.fullscreenModals },
  { presentation: 'transparentModal', routes: RouteConfig.transparentModals },
  { presentation: 'slideUpTransparentModal', routes: RouteConfig.slideUpTransparentModals },
  { presentation: 'slideUpModal', routes: RouteConfig.slideUpModals },
] as const satisfies { presentation: Presentation; routes: unknown }[];
