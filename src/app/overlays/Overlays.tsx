import { FacebookFriendModal } from '@/account/onboarding/friends/FacebookFriendModal';
import { InAppMessageModal } from '@/account/InAppMessageModal';
import { DeleteAccountConfirmationModal } from '@/account/settings/DeleteAccountConfirmationModal';
import { EditUsernameModal } from '@/account/settings/EditUsernameModal';
import { ReportContentModal } from '@/items/modals/moderation/ReportContentModal';
import { UserSuspendedModal } from '@/items/modals/moderation/UserSuspendedModal';
import { ItemActionSheet } from '@/items/sheets/item/ItemActionSheet';
import { ActionSheet } from '@/items/sheets/options/ActionSheet';
import { CreateListFromSuggestionsModal } from '@/lists/fromAsk/CreateListFromSuggestionsModal';
import { ShareListModal } from '@/lists/modals/ShareListModal';
import { TVAuthToast } from '@/tv/TVAuthToast';
import { ZephrinToast } from '@/ui/kit/ZephrinToast';
import { ZephrinNotification } from './ZephrinNotification';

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
