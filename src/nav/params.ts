import type { NavigationProp, ParamListBase } from '@react-navigation/native';
import type { ReactNode } from 'react';
import type { ImageSourcePropType } from 'react-native';
import type { TrackedList } from '@/analytics/groups/listProps';
import type { Band } from '@/api/feeds/BandCall';
import type { GameDay } from '@/api/routes/misc';
import type { Attachment } from '@/core/models/Attachment';
import type { CommentEvent } from '@/core/models/CommentEvent';
import type { KVFilter } from '@/core/models/KVFilter';
import type { Quiz } from '@/core/Quiz';
import type {
  Ask,
  Club,
  ClubEvent,
  Comment,
  Commented,
  Discussion,
  Done,
  EventData,
  Insight,
  Item,
  List,
  Suggestion,
  User,
  VeskChat,
} from '@/core/types';

type AnyRecord = { _id?: string; [key: string]: unknown };

export interface AlertButton {
  text?: string;
  onPress?: () => void;
  style?: 'destructive' | 'cancel';
}

export interface AlertOptions {
  cancelable?: boolean;
  type?: string;
  origin?: string;
  /** Called if the alert closes without an answer, for example because the user has opened a link. */
  onDismiss?: () => void;
}

interface Shared {
  item?: Item;
  list?: List;
  ask?: Ask;
  club?: Club;
  share?: { title: string };
  origin?: string;
}

/**
 * The parameters of each screen. All are optional, because links contain only text and may omit some. `{}` accepts
 * anything, so list the parameters that a new screen reads.
 */
export interface RouteParams {
  // The container of the tabs, and all tabs except Asks
  MainTabsScreen: { screen?: string; params?: object };
  Today: { defaultCategory?: string; startModal?: string };
  Friends: {};
  Community: { defaultCategory?: string };
  'My Stuff': { defaultCategory?: string; origin?: string };
  // All other routes
  About: {};
  AddPeople: {
    users?: User[];
    headerTitle?: string;
    searchPlaceholder?: string;
    selectText?: string;
    selectedText?: string;
    /** Ids of the initially selected users. */
    selectedUsers?: string[];
    disableUnselect?: boolean;
    /**
     * Called with all selected users whenever the page closes or another screen covers it, even if that is only a
     * profile.
     */
    onSelected?: (people: User[]) => void;
    /** Called after the page has closed and `onSelected` has been called for the last time. */
    onClosed?: () => void;
  };
  AddRecommendationTip: {
    item?: Item;
    origin?: string;
    /** Id of the group that the review is for. */
    clubId?: string;
    /** Whether to tell open group pages about the new review. */
    refreshGroup?: boolean;
  };
  AddShareComment: { item?: Item; origin?: string; autoFocus?: boolean; callback?: (comment: Comment) => void };
  AddToListModal: {
    item?: Item;
    origin?: string;
    extraTrackingProps?: object;
    onItemActedOn?: (item?: Item) => void;
  };
  /** A page that was opened by its URL receives only the game's id. */
  ArcadeArchive: { game?: { id?: string }; gameId?: string; origin?: string };
  ArcadeHome: { origin?: string };
  AskBandGenresSeeAll: {
    genres?: string[];
    categories?: string[];
    /** Color of the genre buttons. */
    color?: string;
    bandKey?: string;
    origin?: string;
  };
  AskComments: RouteParams['AskDetail'] & { commentId?: string };
  AskDetail: {
    ask?: Ask;
    askId?: string;
    /** The suggestion to display first. */
    suggestionId?: string;
    origin?: string;
    headerBackgroundGradient?: readonly string[];
    headerBackgroundColor?: string;
    headerTintColor?: string;
    actionForBack?: (goBack: () => void) => void;
    /**
     * Set for a new ask. In a private group, the page then prompts the user to share it or, if notifications are off,
     * to turn them on.
     */
    showShareModal?: boolean;
  };
  AskDetailTray: RouteParams['AskDetail'];
  AskEnding: RouteParams['AskDetail'] & { showCompose?: string };
  AskNotificationModal: {};
  Asks: { defaultCategory?: string };
  AutoFollowProfileDetail: RouteParams['ProfileDetail'];
  BandDeeplink: {
    /**
     * The band and its content. If omitted, `bandKey` (without "discoverBands.") and `category` identify a band on the
     * Find page.
     */
    band?: Band;
    bandKey?: string;
    category?: string;
    title?: string;
    origin?: string;
  };
  BottomTrayModal: {};
  Builders: { area?: string };
  BundledItemsTray: RouteParams['BundledItemsView'];
  BundledItemsView: {
    /** Items or posts about items. */
    items?: (Item & { source?: Item })[];
    /** Id of an actor or director. Without `items`, the page loads the titles that this person worked on. */
    imdbId?: string;
    role?: string;
    origin?: string;
    title?: string;
    category?: string;
    isLiveList?: boolean;
    renderBasicItem?: boolean;
    isEmbedded?: boolean;
  };
  CanadianMarketingModal: {};
  CategorySelection: {
    /** Set when the user has unlocked a category. The page then shows a "Done" button. */
    isUnlocked?: boolean;
  };
  Cinequip: { date?: string; action?: string; origin?: string };
  ClubDetail: {
    club?: AnyRecord;
    clubId?: string;
    tab?: string;
    userId?: string;
    /** The last part of an invitation link to a private group. The server uses it to verify the link. */
    invitation?: string;
    headerBackgroundColor?: unknown;
    /** Id of an event. If set, the page shows the event's group and opens the event on top of it. */
    eventId?: string;
    /** Whether the server has just confirmed that the user is a member. */
    verified?: boolean;
    /** Opens the group's share sheet, so that the user can invite friends. */
    fromTodayAddFriends?: boolean;
    /** Same as `fromTodayAddFriends`, for a new group. */
    showInviteShareTray?: boolean;
    /** Any value tells the page that the user didn't follow a link to the group, so it doesn't make them a member. */
    itemId?: string;
    origin?: string;
    actionForBack?: (goBack: () => void) => void;
  };
  /**
   * `clubId` is added once the user has returned from the event, so that a reload shows the group instead of the event.
   */
  ClubDetailDeeplink: { eventId?: string; clubId?: string };
  ClubDiscussion: RouteParams['Comments'];
  ClubEventModal: {
    title?: string;
    description?: string;
    ctaButton?: string;
    dismissButton?: string;
    image?: ImageSourcePropType;
    /** The list to show, or an empty record while the server creates one from `clubEvent`. */
    list?: Partial<List>;
    clubEvent?: ClubEvent;
    /** Called when the user presses the main button, with the list or, if none is offered, an empty record. */
    ctaAction?: (list: List) => void;
    dismissAction?: () => void;
    viewedAction?: () => void;
  };
  ClubEventPreview: {
    eventData?: EventData;
    /**
     * The fields that the user has edited. For an existing event, only these are sent, and the cover if it has changed.
     */
    changes?: Partial<EventData>;
    club?: Club;
    /** The group's category in the plural, such as "Books". */
    category?: string;
    attachments?: readonly Attachment<Item>[];
    editing?: boolean;
    onEventCreated?: (reply: { event: ClubEvent }) => void;
    onClubEventUpdate?: (event: ClubEvent) => void;
    /** Called with "sending" first, and later with "refused" or "done". */
    onProgress?: (state: 'sending' | 'refused' | 'done') => void;
    /** The cover that the user selected before going back to the form. */
    lastCover?: { image?: string };
    onCover?: (cover: { image?: string }) => void;
  };
  ClubItem: RouteParams['Comments'] & { clubId?: string };
  ClubMembers: { clubId?: string; title?: string };
  Comments: Commented & {
    discussionId?: string;
    postId?: string;
    club?: unknown;
    commentId?: string;
    showCommentId?: string;
    origin?: string;
  };
  CommunityAsks: {};
  CommunityGuidelines: { uri?: string };
  CompressedAsksView: { asks?: Ask[]; headerTitle?: string; origin?: string };
  CompressedListsView: { lists?: List[]; headerTitle?: string; origin?: string };
  Contact: { uri?: string };
  ContentPreferences: {};
  CoreActionShareTray: Shared & {
    /** Id of a daily game. */
    game?: string;
    /** The game with the user's result. */
    gameData?: GameDay | null;
    /** URL of a picture of the result. */
    picture?: string;
    /** The user's review of the item, if known. */
    comment?: Insight;
    addTipContext?: boolean;
    extraProps?: object;
  };
  CreateAsk: {
    /** The category in the singular, such as "Book". */
    category?: string;
    location?: string | null;
    /** Whether to edit the text of `ask` instead of posting a new one. */
    editing?: boolean;
    ask?: Ask;
    onAskEdit?: () => void;
    /** Whether the ask is for a group. If so, the group's page sends it to the server. */
    forClub?: boolean;
    club?: Partial<Club> & { _id: string };
  };
  CreateAskModal: RouteParams['CreateAsk'];
  CreateAskSlideUpModal: RouteParams['CreateAsk'];
  CreateClubEvent: {
    club?: Club;
    /** The event to edit. Omit it to create one. */
    clubEvent?: ClubEvent;
    /** The group's category in the singular, such as "Book". */
    category?: string;
    origin?: string;
    onEventCreated?: (reply: { event: ClubEvent }) => void;
    onClubEventUpdate?: (event: ClubEvent) => void;
  };
  CreateClubEventModal: RouteParams['CreateClubEvent'];
  CreateComment: Partial<CommentEvent>;
  CreateDiscussion: {
    club?: Club;
    /** The category in the singular, such as "Book". */
    category?: string;
    item?: Item;
    location?: string;
    origin?: string;
  };
  CreateDiscussionModal: RouteParams['CreateDiscussion'];
  CreateList: {};
  CreateListDetail: RouteParams['CreateListModal'];
  CreateListModal: {
    category?: string;
    fromModal?: boolean;
    origin?: string;
    title?: string;
    description?: string;
    mentions?: List['mentions'];
    isPrivate?: boolean;
    items?: Item[];
    /** The suggested list from which the user is creating this one. */
    spark?: TrackedList;
    /** Whether the list is for `club`. If so, the group's page sends it to the server. */
    forClub?: boolean;
    club?: Club;
    callback?: (list: List) => void;
  };
  CuratedListsView: {
    /** Lists on a theme. With `tagsToFetch`, the page loads them. */
    stackedList?: { category?: string; meta?: { header?: string; title?: string }; stackedLists?: List[] };
    tagsToFetch?: string[];
    origin?: string;
  };
  DarkModeSettings: {};
  DebugView: {};
  DeleteAccount: {};
  DeleteAccountConfirmationModal: {};
  DemographicInfo: { origin?: string };
  EditEmail: {};
  EditList: { list?: List; origin?: string };
  EditListModal: RouteParams['EditList'];
  EditPassword: {};
  EditProfile: {};
  EditUsername: { onComplete?: Done<User> };
  EmailSignup: { next?: () => void; showLoader?: boolean; doneEnabled?: boolean };
  EventDetailScreen: RouteParams['EventDetailTray'] & {
    backHandler?: () => void;
    /** Background color of the header. */
    backgroundColor?: string;
  };
  EventDetailTray: {
    event?: ClubEvent | null;
    club?: Club | null;
    /** Called when the user has marked the event as interesting, or has ended it as its host. */
    onClubEventUpdate?: (event: ClubEvent) => void;
    isLive?: boolean;
    isFullScreen?: boolean;
  };
  FacebookFriendPrompt: { facebookFriends?: User[] };
  FacebookFriends: { fbFriends?: User[] };
  Faqs: { uri?: string };
  FeaturedSpeakerList: { users?: User[]; onBack?: () => void };
  FeaturedSpeakerSearch: { club?: Club };
  FeedbackModal: {
    title?: string;
    bodyText?: string;
    inputPlaceholder?: string;
    /** What the feedback is about: an item, an ask or a list. */
    item?: AnyRecord | Item;
    discussion?: AnyRecord;
    /** The option that the user selected in the "Give Feedback" menu. */
    response?: string;
    todayType?: string;
    trackingParams?: { criteria?: string };
    startFocused?: boolean;
    disableBack?: boolean;
  };
  /** If `enableCategoryBar` is false, the page stays in one category. */
  Find: {
    /** The initial tab. */
    defaultCategory?: string;
    /** The initial text. */
    searchValue?: string;
    enableCategoryBar?: boolean;
    /** The selected tab and the typed text. The page sets them, so that its URL contains them. */
    currentTab?: string;
    currentText?: string;
  };
  FinishedOnboardingScreen: {};
  FollowInterstitial: {
    /** If this is "Onboarding", the page leads to the next setup step. Otherwise, it returns to the tabs. */
    origin?: string;
    genres?: string[];
    finishCallback?: () => void;
  };
  FollowRecommendedUsers: { users?: User[]; origin?: string; fromFollowAll?: boolean };
  FollowRequests: {};
  Followers: { context?: string; user?: User; userId?: string; data?: User[] };
  Following: RouteParams['Followers'];
  FollowingSection: { user?: User };
  Framequip: { date?: string; action?: string; origin?: string };
  GenreSelection: {
    /** "TV & Movies", "Books" or "Podcasts". */
    category?: string;
    /** Initially selected genres. */
    genres?: string[];
    origin?: string;
    fromToday?: boolean;
    fromProfile?: boolean;
    showSimilarUsers?: boolean;
    isOnboarding?: boolean;
    /** Number of categories that the user has already unlocked. */
    numCategoriesUnlocked?: number;
    finishCallback?: (items?: Item[]) => void;
  };
  GroupCreationDeepLink: { category?: string };
  /** Creates a new group in the category if `club` is missing. */
  GroupCreationDetail: { club?: Club; category?: string };
  GroupCreationInterstitial: {
    category?: string;
    name?: string;
    gradientName?: string;
    origin?: string;
    onMade?: () => void;
  };
  /** With `editMode`, the page sends invitations itself and stays open. */
  GroupCreationInviteContacts: {
    club?: Club;
    editMode?: boolean;
    /** During setup, the page continues without waiting for the invitations to be sent. */
    isOnboarding?: boolean;
    completeOnboarding?: () => void;
  };
  GroupCreationInviteInterstitial: {
    club?: Club;
    contacts?: { name: string; phoneNumber: string[]; emails?: string[] }[];
  };
  GroupCreationInvitePrompt: { club?: Club; editMode?: boolean };
  GroupCreationManageMembers: { club?: Club };
  GroupCreationModal: { category?: string; origin?: string };
  GroupCreationScreen: { club?: Club };
  GroupCreationValueProp: { category?: string };
  GroupDetail: { groupId?: string };
  GroupFirstJoinModal: { club?: Club };
  GroupInviteDuringCreation: { club?: Club };
  GroupSettingsFollowMembers: { club?: Club };
  GroupSettingsInviteFacebook: { club?: Club };
  GroupSettingsInviteFollowers: { club?: Club };
  GroupSettingsInviteFriends: { club?: Club };
  GroupSettingsNotifications: { club?: Club };
  HomeIntroExisting: { location?: string };
  HomeIntroNew: { location?: string };
  ImageModal: { images?: string[]; image?: string; initialIndex?: number };
  Inbox: {};
  InsightsView: { item?: Item; insights?: Comment[]; onInsightDeletion?: (insight: Comment) => void };
  Invite: {
    tab?: string;
    origin?: string;
    fbFriends?: User[];
    initialEmailAddress?: string;
    initialPhoneNumber?: string;
  };
  ItemComments: {
    item?: Item;
    list?: string;
    context?: number;
    type?: string;
    category?: string;
    thirdPartyId?: string | number;
    commentId?: string;
    showCommentId?: string;
    fromCreate?: boolean;
    /** Reviews that have already been loaded. If set, the page displays them without a request. */
    comments?: Comment[];
    networkItemRatings?: object | null;
    /** Leaves out the user's own review. */
    networkOnly?: boolean;
    origin?: string;
  };
  ItemCommentsSlideUpModal: RouteParams['ItemComments'];
  ItemCommentsTray: {
    item?: Item;
    commentId?: string;
    showCommentId?: string;
    networkItemRatings?: object | null;
    isEmbedded?: boolean;
    showReviewCTA?: boolean;
    origin?: string;
    extraTrackingProps?: object;
    onItemActedOn?: (item?: Item) => void;
  };
  ItemDetail: {
    item?: Item;
    list?: object;
    context?: number;
    type?: string;
    thirdPartyId?: string | number;
    /** With "addToList", the page opens `AddToListModal` once the item has loaded. */
    action?: string;
    fromCreate?: boolean;
    quiz?: Quiz;
    addTipContext?: boolean;
    /** Called when the user goes back, before the page closes. */
    onBack?: () => void;
    origin?: string;
  };
  ItemDetailTray: { item?: Item; quiz?: Quiz; addTipContext?: boolean; origin?: string };
  /** Lets the user select items, for example for a list. Closing the page in any way completes the selection. */
  ItemSelection: {
    category?: string;
    title?: string;
    selectedItems?: Item[];
    /**
     * Called when the user selects an item. Call `undo` to deselect it again, for example if the server rejects the
     * change.
     */
    onSelectItem?: (item: Item, undo: () => void) => void;
    onDeselectItem?: (item: Item, undo: () => void) => void;
    /**
     * Called once with all selected items: first the initial ones that are still selected, then the new ones in order.
     */
    onItemSelectionFinished?: (items: Item[]) => void;
    /** Saves the selected items to My Stuff, in the state `itemState`. */
    isMyStuff?: boolean;
    itemState?: 'bookmarked' | 'inProgress' | 'doneIt';
    /** The group that the items are for. */
    club?: Club;
    /** Closes the page as soon as the user has selected an item. */
    forClub?: boolean;
    /** Closes the page as soon as the user has selected an item. */
    forChat?: boolean;
    /** Closes the page once ten items are selected. */
    forEvent?: boolean;
    /** Hides the "Done" button. */
    forPrivateClub?: boolean;
    /** Displays rows on which the user rates items or changes their state, instead of selecting them. */
    useNewItemView?: boolean;
    origin?: string;
  };
  /** A page that was opened by its URL receives the category (`type`) and the catalog id instead of `item`. */
  ItemUsers: { item?: Item; type?: string; thirdPartyId?: string | number; routeName?: string };
  /** `location` is the name of the page that opened this one, for analytics. */
  KorvantaReplay: { location?: string };
  LastOpportunity: { category?: string };
  Likes: { likes?: (string | User)[]; title?: string };
  ListComments: RouteParams['ListDetail'];
  ListDetail: {
    list?: AnyRecord;
    userId?: string;
    listId?: string;
    /** Whether the record contains all of the list's items. Ignored: the page always loads the whole list. */
    itemsPopulated?: boolean;
    coverImage?: string;
    activeTab?: string;
    /** Id of a comment to show, on the list or on one of its items. */
    commentId?: string;
    /** Id of an item to display first. */
    itemId?: string;
    /** Set for a list that the user has just created. The page then offers to share it. */
    showShareModal?: boolean;
    origin?: string;
  };
  ListDetailTray: RouteParams['ListDetail'] & { headerBackgroundGradient?: readonly string[] };
  ListOfAsks: {
    /** A tab of the Asks page, which embeds this list. Links and other pages pass `category` instead. */
    categoryTab?: { title: string; categories: string[] };
    category?: string;
    genre?: string;
    /** Key of the band that the page was opened from. */
    key?: string;
    /** Hides the composer, the user's own asks, the title and the filters. */
    hideHeader?: boolean;
    title?: string;
    origin?: string;
  };
  ListOfClubs: { bandkey?: string; category?: string; title?: string; origin?: string };
  /** Without `data`, the page loads the category's discussions. */
  ListOfDiscussions: { category?: string; title?: string; data?: Discussion[]; key?: string; origin?: string };
  ListOfEvents: {};
  /** `bandKey` and `category` are only used in the page's URL. */
  ListOfLists: { title?: string; data?: List[]; bandKey?: string; category?: string };
  LiveEventDetail: {
    clubEvent?: ClubEvent;
    /** Missing if the page was opened from the inbox. */
    club?: Club;
    onClubEventUpdate?: (event: ClubEvent) => void;
    origin?: string;
  };
  LiveListIntroModal: { list?: List; origin?: string };
  ManageTodayPicks: { origin?: string };
  MutedCategories: {};
  MutedCategoryUsers: {};
  MutedUsers: {};
  NetflixTerms: { uri?: string };
  /** The page stores the search text in `term`, so that its URL contains it. */
  NewFind: { origin?: string; category?: string; term?: string };
  NotificationPermission: { showProgressBar?: boolean };
  NotificationPermissionModal: {};
  NotificationPermissionWithCategory: { showProgressBar?: boolean };
  NotificationSettings: {
    /** The in-app message that opened the page: "Followed User" or "Events". */
    fromMessage?: string;
  };
  OnboardingContactsPermission: {};
  OnboardingInviteContacts: {};
  Pagequip: { date?: string; action?: string; origin?: string };
  PersonalInvite: RouteParams['ProfileDetail'];
  PersonalInviteAVariant: RouteParams['ProfileDetail'];
  Privacy: { uri?: string };
  PrivateGroupFirstJoinModal: {
    club?: Club;
    /** The inviter. */
    user?: User;
    /** Whether the page was opened from a feed instead of a link to the group. */
    onFeed?: boolean;
    /** Joins the group. Set by the group's page, which displays the progress. */
    join?: () => void;
    /** Called when the user presses "Maybe later". */
    onLater?: () => void;
    origin?: string;
  };
  PrivateGroupPromptModal: { ask?: Ask; club?: Club; origin?: string };
  PrivatePostDetail: RouteParams['AskDetail'] & {
    commentId?: string;
    showShareModal?: boolean;
    itemsPopulated?: boolean;
  };
  PrivateSpaceInfoModal: {};
  ProfileDetail: {
    user?: User;
    /** An id, a handle, or "owner" for the signed-in user. */
    userId?: string;
    handle?: string;
    origin?: string;
    /** The initial tab: "Activity", "Recs", "Lists", "Asks" or "Vesk". */
    defaultMainFilter?: string;
    /** Initial filter of the first tab: "TV & Movies", "Books" or "Podcasts". */
    defaultSecondaryFilter?: string;
    /** If false, `onNext` is called when the user goes back, before the page closes. */
    defaultBack?: boolean;
    onNext?: () => void;
  };
  ProfileSettings: {};
  Profiles: RouteParams['Followers'];
  PromoModal: { promo?: { modalText?: string; modalButton?: string } };
  PromoTerms: { uri?: string };
  QuizResults: {
    quiz?: Quiz;
    itemsSelected?: number;
    selectedIds?: Iterable<string>;
    totalQuizItems?: number;
    averageSelected?: number;
    /** Average release year of all titles in the quiz. */
    averageReleaseYear?: number;
    /**
     * Average release year of the titles that the user picked. Only passed with stored results; otherwise, the page
     * calculates it.
     */
    totalYearAverage?: number | null;
    headerColor?: string;
    origin?: string;
  };
  QuizSelection: { quiz?: Quiz; quizId?: string; origin?: string; headerColor?: string };
  RatingModal: { disableBack?: boolean; onRender?: () => void };
  RecSelection: RouteParams['GenreSelection'] & {
    selectedGenres?: string[];
    /** Offers items with this tag instead of items in the selected genres. */
    tag?: string;
    fromGenreSelection?: boolean;
    ignoreMinRequirement?: boolean;
    /** Shows a filter with the genres of the user's picks. */
    showGenres?: boolean;
    /** Excludes earlier picks. */
    excludeSelected?: boolean;
  };
  RecentlyLikedGenreScreen: { handle?: string; category?: string; genre?: string };
  /** Without `items`, the page loads the user and the items. */
  RecentlyLikedScreen: { user?: User; userId?: string; category?: string; items?: Item[] };
  Recommendations: { recommended?: (Partial<User> & { userId?: string })[] };
  Referrals: RouteParams['Followers'];
  Replies: { itemId?: string; commentId?: string; header?: string; origin?: string };
  ResetPassword: {};
  RichShareModal: Shared & {
    text?: { message: string; subject: string; type?: string; shareUrl?: string };
    /** Whether the user has created the list from one that the server suggested. */
    fromSpark?: boolean;
    /** Set for new posts, whose type is in `postType`, and for all asks in private groups. */
    postedItem?: boolean;
    postType?: string;
    /** Called with the row of share options once it is mounted. */
    optionsRef?: (row?: { flashScrollIndicators(): void } | null) => void;
  };
  SaveSelection: {
    /** "TV & Movies", "Books" or "Podcasts". */
    interest?: string;
    categories?: string[];
    origin?: string;
    /** Called when the user presses "Next", with true if anything was saved. */
    finishCallback?: (saved: boolean) => void;
  };
  SavesDetail: RouteParams['My Stuff'];
  SavesFilters: RouteParams['SavesItems'];
  SavesItemSearch: { term?: string };
  SavesItems: {
    /** The page's title, such as "Want to Watch". */
    title?: string;
    /** "Screenplay", "Books" or "Podcasts". */
    category?: string;
    itemState?: 'bookmarked' | 'inProgress' | 'doneIt';
    defaultCategory?: string;
    origin?: string;
  };
  /** `category` is a title, such as "TV & Movies". */
  SavesLists: { category?: string };
  SavesSorting: RouteParams['SavesItems'];
  /** `searchStore` is the search to filter. */
  SearchFiltersModal: { searchStore?: object };
  SearchIntro: { location?: string };
  SearchModal: RouteParams['Find'];
  ShareModal: {
    share?: { title: string; description?: string; cta?: string; origin?: string; onPress?: () => void };
  };
  SharePostedLikeModal: { item?: Item; origin?: string };
  SharedBundle: { shareKey?: string };
  Signin: { email?: string; next?: () => void; showLoader?: boolean; doneEnabled?: boolean };
  SingleFeedItemView: { itemId?: string; commentId?: string; origin?: string };
  SingleFeedListView: { listId?: string };
  SmallCenteredModal: {
    image?: ImageSourcePropType;
    message?: string;
    categoryText?: string;
    callback?: () => void;
    onRender?: () => void;
    /** Number of seconds until the modal closes itself. */
    timeToDisplay?: number;
  };
  StarRatingModal: {
    item?: Item;
    origin?: string;
    /** Set if the user has already reviewed the item. Any truthy value works, such as the review itself. */
    edit?: object | boolean | null;
    focusReview?: boolean;
    /** The user's group post that the review is for. */
    post?: { _id: string; club?: Club | string | null };
    /** Opens the tray for sharing the item after the user has posted a new review. */
    enableShareModal?: boolean;
    extraTrackingProps?: object;
    onItemActedOn?: (item?: Item) => void;
  };
  StreamingServiceSelection: Omit<RouteParams['RecSelection'], 'finishCallback'> & {
    /** "Next" by default. */
    actionText?: string;
    /**
     * Called with a message if the user has changed the services. If `RecSelection` opens next, the callback is passed
     * on to it instead.
     */
    finishCallback?: ((message: string) => void) | RouteParams['RecSelection']['finishCallback'];
  };
  StreamingServiceSelectionModal: { origin?: string; disableBack?: boolean };
  Streamquip: { date?: string; action?: string; origin?: string };
  Suggest: {
    ask?: Ask;
    filter?: KVFilter;
    onSuggest?: (suggestion: Suggestion) => void;
    actionForBack?: (goBack: () => void) => void;
    origin?: string;
  };
  TVConnectAccount: {};
  /** `code` comes from the link that a television displays. */
  TVConnectionSettings: { origin?: string; code?: string };
  TVPreferenceSettings: { origin?: string };
  /** Where the page was opened from. With `onboarding`, the page leads to the next setup step. */
  TVStreamingSelection: { onboarding?: boolean; fromSettings?: boolean; fromModal?: boolean; fromMessage?: boolean };
  TasteItModal: { onRender?: () => void };
  Terms: { uri?: string };
  TodayCategorySelector: {};
  VeskQueries: {};
  VeskResponseDetail: { ellistration?: VeskChat; transactionId?: string };
  VideoModal: { videoUrl?: string };
  VideoPlayer: {
    item?: Item;
    origin?: string;
    /** Start position in the trailer, in seconds. */
    currentTime?: number;
    /** Called when the player closes, with the current position and whether the sound is off. */
    unmountCallback?: (currentTime: number, isMuted: boolean) => void;
  };
  Welcome: {};
  WhereToBuyBooksModal: {
    item?: Item;
    /** The book's catalog record, which contains the stores. */
    thirdPartyData?: Item;
    origin?: string;
    extraTrackingProps?: object;
  };
  YearInReview: { location?: string };
  ZephrinAlert: { title?: ReactNode; message?: ReactNode; buttons?: AlertButton[]; options?: AlertOptions };
}

export type RouteName = keyof RouteParams;

export interface ScreenProps<N extends RouteName = RouteName> {
  navigation: NavigationProp<ParamListBase>;
  /** `path` is set if the browser opened the page by its URL, for example after a reload or with the Back button. */
  route: { key: string; name: string; params?: RouteParams[N]; path?: string };
}
