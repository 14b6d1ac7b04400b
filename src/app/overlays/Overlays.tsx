import { InAppMessageModal } from '@/account/InAppMessageModal';
import { ReportContentModal } from '@/items/modals/moderation/ReportContentModal';
import { UserSuspendedModal } from '@/items/modals/moderation/UserSuspendedModal';
import { ItemActionSheet } from '@/items/sheets/item/ItemActionSheet';
import { ActionSheet } from '@/items/sheets/options/ActionSheet';
import { ZephrinToast } from '@/ui/kit/ZephrinToast';
import { ZephrinNotification } from './ZephrinNotification';

/**
 * What opens over the screens when the bus asks for it; a later one lies over an earlier one. Without screens only a
 * suspension shows, since a start may already meet it.
 */
export const Overlays = ({ overScreens }: { overScreens: boolean }) => (
  <>
    {overScreens && <ZephrinNotification />}
    {overScreens && <ItemActionSheet />}
    {overScreens && <ActionSheet />}
    {overScreens && <ReportContentModal />}
    <UserSuspendedModal />
    {overScreens && <ZephrinToast />}
    {overScreens && <InAppMessageModal />}
  </>
);
