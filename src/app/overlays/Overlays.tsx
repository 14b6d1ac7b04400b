import { Constants } from '@/core/Constants';
import { InAppMessageModal } from '@/features/account/InAppMessageModal';
import { ReportContentModal } from '@/features/items/modals/moderation/ReportContentModal';
import { UserSuspendedModal } from '@/features/items/modals/moderation/UserSuspendedModal';
import { ItemActionSheet } from '@/features/items/sheets/item/ItemActionSheet';
import { ActionSheet } from '@/features/items/sheets/options/ActionSheet';
import { TVAuthToast } from '@/features/tv/TVAuthToast';
import { ZephrinToast } from '@/ui/kit/ZephrinToast';
import { late } from './late';
import { ZephrinNotification } from './ZephrinNotification';

const { ASK_EVENTS, EVENTS, ONBOARDING_EVENTS } = Constants;

const CreateListFromSuggestionsModal = late(
  ASK_EVENTS.SHOW_SAVE_AS_LIST_MODAL,
  async () => (await import('@/features/lists/fromAsk/CreateListFromSuggestionsModal')).CreateListFromSuggestionsModal,
);
const ShareListModal = late(
  EVENTS.SHOW_SHARE_LIST_MODAL,
  async () => (await import('@/features/lists/modals/ShareListModal')).ShareListModal,
);
const EditUsernameModal = late(
  EVENTS.SHOW_EDIT_USERNAME_MODAL,
  async () => (await import('@/features/settings/EditUsernameModal')).EditUsernameModal,
);
const DeleteAccountConfirmationModal = late(
  EVENTS.SHOW_DELETED_ACCOUNT_MODAL,
  async () => (await import('@/features/settings/DeleteAccountConfirmationModal')).DeleteAccountConfirmationModal,
);
const FacebookFriendModal = late(
  ONBOARDING_EVENTS.SHOW_FACEBOOK_MODAL,
  async () => (await import('@/features/onboarding/friends/FacebookFriendModal')).FacebookFriendModal,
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
