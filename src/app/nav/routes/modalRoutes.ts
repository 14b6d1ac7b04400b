import { screen } from '../screen';

/** Modals that fill the screen. */
export const fullscreenModalRoutes = [
  screen('SearchModal'),
  screen('CreateListModal'),
  screen('EditListModal'),
  screen('CreateAskModal'),
  screen('CreateComment', () => import('@/features/comments/create/CreateComment')),
  screen('CreateDiscussionModal'),
  screen('CreateClubEventModal'),
  screen('YearInReview'),
  screen('KorvantaReplay'),
  screen('ArcadeHome'),
  screen('ArcadeArchive'),
  screen('Cinequip'),
  screen('Framequip'),
  screen('Streamquip'),
  screen('Pagequip'),
];

/** Modals through which the screen beneath stays visible. */
export const transparentModalRoutes = [
  screen('ImageModal', () => import('@/ui/kit/modals/ImageModal')),
  screen('VideoModal', () => import('@/ui/kit/modals/VideoModal')),
  screen('RatingModal', () => import('@/features/items/modals/appRating/RatingModal')),
  screen('FeedbackModal', () => import('@/features/items/modals/feedback/FeedbackModal')),
  screen('StreamingServiceSelectionModal'),
  screen('ShareModal'),
  screen('RichShareModal'),
  screen('CoreActionShareTray'),
  screen('PromoModal', () => import('@/ui/kit/modals/PromoModal')),
  screen('ZephrinAlert', () => import('@/app/overlays/ZephrinAlert')),
  screen('NotificationPermissionModal', () => import('@/features/account/NotificationPermissionModal')),
  screen('SmallCenteredModal', () => import('@/ui/kit/modals/SmallCenteredModal')),
  screen('SharePostedLikeModal', () => import('@/features/items/modals/posted/SharePostedLikeModal')),
  screen('TasteItModal', () => import('@/ui/kit/modals/TasteItModal')),
  screen('GroupFirstJoinModal'),
  screen('EventDetailTray'),
  screen('PrivateGroupPromptModal'),
  screen('PrivateGroupFirstJoinModal'),
  screen('GroupCreationModal'),
  screen('ClubEventModal'),
  screen('LiveListIntroModal'),
  screen('CanadianMarketingModal'),
  screen('VideoPlayer'),
  screen('AskNotificationModal'),
  screen('NotificationPermission', () => import('@/features/account/NotificationPermission')),
  screen('NotificationPermissionWithCategory', () => import('@/features/account/NotificationPermissionWithCategory')),
  screen('SavesFilters'),
  screen('SavesSorting'),
  screen('HomeIntroExisting'),
  screen('HomeIntroNew'),
  screen('SearchIntro'),
  screen('PrivateSpaceInfoModal'),
  screen('SearchFiltersModal'),
];

/** Trays that come up from the bottom edge. */
export const slideUpTransparentRoutes = [
  screen('WhereToBuyBooksModal'),
  screen('BottomTrayModal', () => import('@/features/comments/components/BottomTrayModal')),
  screen('StarRatingModal', () => import('@/features/items/modals/rating/StarRatingModal')),
  screen('ItemDetailTray'),
  screen('ListDetailTray'),
  screen('AskDetailTray'),
  screen('ItemCommentsTray', () => import('@/features/comments/reviews/ItemCommentsTray')),
  screen('BundledItemsTray', () => import('@/features/items/bundles/BundledItemsTray')),
  screen('AddToListModal', () => import('@/features/items/modals/addToList/AddToListModal')),
  screen('TodayCategorySelector', () => import('@/features/today/home/TodayCategorySelector')),
];

/** Whole screens that come up from the bottom edge. */
export const slideUpRoutes = [screen('CreateAskSlideUpModal'), screen('ItemCommentsSlideUpModal')];
