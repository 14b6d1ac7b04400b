/** The overlays that `Overlays.tsx` refers to by name. */
export { InAppMessageModal } from '@/features/account/InAppMessageModal';
export { ShareAskModal } from '@/features/asks/modals/ShareAskModal';
export { ReportContentModal } from '@/features/items/modals/moderation/ReportContentModal';
export { UserSuspendedModal } from '@/features/items/modals/moderation/UserSuspendedModal';
export { ItemActionSheet } from '@/features/items/sheets/item/ItemActionSheet';
export { ActionSheet } from '@/features/items/sheets/options/ActionSheet';
export { CreateListFromSuggestionsModal } from '@/features/lists/fromAsk/CreateListFromSuggestionsModal';
export { ShareListModal } from '@/features/lists/modals/ShareListModal';
export { LiveEventStatus } from '@/features/live/LiveEventStatus';
export { FacebookFriendModal } from '@/features/onboarding/friends/FacebookFriendModal';
export { ActionButtonModal } from '@/features/newPost/ActionButtonModal';
export { OnboardingModal } from '@/features/onboarding/intros/OnboardingModal';
export { DeleteAccountConfirmationModal } from '@/features/settings/DeleteAccountConfirmationModal';
export { EditUsernameModal } from '@/features/settings/EditUsernameModal';
export { RokuRemote } from '@/features/tv/roku/RokuRemote';
export { TVAuthToast } from '@/features/tv/TVAuthToast';
