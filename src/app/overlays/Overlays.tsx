import type { ComponentType } from 'react';
import { Constants } from '@/core/Constants';
import { ZephrinToast } from '@/ui/kit/ZephrinToast';
import { lasting, late } from './late';
import { ZephrinNotification } from './ZephrinNotification';

const { ASK_EVENTS, EVENTS, ITEM_EVENTS, ONBOARDING_EVENTS, ROKU } = Constants;

interface Props {
  overScreens: boolean;
  /** Whether the main tabs are mounted. */
  overTabs: boolean;
}

/**
 * The app's overlays from bottom to top, each with what must be mounted before it can open. The suspension notice can
 * always open, because the server may report a suspension during startup.
 */
const OVERLAYS: [over: 'all' | 'screens' | 'tabs', Overlay: ComponentType][] = [
  ['screens', ZephrinNotification],
  ['screens', late(ASK_EVENTS.SHOW_SAVE_AS_LIST_MODAL, 'CreateListFromSuggestionsModal')],
  ['screens', late(ITEM_EVENTS.SHOW_ACTIONSHEET, 'ItemActionSheet')],
  ['tabs', lasting('ActionButtonModal')],
  ['screens', late(EVENTS.SHOW_ACTION_SHEET, 'ActionSheet')],
  ['screens', late(EVENTS.SHOW_REPORT_CONTENT_MODAL, 'ReportContentModal')],
  ['all', late(EVENTS.SHOW_USER_SUSPENDED_MODAL, 'UserSuspendedModal')],
  ['screens', late(EVENTS.SHOW_SHARE_LIST_MODAL, 'ShareListModal')],
  ['screens', late(EVENTS.SHOW_SHARE_ASK_MODAL, 'ShareAskModal')],
  ['screens', late(EVENTS.SHOW_EDIT_USERNAME_MODAL, 'EditUsernameModal')],
  ['screens', late(EVENTS.SHOW_DELETED_ACCOUNT_MODAL, 'DeleteAccountConfirmationModal')],
  ['screens', late(ONBOARDING_EVENTS.SHOW_MODAL, 'OnboardingModal')],
  ['screens', late(ONBOARDING_EVENTS.SHOW_FACEBOOK_MODAL, 'FacebookFriendModal')],
  ['screens', ZephrinToast],
  ['screens', late(ONBOARDING_EVENTS.SHOW_IN_APP_MSG_WITH_TYPE, 'InAppMessageModal')],
  ['screens', late(ROKU.ACTIVATE_REMOTE, 'RokuRemote')],
  ['tabs', lasting('TVAuthToast')],
  ['tabs', lasting('LiveEventStatus')],
];

export function Overlays({ overScreens, overTabs }: Props) {
  const shown = { all: true, screens: overScreens, tabs: overTabs };
  return OVERLAYS.map(([over, Overlay], index) => shown[over] && <Overlay key={index} />);
}
