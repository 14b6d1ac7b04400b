import { mark } from '../draw/brand';
import { coin, glyph, light, likeButton } from '../draw/glyph';
import { initial } from '../draw/words';
import type { Row } from './row';

const at = (folder: string, file = `icon-${folder}`) => `icons/${folder}/${file}.png`;
const state = (folder: string, state: string) => `icons/${folder}/${state}/icon-${folder}-${state}.png`;
const profile = (file: string) => `icons/profile/${file}.png`;

const veil = 'rgba(20,20,24,0.55)';
const green = '#34c759';

/** Small icons. Components tint the black ones. */
export const icons: Row[] = [
  ['AddNewIcon', at('add-new', 'icon-add'), glyph('plus', 40, { box: 32 })],
  ['NavigationBackIcon', at('navigation-back', 'back-icon'), glyph('chevron-left', 24, { box: 28 })],
  ['CloseIcon', at('close'), glyph('x', 25)],
  ['InboxIcon', at('inbox'), glyph('inbox', 32, { box: 26 })],
  ['KorvantaOverlapIcon', at('korvanta-overlap'), mark(24, '#000', 0.9)],
  ['OverflowMenuIcon', at('overflow-menu'), glyph('dots/f', 40, { box: 26 })],
  ['SearchIconLight', at('search-light'), glyph('search', 20)],
  ['PeopleCountIcon', at('people-count'), glyph('user/f', 16)],
  ['CommentIcon', at('comment'), glyph('message-circle', 34, { box: 27 })],
  ['MessengerIcon', 'icons/icon-messenger.png', glyph('message-bolt', 30)],
  ['CameraIcon', at('camera'), glyph('camera', 32, { box: 28 })],
  ['GroupIcon', at('group'), glyph('friends/f', 56, { box: 54 })],
  ['ChevronUp', at('chevron-up'), glyph('chevron-up', 24)],
  ['ChevronDown', at('chevron-down'), glyph('chevron-down', 24)],
  ['BigChevronRight', at('big-chevron-right'), glyph('chevron-right', 40)],
  ['RightChevronIcon', at('right-chevron'), glyph('chevron-right', 20)],
  ['ShareIcon', at('share'), glyph('share-2', 40, { box: 27 })],
  ['BoldShareIcon', at('bold-share'), glyph('share-2', 40, { box: 27 })],
  ['LightBulbIcon', at('light-bulb'), glyph('bulb', 24)],
  ['PlayTrailerIcon', at('play-trailer'), coin('player-play/f', 60, veil)],
  ['CheckIcon', at('check'), glyph('check', 24)],
  ['EditPencil', at('edit-pencil'), glyph('pencil', 24, { color: '#fff', lifted: true })],
  ['SmallLock', at('small-lock'), glyph('lock/f', 14)],
  ['LockIcon', at('lock'), glyph('lock/f', 18, { color: '#fff' })],
  ['HashTagItemIcon', at('hash-tag-item'), glyph('hash', 20)],
  ['UpvoteIcon', at('upvote'), glyph('arrow-big-up/f', 12)],
  ['FilterIcon', at('filter', 'filter-icon'), glyph('adjustments-horizontal', 20)],
  ['MinimizeIcon', at('minimize'), glyph('minimize', 24)],
  ['HeadphoneIcon', at('headphone'), glyph('headphones', 24)],
  ['ToggleIcon', at('toggle'), glyph('toggle-right/f', 28, { color: green })],
  ['NotificationIcon', at('notification'), coin('bell/f', 28, '#fe364c')],
  ['SettingsIcon', at('settings'), coin('settings/f', 28, '#8e8e93')],
  ['AskIcon', at('ask'), coin('ask', 80, '#ff6f51')],
  ['Contacts', at('contacts'), glyph('address-book', 28)],
  ['AddToCalendarIcon', at('add-to-calendar'), glyph('calendar-plus', 30)],
  ['AskActionActive', at('ask-action', 'icon-ask-action-active'), glyph('ask/f', 30)],

  ['HeartActiveIcon', state('like', 'active'), glyph('heart/f', 28, { box: 24 })],
  ['HeartInactiveIcon', state('like', 'inactive'), glyph('heart', 28, { box: 24 })],
  ['BookmarkActiveIcon', state('bookmark', 'active'), glyph('bookmark/f', 48, { box: 32 })],
  ['BookmarkInactiveIcon', state('bookmark', 'inactive'), glyph('bookmark', 48, { box: 32 })],
  ['MegaphoneActiveIcon', state('megaphone', 'active'), glyph('horn/f', 40, { box: 30 })],
  ['MegaphoneInactiveIcon', state('megaphone', 'inactive'), glyph('horn', 40, { box: 30 })],
  ['ThumbsUpActive', state('thumbs-up', 'active'), glyph('thumb-up/f', 24)],
  ['ThumbsUpInactive', state('thumbs-up', 'inactive'), glyph('thumb-up', 24)],
  ['ThumbsDownActive', state('thumbs-down', 'active'), glyph('thumb-down/f', 24)],
  ['ThumbsDownInactive', state('thumbs-down', 'inactive'), glyph('thumb-down', 24)],
  ['ItemCheckActive', state('item-check', 'active'), glyph('circle-check/f', 24)],
  ['ItemCheckInactive', state('item-check', 'inactive'), glyph('circle-check', 24)],

  ['ListEmptyIcon', profile('list_empty'), glyph('list-details', 48, { color: '#a3a3ab' })],
  ['AskEmptyIcon', profile('ask_empty'), glyph('ask', 48, { color: '#a3a3ab' })],
  ['CameraProfileIcon', profile('camera'), glyph('camera/f', 36, { color: '#fff' })],
  ['EditProfileIcon', profile('edit'), glyph('edit', 30, { box: 24 })],
  ['BellProfileIcon', profile('notification_bell'), glyph('bell', 26)],
  ['OverflowProfileIcon', profile('overflow'), glyph('dots-circle-horizontal', 30, { box: 26 })],
  ['PlusButtonIcon', profile('plus_button'), glyph('circle-plus/f', 30, { box: 26 })],
  ['VerifiedProfileIcon', profile('verified'), glyph('circle-check/f', 20, { color: '#34c6f4' })],

  ['ItemLikeIcon', 'icons/newLike/like.png', glyph('heart', 38, { box: 28 })],
  ['ItemLikeIconActive', 'icons/newLike/like-active.png', glyph('heart/f', 38, { box: 28, color: '#ff006e' })],
  ['ItemLikeIconLarge', 'icons/newLike/large/like.png', likeButton(false)],
  ['ItemLikeIconLargeActive', 'icons/newLike/large/like-active.png', likeButton(true)],

  ['CommunityIcon', 'icons/community/kv_community_inactive.png', glyph('friends', 42, { box: 26 })],
  ['CommunityActiveIcon', 'icons/community/kv_community_active.png', glyph('friends/f', 42, { box: 26 })],
  ['CommunityDiamondIcon', 'icons/community/kv_community_diamond_inactive.png', glyph('gem', 26)],
  ['CommunityDiamondActiveIcon', 'icons/community/kv_community_diamond_active.png', glyph('gem/f', 26)],

  ['GreenDot1', 'icons/event-card-clubs/green-dot-1.png', light(20, green, 0.22)],
  ['GreenDot2', 'icons/event-card-clubs/green-dot-2.png', light(14, green, 0.45)],
  ['GreenDot3', 'icons/event-card-clubs/green-dot-3.png', light(8, green, 1)],

  ['UnselectedCheck', 'icons/checks/unselected-check.png', glyph('square', 26, { color: '#a3a3ab' })],
  ['SelectedCheck', 'icons/checks/selected-check.png', glyph('square-check/f', 26, { color: '#0a7cff' })],
  ['UnselectedChecked', 'icons/checks/unselected-checked.png', glyph('circle', 26, { color: '#a3a3ab' })],
  ['SelectedChecked', 'icons/checks/selected-checked.png', glyph('circle-check/f', 26, { color: '#0a7cff' })],

  ['GroupSettingsContactsIcon', 'icons/groupsettings/contacts.png', coin('address-book', 36, '#23b567')],
  ['GroupSettingsMembersIcon', 'icons/groupsettings/members.png', coin('friends/f', 36, '#ff6f51')],
  ['GroupSettingsFacebookIcon', 'icons/groupsettings/facebook.png', initial('f', 36, '#3b5998', '#fff', 0.5)],

  ['TastrelIcon', 'icons/subprofile/tastrel_icon.png', coin('tools-kitchen-2/f', 40, '#ffa235')],
  ['PaginelIcon', 'icons/subprofile/paginel_icon.png', coin('book/f', 40, '#fe4bb6')],
  ['RoamelIcon', 'icons/subprofile/roamel_icon.png', coin('compass/f', 40, '#23b567')],
  ['ReelorIcon', 'icons/subprofile/reelor_icon.png', coin('clapper/f', 40, '#ff6f51')],
  ['ScrenelIcon', 'icons/subprofile/screnel_icon.png', coin('device-tv/f', 40, '#9649cb')],

  ['ExpandVideo', 'icons/videocontrol/expandVideo/expand.png', coin('arrows-maximize', 32, veil)],
  [
    'RetractVideo',
    'icons/videocontrol/retractVideo/retract.png',
    glyph('arrows-minimize', 32, { box: 24, color: '#fff' }),
  ],
  ['UnMuteVolume', 'icons/videocontrol/muteVolume/mute.png', coin('volume-off', 32, veil)],
  ['MuteVolume', 'icons/videocontrol/unMuteVolume/unMute.png', coin('volume', 32, veil)],

  ['OnboardCategoryNav', 'icons/category/category-nav.png', coin('arrow-right', 44, '#ff6f51')],
  ['OnboardCategoryTVComplete', 'icons/category/tv-complete.png', coin('device-tv/f', 64, '#ff6f51')],
  ['OnboardCategoryBooksComplete', 'icons/category/books-complete.png', coin('book/f', 64, '#fe4bb6')],
  ['OnboardCategoryPodcastsComplete', 'icons/category/podcasts-complete.png', coin('headphones/f', 64, '#0090ae')],

  [
    'NewTodayLikeInactive',
    'icons/newTodayIcons/like/default.png',
    glyph('thumb-up', 34, { box: 29, color: '#fff', lifted: true }),
  ],
  [
    'NewTodayLikeActive',
    'icons/newTodayIcons/like/selected.png',
    glyph('thumb-up/f', 34, { box: 29, color: '#fff', lifted: true }),
  ],
  [
    'NewTodayRateInactive',
    'icons/newTodayIcons/rate/default.png',
    glyph('star', 34, { box: 29, color: '#fff', lifted: true }),
  ],
  [
    'NewTodayRateActiveWhite',
    'icons/newTodayIcons/rate/selected-white.png',
    glyph('star/f', 34, { box: 29, color: '#fff', lifted: true }),
  ],
  [
    'NewTodayRateActiveYellow',
    'icons/newTodayIcons/rate/selected-yellow.png',
    glyph('star/f', 34, { box: 29, color: '#ffb45c', lifted: true }),
  ],
  [
    'NewTodayReview',
    'icons/newTodayIcons/review/default.png',
    glyph('edit', 34, { box: 29, color: '#fff', lifted: true }),
  ],
  [
    'NewTodaySaveInactive',
    'icons/newTodayIcons/save/default.png',
    glyph('bookmark', 34, { box: 29, color: '#fff', lifted: true }),
  ],
  [
    'NewTodaySaveActive',
    'icons/newTodayIcons/save/selected.png',
    glyph('bookmark/f', 34, { box: 29, color: '#fff', lifted: true }),
  ],

  ['TodayIconStar', 'today/star/icon-star.png', glyph('star', 32, { box: 29, color: '#fff', lifted: true })],
  [
    'TodayIconGoldStar',
    'today/star/icon-star-gold.png',
    glyph('star/f', 32, { box: 29, color: '#ffb45c', lifted: true }),
  ],
  [
    'TodayIconComments',
    'today/icon-comments.png',
    glyph('message-circle', 34, { box: 29, color: '#fff', lifted: true }),
  ],
  ['TodayIconShare', 'today/icon-share.png', glyph('share-2', 34, { box: 29, color: '#fff', lifted: true })],
  [
    'TodayIconShareButton',
    'today/icon-share-button.png',
    coin('share-2', 34, 'rgba(142,142,147,0.2)', { color: '#85858c' }),
  ],
  ['TodayIconOverflow', 'today/icon-overflow.png', glyph('dots/f', 32, { color: '#fff', lifted: true })],
];
