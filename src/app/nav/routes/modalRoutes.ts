import { screen } from '../screen';

/** Modals that fill the screen. */
export const fullscreenModalRoutes = [
  screen('SearchModal'),
  screen('CreateListModal'),
  screen('EditListModal'),
  screen('CreateAskModal'),
  screen('CreateComment', () => import('@/comments/create/CreateComment')),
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
  screen('RatingModal', () => import('@/items/modals/appRating/RatingModal')),
  screen('FeedbackModal', () => import('@/items/modals/feedback/FeedbackModal')),
  screen('StreamingServiceSelectionModal'),
  screen('ShareModal'),
  screen('RichShareModal'),
  screen('CoreActionShareTray'),
  screen('PromoModal', () => import('@/ui/kit/modals/PromoModal')),
  screen('ZephrinAlert', () => import('@/app/overlays/ZephrinAlert')),
  screen('NotificationPermissionModal', () => import('@/account/NotificationPermissionModal')),
  screen('SmallCenteredModal', () => import('@/ui/kit/modals/SmallCenteredModal')),
  screen('SharePostedLikeModal', () => import('@/items/modals/posted/SharePostedLikeModal')),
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
  screen('NotificationPermission', () => import('@/account/NotificationPermission')),
  screen('NotificationPermissionWithCategory', () => import('@/account/NotificationPermissionWithCategory')),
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
  screen('BottomTrayModal', () => import('@/ui/kit/BottomTrayModal')),
  screen('StarRatingModal', () => import('@/items/modals/rating/StarRatingModal')),
  screen('ItemDetailTray'),
  screen('ListDetailTray'),
  screen('AskDetailTray'),
  screen('ItemCommentsTray', () => import('@/comments/reviews/ItemCommentsTray')),
  screen('BundledItemsTray', () => import('@/items/bundles/BundledItemsTray')),
  screen('AddToListModal', () => import('@/items/modals/addToList/AddToListModal')),
  screen('TodayCategorySelector', () => import('@/today/home/TodayCategorySelector')),
];

/** Whole screens that come up from the bottom edge. */
export const slideUpRoutes = [screen('CreateAskSlideUpModal'), screen('ItemCommentsSlideUpModal')];
