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

/** A list, an ask, a group or the like, as another screen hands it on. */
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
  onDismiss?: () => void;
}

/** One thing to share. */
interface Shared {
  item?: Item;
  list?: List;
  ask?: Ask;
  club?: Club;
  share?: { title: string };
  origin?: string;
}

/**
 * What each screen takes. Every member is optional: a link brings texts only, and not all of them.
 * `{}` takes anything; write down what a screen reads when you build it.
 */
export interface RouteParams {
  // the tabs and the screen that holds them
  MainTabsScreen: { screen?: string; params?: object };
  Today: { defaultCategory?: string; startModal?: string };
  Friends: {};
  Community: { defaultCategory?: string };
  'My Stuff': { defaultCategory?: string; origin?: string };
  // all others, by name
  About: {};
  AddPeople: {
    users?: User[];
    headerTitle?: string;
    searchPlaceholder?: string;
    selectText?: string;
    selectedText?: string;
    /** The ids of those who are chosen from the start. */
    selectedUsers?: string[];
    /** Whoever is chosen stays chosen. */
    disableUnselect?: boolean;
    /** Hears of the whole choice each time that the page is left, also for a look at a profile. */
    onSelected?: (people: User[]) => void;
    /** The page has gone, after its last choice was told. */
    onClosed?: () => void;
  };
  AddRecommendationTip: {
    item?: Item;
    origin?: string;
    /** The group for which it is written. */
    clubId?: string;
    /** The groups that are open show it too. */
    refreshGroup?: boolean;
  };
  AddShareComment: { item?: Item; origin?: string; autoFocus?: boolean; callback?: (comment: Comment) => void };
  AddToListModal: {
    item?: Item;
    origin?: string;
    extraTrackingProps?: object;
    onItemActedOn?: (item?: Item) => void;
  };
  /** A link names the game by its id. */
  ArcadeArchive: { game?: { id?: string }; gameId?: string; origin?: string };
  ArcadeHome: { origin?: string };
  AskBandGenresSeeAll: {
    genres?: string[];
    categories?: string[];
    /** Of the genres. */
    color?: string;
    bandKey?: string;
    origin?: string;
  };
  AskComments: RouteParams['AskDetail'] & { commentId?: string };
  AskDetail: {
    ask?: Ask;
    askId?: string;
    origin?: string;
    headerBackgroundGradient?: readonly string[];
    headerBackgroundColor?: string;
    headerTintColor?: string;
    /** What the way back does, instead of leading back at once. */
    actionForBack?: (goBack: () => void) => void;
    /** It has just been posted: in a private group the page offers to share it. */
    showShareModal?: boolean;
  };
  AskDetailTray: RouteParams['AskDetail'];
  AskEnding: RouteParams['AskDetail'] & { showCompose?: string };
  AskNotificationModal: {};
  Asks: { defaultCategory?: string };
  AutoFollowProfileDetail: RouteParams['ProfileDetail'];
  BandDeeplink: {
    /** With its content. Otherwise `bandKey`, without its prefix, and `category` define a band of the Find page. */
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
    /** Items, or posts about them. */
    items?: (Item & { source?: Item })[];
    origin?: string;
    title?: string;
    category?: string;
    isLiveList?: boolean;
    renderBasicItem?: boolean;
    isEmbedded?: boolean;
  };
  CanadianMarketingModal: {};
  CategorySelection: {
    /** Something has been unlocked: the user may go on. */
    isUnlocked?: boolean;
  };
  Cinequip: { date?: string; action?: string; origin?: string };
  ClubDetail: {
    club?: AnyRecord;
    clubId?: string;
    tab?: string;
    userId?: string;
    /** The last part of a member's link into a private group. It proves that the link is genuine. */
    invitation?: string;
    headerBackgroundColor?: unknown;
    /** The group is the one that holds this event. */
    eventId?: string;
    /** The service has just said that the user is in it. */
    verified?: boolean;
    /** Goes on to inviting friends. */
    fromTodayAddFriends?: boolean;
    /** Opens the way to invite friends: the group is new. */
    showInviteShareTray?: boolean;
    /** Shows what was posted there first. */
    itemId?: string;
    origin?: string;
    /** What the way back does, instead of leading back at once. */
    actionForBack?: (goBack: () => void) => void;
  };
  /** `clubId` is added when the user returns from the event. */
  ClubDetailDeeplink: { eventId?: string; clubId?: string };
  ClubDiscussion: RouteParams['Comments'];
  ClubEventModal: {
    title?: string;
    description?: string;
    ctaButton?: string;
    dismissButton?: string;
    image?: ImageSourcePropType;
    /** A list to show, or an empty record while the service still makes one of `clubEvent`. */
    list?: Partial<List>;
    clubEvent?: ClubEvent;
    /** Runs with the list, once there is one. */
    ctaAction?: (list: List) => void;
    dismissAction?: () => void;
    /** Runs once the card is seen. */
    viewedAction?: () => void;
  };
  ClubEventPreview: {
    eventData?: EventData;
    club?: Club;
    /** What the group is about, in the plural. */
    category?: string;
    attachments?: readonly Attachment<Item>[];
    editing?: boolean;
    onEventCreated?: (reply: { event: ClubEvent }) => void;
    onClubEventUpdate?: (event: ClubEvent) => void;
    /** Tells the form below that the event is on its way, was refused or has arrived. */
    onProgress?: (state: 'sending' | 'refused' | 'done') => void;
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
    /** A game's id, and how a day of it went. */
    game?: string;
    gameData?: GameDay | null;
    /** The address of a picture of that day. */
    picture?: string;
    /** The user's review of the item, where it is known. */
    comment?: Insight;
    addTipContext?: boolean;
    extraProps?: object;
  };
  CreateAsk: {
    /** One thing of it: "Book". */
    category?: string;
    location?: string | null;
    /** Changes the text of this ask. */
    editing?: boolean;
    ask?: Ask;
    onAskEdit?: () => void;
    /** The group's page posts it. */
    forClub?: boolean;
    club?: Partial<Club> & { _id: string };
  };
  CreateAskModal: RouteParams['CreateAsk'];
  CreateAskSlideUpModal: RouteParams['CreateAsk'];
  CreateClubEvent: {
    club?: Club;
    /** The event to change; without it a new one is planned. */
    clubEvent?: ClubEvent;
    /** What the group is about, in the singular: "Book". */
    category?: string;
    origin?: string;
    onEventCreated?: (reply: { event: ClubEvent }) => void;
    onClubEventUpdate?: (event: ClubEvent) => void;
  };
  CreateClubEventModal: RouteParams['CreateClubEvent'];
  CreateComment: Partial<CommentEvent>;
  CreateDiscussion: {
    club?: Club;
    /** One thing of it: "Book". */
    category?: string;
    /** What it is about. */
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
    /** What the new list holds from the start. */
    items?: Item[];
    /** What the server proposed, and the list is made of. */
    spark?: TrackedList;
    /** A post in this group, whose page makes the list. */
    forClub?: boolean;
    club?: Club;
    callback?: (list: List) => void;
  };
  CuratedListsView: {
    /** Lists on one theme; `tagsToFetch` asks the service for them. */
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
    /** Runs in place of the way back. */
    backHandler?: () => void;
    /** The header's. */
    backgroundColor?: string;
  };
  EventDetailTray: {
    event?: ClubEvent | null;
    club?: Club | null;
    /** Hears how the event is after the user has answered the invitation. */
    onClubEventUpdate?: (event: ClubEvent) => void;
    isLive?: boolean;
    isFullScreen?: boolean;
  };
  FacebookFriendPrompt: { facebookFriends?: User[] };
  FacebookFriends: { fbFriends?: User[] };
  Faqs: { uri?: string };
  FeaturedSpeakerList: { users?: User[] };
  FeaturedSpeakerSearch: { club?: Club };
  FeedbackModal: {
    title?: string;
    bodyText?: string;
    inputPlaceholder?: string;
    /** What the card was about: an item, an ask or a list. */
    item?: AnyRecord | Item;
    discussion?: AnyRecord;
    /** What the user has answered to the card's own question. */
    response?: string;
    todayType?: string;
    trackingParams?: { criteria?: string };
    startFocused?: boolean;
    disableBack?: boolean;
  };
  /** Without its tabs it stays with one category. */
  Find: { defaultCategory?: string; searchValue?: string; enableCategoryBar?: boolean };
  FinishedOnboardingScreen: {};
  FollowInterstitial: {
    /** "Onboarding" leads on to the end of the set-up, anything else back to where the user came from. */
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
    /** Chosen from the start. */
    genres?: string[];
    origin?: string;
    fromToday?: boolean;
    fromProfile?: boolean;
    showSimilarUsers?: boolean;
    /** In the set-up of an account. */
    isOnboarding?: boolean;
    /** How many categories had been unlocked in it before. */
    numCategoriesUnlocked?: number;
    finishCallback?: (items?: Item[]) => void;
  };
  GroupCreationDeepLink: { category?: string };
  /** Without a group, a new one of the category is made. */
  GroupCreationDetail: { club?: Club; category?: string };
  GroupCreationInterstitial: {
    category?: string;
    name?: string;
    gradientName?: string;
    origin?: string;
    /** The group is there. */
    onMade?: () => void;
  };
  /** In `editMode` it sends by itself and stays open. */
  GroupCreationInviteContacts: {
    club?: Club;
    editMode?: boolean;
    /** In the set-up of an account: it goes on there at once, while the invitations are on their way. */
    isOnboarding?: boolean;
    completeOnboarding?: () => void;
  };
  GroupCreationInviteInterstitial: { club?: Club; contacts?: { name: string; phoneNumber: string[] }[] };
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
    /** Looked for at once. */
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
    /** What the opener shows of them already: nothing is loaded then. */
    comments?: Comment[];
    networkItemRatings?: object | null;
    /** Only what others say. */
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
    /** "addToList" offers the user's lists at once. */
    action?: string;
    fromCreate?: boolean;
    quiz?: Quiz;
    addTipContext?: boolean;
    /** Runs after the back button has closed the page. */
    onBack?: () => void;
    origin?: string;
  };
  ItemDetailTray: { item?: Item; quiz?: Quiz; addTipContext?: boolean; origin?: string };
  /** Lets the user choose items of one category. Leaving it, in whichever way, completes the choice. */
  ItemSelection: {
    category?: string;
    title?: string;
    /** Chosen before. */
    selectedItems?: Item[];
    /** Each tap is told at once, with what puts the choice back if the service refuses it. */
    onSelectItem?: (item: Item, undo: () => void) => void;
    onDeselectItem?: (item: Item, undo: () => void) => void;
    /** Hears of the whole choice once: first what was chosen before and still is, then the rest in turn. */
    onItemSelectionFinished?: (items: Item[]) => void;
    /** What is chosen goes into this list of the user's own. */
    isMyStuff?: boolean;
    itemState?: 'bookmarked' | 'inProgress' | 'doneIt';
    /** The group for which one chooses. */
    club?: Club;
    /** The first pick ends it for a discussion or a chat, the tenth for an event; for a private group the caller does. */
    forClub?: boolean;
    forChat?: boolean;
    forEvent?: boolean;
    forPrivateClub?: boolean;
    /** Rows that open the item, with nothing to choose. */
    useNewItemView?: boolean;
    origin?: string;
  };
  /** A link names the title by its category and its number in the catalogue. */
  ItemUsers: { item?: Item; type?: string; thirdPartyId?: string | number; routeName?: string };
  /** Where it was opened from. */
  KorvantaReplay: { location?: string };
  LastOpportunity: { category?: string };
  Likes: { likes?: (string | User)[]; title?: string };
  ListComments: RouteParams['ListDetail'];
  ListDetail: {
    list?: AnyRecord;
    userId?: string;
    listId?: string;
    /** False: the record holds some of its items only, so the page loads them. */
    itemsPopulated?: boolean;
    coverImage?: string;
    activeTab?: string;
    /** A comment to show, in the list or under one of its items. */
    commentId?: string;
    /** The user has just made it. */
    showShareModal?: boolean;
    origin?: string;
  };
  ListDetailTray: RouteParams['ListDetail'] & { headerBackgroundGradient?: readonly string[] };
  ListOfAsks: {
    /** A tab of the Asks page; else the category by its name on screen. */
    categoryTab?: { title: string; categories: string[] };
    category?: string;
    genre?: string;
    /** The band that leads here. */
    key?: string;
    /** Only the asks. */
    hideHeader?: boolean;
    title?: string;
    origin?: string;
  };
  ListOfClubs: { bandkey?: string; category?: string; title?: string; origin?: string };
  ListOfDiscussions: { category?: string; title?: string; data?: Discussion[]; key?: string; origin?: string };
  ListOfEvents: {};
  /** `bandKey` and `category` are for the address. */
  ListOfLists: { title?: string; data?: List[]; bandKey?: string; category?: string };
  LiveEventDetail: {
    clubEvent?: ClubEvent;
    /** Absent when the inbox opens the room. */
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
  /** A link may bring what to search for. */
  NewFind: { origin?: string; category?: string; term?: string };
  NotificationPermission: { showProgressBar?: boolean };
  NotificationPermissionModal: {};
  NotificationPermissionWithCategory: { showProgressBar?: boolean };
  NotificationSettings: {
    /** The invitation that led here: "Followed User" or "Events". */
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
    /** Who invites. */
    user?: User;
    /** Opened among other news, not by a link to the group. */
    onFeed?: boolean;
    onJoin?: () => void;
    /** The user does not want to join now. */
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
    /** Or a handle; "owner" is the user. */
    userId?: string;
    handle?: string;
    origin?: string;
    /** The tab to begin with: "Activity", "Recs", "Lists", "Asks" or "Vesk". */
    defaultMainFilter?: string;
    /** What the first tab is narrowed down to: "TV & Movies", "Books" or "Podcasts". */
    defaultSecondaryFilter?: string;
    /** False: whoever opened the profile hears, through `onNext`, that the user goes back. */
    defaultBack?: boolean;
    onNext?: () => void;
  };
  ProfileSettings: {};
  Profiles: RouteParams['Followers'];
  PromoModal: { promo?: { modalText?: string; modalButton?: string } };
  PromoTerms: { uri?: string };
  QuizResults: {
    quiz?: Quiz;
    /** How many of the quiz's items were picked, and which. */
    itemsSelected?: number;
    selectedIds?: Iterable<string>;
    totalQuizItems?: number;
    averageSelected?: number;
    averageReleaseYear?: number;
    /** The user's own average, when the results are opened again. */
    totalYearAverage?: number | null;
    headerColor?: string;
    origin?: string;
  };
  QuizSelection: { quiz?: Quiz; quizId?: string; origin?: string; headerColor?: string };
  RatingModal: { disableBack?: boolean; onRender?: () => void };
  RecSelection: RouteParams['GenreSelection'] & {
    selectedGenres?: string[];
    /** Offers titles with this tag instead of those that fit the genres. */
    tag?: string;
    fromGenreSelection?: boolean;
    /** Any number of picks will do. */
    ignoreMinRequirement?: boolean;
    /** Offers the genres of what has been picked, to see only titles of one. */
    showGenres?: boolean;
    /** Leaves out what has been picked before. */
    excludeSelected?: boolean;
  };
  RecentlyLikedGenreScreen: { handle?: string; category?: string; genre?: string };
  /** Loads what is missing. */
  RecentlyLikedScreen: { user?: User; userId?: string; category?: string; items?: Item[] };
  Recommendations: { recommended?: (Partial<User> & { userId?: string })[] };
  Referrals: RouteParams['Followers'];
  Replies: { itemId?: string; commentId?: string; header?: string; origin?: string };
  ResetPassword: {};
  RichShareModal: Shared & {
    text?: { message: string; subject: string; type?: string; shareUrl?: string };
    /** The list was proposed by the server. */
    fromSpark?: boolean;
    /** The user has just posted it, as the kind that `postType` names. */
    postedItem?: boolean;
    postType?: string;
    /** Gets the row of networks when it is there. */
    optionsRef?: (row?: { flashScrollIndicators(): void } | null) => void;
  };
  SaveSelection: {
    /** "TV & Movies", "Books" or "Podcasts". */
    interest?: string;
    categories?: string[];
    origin?: string;
    /** Hears whether anything was saved. */
    finishCallback?: (saved: boolean) => void;
  };
  SavesDetail: RouteParams['My Stuff'];
  SavesFilters: RouteParams['SavesItems'];
  SavesItemSearch: { term?: string };
  SavesItems: {
    /** "Want to Watch". */
    title?: string;
    /** "Screenplay", "Books" or "Podcasts". */
    category?: string;
    itemState?: 'bookmarked' | 'inProgress' | 'doneIt';
    defaultCategory?: string;
    origin?: string;
  };
  /** The category's title: "TV & Movies". */
  SavesLists: { category?: string };
  SavesSorting: RouteParams['SavesItems'];
  /** The store of the search whose filters are chosen. */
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
    /** Seconds until it closes itself. */
    timeToDisplay?: number;
  };
  StarRatingModal: {
    item?: Item;
    origin?: string;
    /** The review that is there already, or true. */
    edit?: object | boolean | null;
    focusReview?: boolean;
    /** Offers to share the item once a new review has been posted. */
    enableShareModal?: boolean;
    extraTrackingProps?: object;
    onItemActedOn?: (item?: Item) => void;
  };
  StreamingServiceSelection: Omit<RouteParams['RecSelection'], 'finishCallback'> & {
    /** "Next" unless told otherwise. */
    actionText?: string;
    /** Hears what to tell the user once another choice has been saved. On the way to the titles it is theirs. */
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
  /** A link on the television's screen brings its code. */
  TVConnectionSettings: { origin?: string; code?: string };
  TVPreferenceSettings: { origin?: string };
  /** Where it was opened. `onboarding` leads on with the set-up. */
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
    /** Where the trailer begins, in seconds. */
    currentTime?: number;
    /** Hears where it stood when the player closes. */
    unmountCallback?: (currentTime: number) => void;
  };
  Welcome: {};
  WhereToBuyBooksModal: {
    item?: Item;
    /** The book's catalogue record, which names the shops. */
    thirdPartyData?: Item;
    origin?: string;
    extraTrackingProps?: object;
  };
  YearInReview: { location?: string };
  ZephrinAlert: { title?: ReactNode; message?: ReactNode; buttons?: AlertButton[]; options?: AlertOptions };
}

export type RouteName = keyof RouteParams;

/** The properties that the navigator gives a screen. */
export interface ScreenProps<N extends RouteName = RouteName> {
  navigation: NavigationProp<ParamListBase>;
  /** `path` is set when the browser has opened the page by its address: after a reload, or going back to it. */
  route: { key: string; name: string; params?: RouteParams[N]; path?: string };
}
