import { backdrop, leafy, strewn, wrapping } from '../draw/backdrop';
import { glyph, square } from '../draw/glyph';
import { scene } from '../draw/scene';
import type { Row } from './row';

export const today: Row[] = [
  ['TodaySunImage', 'today/sun.png', scene('sun', 120, 120, { tone: 'gold', bare: true })],
  ['SwipeLeft', 'today/swipe-left.png', glyph('hand-move', 64, { color: '#fff', lifted: true })],
  ['TapHand', 'today/tap-hand.png', glyph('hand-finger', 64, { color: '#fff', lifted: true })],
  ['TutorialBackdrop', 'today/tutorial-backdrop.png', leafy('tutorial', 390, 844, ['#1b5979', '#0090ae'])],
  ['TodayPromoRedBG', 'today/promo-red.png', leafy('promo red', 390, 480, ['#ff8e1b', '#ff6f51'])],
  ['TodayPromoBlueBG', 'today/promo-blue.png', leafy('promo blue', 390, 480, ['#0090ae', '#5cc9c9'])],

  ['TodayUnlockBook', 'today/today_unlock/book.png', scene('book', 240, 180, { tone: 'pink' })],
  ['TodayUnlockPodcast', 'today/today_unlock/podcast.png', scene('headphones', 240, 180, { tone: 'teal' })],
  ['TodayUnlockShows', 'today/today_unlock/shows.png', scene('tv', 240, 180, { tone: 'orange' })],
  [
    'TodayUnlockBooksNew',
    'today/unlock/books.png',
    scene('books', 280, 200, {
      tone: 'pink',
      sides: [
        ['lock', 'gold'],
        ['star', 'orange'],
      ],
    }),
  ],
  [
    'TodayUnlockPodcastsNew',
    'today/unlock/podcasts.png',
    scene('mic', 280, 200, {
      tone: 'teal',
      sides: [
        ['lock', 'gold'],
        ['star', 'orange'],
      ],
    }),
  ],
  [
    'TodayUnlockShowsNew',
    'today/unlock/shows.png',
    scene('clapper', 280, 200, {
      tone: 'orange',
      sides: [
        ['lock', 'gold'],
        ['star', 'pink'],
      ],
    }),
  ],
  [
    'TodaySetStreamingImage',
    'today/unlock/set-streaming.png',
    scene('tv', 280, 200, {
      tone: 'grape',
      sides: [
        ['play', 'orange'],
        ['tick', 'green'],
      ],
    }),
  ],
  [
    'TodayPrivateGroupTV',
    'today/groupinvite/tv.png',
    scene('people', 280, 200, {
      tone: 'orange',
      sides: [
        ['tv', 'grape'],
        ['lock', 'gold'],
      ],
    }),
  ],
  [
    'TodayPrivateGroupBooks',
    'today/groupinvite/books.png',
    scene('people', 280, 200, {
      tone: 'pink',
      sides: [
        ['book', 'grape'],
        ['lock', 'gold'],
      ],
    }),
  ],
  [
    'TodayPrivateGroupPodcasts',
    'today/groupinvite/podcasts.png',
    scene('people', 280, 200, {
      tone: 'teal',
      sides: [
        ['headphones', 'grape'],
        ['lock', 'gold'],
      ],
    }),
  ],
  [
    'TodaySetStreamingBackground',
    'today/set_streaming/background.png',
    strewn('streaming', 390, 844, ['#4a107f', '#9649cb'], ['device-tv/f', 'player-play/f', 'clapper/f'], 64),
  ],
  [
    'TodaySetStreamingSmallBackground',
    'today/set_streaming/small-background.png',
    strewn('streaming small', 350, 240, ['#66269a', '#b06fdc'], ['device-tv/f', 'player-play/f', 'clapper/f'], 44),
  ],

  ['TodayLiveListIcon', 'today/list/live.png', glyph('broadcast', 24, { color: '#34c759' })],
  [
    'TodayKVPollBackground',
    'today/list/korvanta_poll_bg.png',
    strewn('poll', 390, 844, ['#0097b6', '#1b5979'], ['star/f', 'heart/f', 'bookmark/f', 'message-circle/f'], 64),
  ],
  ['TodayListIndicatorImage', 'today/list/indicator.png', square('list-details', 56, ['#ff8e1b', '#fb6761'])],
  ['TodayViewsIcon', 'today/list/views.png', glyph('eye', 18, { color: '#fff' })],
  ['TodayCardStar', 'today/list/card-star.png', glyph('star/f', 16, { color: '#ffb45c' })],
  [
    'TodayProductDarkBg',
    'today/product/dark.png',
    backdrop('product dark', 390, 844, ['#1c1c1e', '#2c2c34'], ['#4a2b27', '#382449']),
  ],
  [
    'TodayProductLightBg',
    'today/product/light.png',
    backdrop('product light', 390, 844, ['#ffe6d8', '#ffd9ec'], ['#ffffff', '#ffe9c8']),
  ],
  ['TodayItemCardWrapTop', 'today/item_wrap/top/wrap.png', wrapping(390, 96, '#ffece4', '#ff6f51', false)],
  ['TodayItemCardWrapTopDark', 'today/item_wrap/top/wrap_dark.png', wrapping(390, 96, '#4a2b27', '#ff7c61', false)],
  ['TodayItemCardWrapBottom', 'today/item_wrap/bottom/wrap.png', wrapping(390, 96, '#ffece4', '#ff6f51', true)],
  [
    'TodayItemCardWrapBottomDark',
    'today/item_wrap/bottom/wrap_dark.png',
    wrapping(390, 96, '#4a2b27', '#ff7c61', true),
  ],

  [
    'EndCardV3Screenplay',
    'today/endcard/discover_v3_screenplay.png',
    scene('tv', 320, 240, {
      tone: 'orange',
      sides: [
        ['clapper', 'grape'],
        ['ticket', 'gold'],
      ],
    }),
  ],
  [
    'EndCardV3Books',
    'today/endcard/discover_v3_books.png',
    scene('book', 320, 240, {
      tone: 'pink',
      sides: [
        ['bookmark', 'grape'],
        ['star', 'gold'],
      ],
    }),
  ],
  [
    'EndCardV4Screenplay',
    'today/endcard/discover_v4_screenplay.png',
    scene('compass', 320, 240, {
      tone: 'orange',
      sides: [
        ['tv', 'grape'],
        ['clapper', 'pink'],
      ],
    }),
  ],
  [
    'EndCardV4Books',
    'today/endcard/discover_v4_books.png',
    scene('compass', 320, 240, {
      tone: 'pink',
      sides: [
        ['book', 'grape'],
        ['books', 'orange'],
      ],
    }),
  ],
  [
    'EndCardV5Screenplay',
    'today/endcard/discover_v5_screenplay.png',
    scene('ticket', 320, 240, {
      tone: 'gold',
      sides: [
        ['tv', 'orange'],
        ['play', 'pink'],
      ],
    }),
  ],
  [
    'EndCardV5Books',
    'today/endcard/discover_v5_books.png',
    scene('books', 320, 240, {
      tone: 'grape',
      sides: [
        ['heart', 'pink'],
        ['bookmark', 'orange'],
      ],
    }),
  ],
  [
    'EndCardV5DogearScreenplay',
    'today/endcard/discover_v5_dogear_screenplay.png',
    scene('clapper', 64, 64, { tone: 'orange', bare: true }),
  ],
  [
    'EndCardV5DogearBooks',
    'today/endcard/discover_v5_dogear_books.png',
    scene('book', 64, 64, { tone: 'pink', bare: true }),
  ],
];
