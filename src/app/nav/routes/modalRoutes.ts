import { screen } from '../screen';

export const fullscreenModalRoutes = [
  screen('SearchModal'),
  screen('CreateListModal'),
  screen('EditListModal'),
  screen('CreateAskModal'),
  screen('CreateComment'),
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

/** Modals that leave the screen below visible. */
export const transparentModalRoutes = [
  screen('ImageModal'),
  screen('VideoModal'),
  screen('RatingModal'),
  screen('FeedbackModal'),
  screen('StreamingServiceSelectionModal'),
  screen('ShareModal'),
  screen('RichShareModal'),
  screen('CoreActionShareTray'),
  screen('PromoModal'),
  screen('ZephrinAlert'),
  screen('NotificationPermissionModal'),
  screen('SmallCenteredModal'),
  screen('SharePostedLikeModal'),
  screen('TasteItModal'),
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
  screen('NotificationPermission'),
  screen('NotificationPermissionWithCategory'),
  screen('SavesFilters'),
  screen('SavesSorting'),
  screen('HomeIntroExisting'),
  screen('HomeIntroNew'),
  screen('SearchIntro'),
  screen('PrivateSpaceInfoModal'),
  screen('SearchFiltersModal'),
];

/** Trays that slide up from the bottom. */
export const slideUpTransparentRoutes = [
  screen('WhereToBuyBooksModal'),
  screen('BottomTrayModal'),
  screen('StarRatingModal'),
  screen('ItemDetailTray'),
  screen('ListDetailTray'),
  screen('AskDetailTray'),
  screen('ItemCommentsTray'),
  screen('BundledItemsTray'),
  screen('AddToListModal'),
  screen('TodayCategorySelector'),
];

/** Full screens that slide up from the bottom. */
export const slideUpRoutes = [screen('CreateAskSlideUpModal'), screen('ItemCommentsSlideUpModal')];
