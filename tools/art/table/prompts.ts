import { CONFETTI_COLORS } from '../../../src/ui/theme/colors/tables';
import { confetti } from '../draw/backdrop';
import { sparkles } from '../draw/badge';
import { friends } from '../draw/faces';
import { glyph } from '../draw/glyph';
import { askingPhone, steps } from '../draw/mock';
import { scene } from '../draw/scene';
import type { Row } from './row';

const notify = (folder: string, dark = false) =>
  `images/notification-permission/${folder}/notification-${folder}${dark ? '-dark' : ''}.png`;

export const prompts: Row[] = [
  ['SadDoggoIcon', 'icons/icon-sad-doggo.png', scene('dog', 120, 120, { tone: 'gold' })],
  ['EmptyNotificationIcon', 'icons/icon-empty-notification.png', scene('bell', 120, 120, { tone: 'blue' })],

  [
    'NotificationArtBooks',
    notify('books'),
    scene('book', 305, 240, {
      tone: 'pink',
      sides: [
        ['bell', 'gold'],
        ['heart', 'orange'],
      ],
    }),
  ],
  [
    'NotificationArtBooksDark',
    notify('books', true),
    scene('book', 305, 240, {
      tone: 'pink',
      dark: true,
      sides: [
        ['bell', 'gold'],
        ['heart', 'orange'],
      ],
    }),
  ],
  [
    'NotificationArtRestaurants',
    notify('restaurants'),
    scene('dish', 305, 240, {
      tone: 'gold',
      sides: [
        ['bell', 'orange'],
        ['pin', 'green'],
      ],
    }),
  ],
  [
    'NotificationArtPodcasts',
    notify('podcasts'),
    scene('headphones', 305, 240, {
      tone: 'teal',
      sides: [
        ['bell', 'gold'],
        ['mic', 'grape'],
      ],
    }),
  ],
  [
    'NotificationArtPodcastsDark',
    notify('podcasts', true),
    scene('headphones', 305, 240, {
      tone: 'teal',
      dark: true,
      sides: [
        ['bell', 'gold'],
        ['mic', 'grape'],
      ],
    }),
  ],
  [
    'NotificationArtScreenplay',
    notify('tv-movies'),
    scene('tv', 305, 240, {
      tone: 'orange',
      sides: [
        ['bell', 'gold'],
        ['clapper', 'grape'],
      ],
    }),
  ],
  [
    'NotificationArtScreenplayDark',
    notify('tv-movies', true),
    scene('tv', 305, 240, {
      tone: 'orange',
      dark: true,
      sides: [
        ['bell', 'gold'],
        ['clapper', 'grape'],
      ],
    }),
  ],
  [
    'NotificationArtReturningSeries',
    notify('returning-series'),
    scene('tv', 305, 240, {
      tone: 'grape',
      sides: [
        ['calendar', 'orange'],
        ['bell', 'gold'],
      ],
    }),
  ],

  [
    'PrivateAccountLock',
    'images/profile/locked_profile_ES.png',
    scene('lock', 184, 128, {
      tone: 'gold',
      sides: [
        ['person', 'grey'],
        ['person', 'grey'],
      ],
    }),
  ],
  ['PickRibbon', 'images/pick-ribbon/pick-ribbon.png', scene('bookmark', 48, 48, { tone: 'orange', bare: true })],
  [
    'WatchNowSearchImage',
    'images/watch-now-search/watch-now-search.png',
    scene('lens', 240, 180, {
      tone: 'orange',
      sides: [
        ['tv', 'grape'],
        ['play', 'pink'],
      ],
    }),
  ],
  [
    'NoResultsImage',
    'images/no-results/no-results.png',
    scene('lens', 200, 150, {
      tone: 'orange',
      sides: [
        ['tv', 'grey'],
        ['book', 'grey'],
      ],
    }),
  ],
  ['SavesBottle', 'images/saves-bottle/saves-bottle.png', scene('bottle', 200, 160, { tone: 'teal' })],
  [
    'SavesEmptyMessageSmall',
    'images/saves-empty/saves-empty-small.png',
    scene('bookmark', 120, 96, { tone: 'orange' }),
  ],
  ['CreateAskQuestionCircle', 'images/create-ask/question-circle.png', scene('question', 80, 80, { tone: 'orange' })],
  ['KeepRecSparkles', 'images/keep-rec/sparkles.png', sparkles('enthusiast', 390, 210)],
  ['RatingHelperSparkles', 'images/rating-helper/sparkles.png', sparkles('legend', 350, 70)],

  [
    'DiscoverEmptyBooks',
    'discover-empty/books/empty_feed_books.png',
    scene('book', 240, 180, {
      tone: 'pink',
      sides: [
        ['compass', 'gold'],
        ['star', 'orange'],
      ],
    }),
  ],
  [
    'DiscoverEmptyPodcasts',
    'discover-empty/podcasts/empty_feed_podcasts.png',
    scene('headphones', 240, 180, {
      tone: 'teal',
      sides: [
        ['compass', 'gold'],
        ['star', 'orange'],
      ],
    }),
  ],
  [
    'DiscoverEmptyTvMovies',
    'discover-empty/tvmovies/empty_feed_tvmovies.png',
    scene('tv', 240, 180, {
      tone: 'orange',
      sides: [
        ['compass', 'gold'],
        ['star', 'pink'],
      ],
    }),
  ],

  [
    'EmptyAskOwner',
    'emptyStates/empty-ask-owner.png',
    scene('question', 200, 118, {
      tone: 'orange',
      sides: [
        ['bubble', 'teal'],
        ['bubble', 'pink'],
      ],
    }),
  ],
  ['EmptyAskViewer', 'emptyStates/empty-ask-viewer.png', askingPhone(87, 198)],
  ['FriendsGroup', 'emptyStates/friends-group.png', friends(180, 90)],
  ['FriendInviteSparkle', 'emptyStates/friend-invite-sparkle.png', glyph('sparkles/f', 32, { color: '#fff' })],

  ['InviteLinkIcon', 'invite/link.png', glyph('link', 24)],
  ...[0, 1, 2, 3].map((step): Row => [
    `InviteProgress_${step}`,
    `invite/referral-progress/progress/invite_progress_${step}.png`,
    steps(step),
  ]),
  [
    'KorvantaEliteLarge',
    'invite/korvanta-elite/korvanta_elite_gift_large.png',
    scene('gift', 280, 220, {
      tone: 'ink',
      sides: [
        ['crown', 'gold'],
        ['star', 'orange'],
      ],
    }),
  ],

  ['InAppDismiss', 'misc/in-app-dismiss.png', glyph('x', 24, { color: '#8e8e93' })],
  ['DismissXClose', 'misc/dismiss-x-close.png', glyph('x', 20, { color: '#8e8e93' })],
  ['NotificationBell', 'inappMessage/notification-bell.png', scene('bell', 96, 96, { tone: 'gold' })],
  ['EmailMarketingIcon', 'emailMarketing/email-marketing.png', scene('letter', 160, 120, { tone: 'orange' })],
  ['Confetti', 'confetti/confetti.png', confetti(342, 400, CONFETTI_COLORS)],
  [
    'TasteItModalIcon',
    'tasteIt/taste-it.png',
    scene('star', 160, 169, {
      tone: 'gold',
      sides: [
        ['bookmark', 'orange'],
        ['heart', 'pink'],
      ],
    }),
  ],
  ['Sparkle', 'sparkle/sparkle.png', glyph('sparkles/f', 16, { color: '#ff6f51' })],
  ['Joy', 'fooling/joy.png', glyph('mood-happy/f', 48, { color: '#ffa235' })],
  [
    'BookBox_Slide2',
    'bookBox/KV-Reads-02.png',
    scene('box', 320, 320, {
      tone: 'pink',
      sides: [
        ['book', 'orange'],
        ['books', 'grape'],
      ],
    }),
  ],
  [
    'BookBox_Slide3',
    'bookBox/KV-Reads-03.png',
    scene('books', 320, 320, {
      tone: 'orange',
      sides: [
        ['gift', 'pink'],
        ['letter', 'gold'],
      ],
    }),
  ],
];
