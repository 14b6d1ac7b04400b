import { InAppMessageModal } from '@/account/InAppMessageModal';
import { Constants } from '@/core/Constants';
import { ReportContentModal } from '@/items/modals/moderation/ReportContentModal';
import { UserSuspendedModal } from '@/items/modals/moderation/UserSuspendedModal';
import { ItemActionSheet } from '@/items/sheets/item/ItemActionSheet';
import { ActionSheet } from '@/items/sheets/options/ActionSheet';
import { TVAuthToast } from '@/tv/TVAuthToast';
import { ZephrinToast } from '@/ui/kit/ZephrinToast';
import { late } from './late';
import { ZephrinNotification } from './ZephrinNotification';

const { ASK_EVENTS, EVENTS, ONBOARDING_EVENTS } = Constants;

const CreateListFromSuggestionsModal = late(
  ASK_EVENTS.SHOW_SAVE_AS_LIST_MODAL,
  async () => (await import('@/lists/fromAsk/CreateListFromSuggestionsModal')).CreateListFromSuggestionsModal,
);
const ShareListModal = late(
  EVENTS.SHOW_SHARE_LIST_MODAL,
  async () => (await import('@/lists/modals/ShareListModal')).ShareListModal,
);
const EditUsernameModal = late(
  EVENTS.SHOW_EDIT_USERNAME_MODAL,
  async () => (await import('@/account/settings/EditUsernameModal')).EditUsernameModal,
);
const DeleteAccountConfirmationModal = late(
  EVENTS.SHOW_DELETED_ACCOUNT_MODAL,
  async () => (await import('@/account/settings/DeleteAccountConfirmationModal')).DeleteAccountConfirmationModal,
);
const FacebookFriendModal = late(
  ONBOARDING_EVENTS.SHOW_FACEBOOK_MODAL,
  async () => (await import('@/account/onboarding/friends/FacebookFriendModal')).FacebookFriendModal,
);

interface Props {
  overScreens: boolean;
  /** The user is signed in and set up. */
  overTabs: boolean;
}

/**
 * What opens over the screens when the bus asks for it; a later one lies over an earlier one. Without screens only a
 * suspension shows, since a start may already meet it.
 */
export const Overlays = ({ overScreens, overTabs }: Props) => (
  <>
    {overScreens && <ZephrinNotification />}
    {overScreens && <CreateListFromSuggestionsModal />}
    {overScreens && <ItemActionSheet />}
    {overScreens && <ActionSheet />}
    {overScreens && <ReportContentModal />}
    <UserSuspendedModal />
    {overScreens && <ShareListModal />}
    {overScreens && <EditUsernameModal />}
    {overScreens && <DeleteAccountConfirmationModal />}
    {overScreens && <FacebookFriendModal />}
    {overScreens && <ZephrinToast />}
    {overScreens && <InAppMessageModal />}
    {overTabs && <TVAuthToast />}
  </>
);
