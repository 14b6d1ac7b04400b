import { leafy, slope, strewn } from '../draw/backdrop';
import { companion } from '../draw/brand';
import { face } from '../draw/faces';
import { coin, glyph, recommended } from '../draw/glyph';
import { prompt, rail, tabs } from '../draw/mock';
import { scene } from '../draw/scene';
import { headline } from '../draw/words';
import type { Row } from './row';

const at = (path: string) => `onboarding/${path}.png`;
const splash = (category: string) => at(`welcome-splash/${category}/${category}-splash`);
/** Draws a background for the first screen. Its file must be small, so it has no clouds. */
const welcome = (category: string, stops: string[], icons: string[]) =>
  strewn(`splash ${category}`, 390, 844, stops, icons, 78, slope(390, 844, stops));
const line = (topic: string) => at(`welcome-text/${topic}/welcome-${topic}`);

export const onboarding: Row[] = [
  ['OnboardingMap', at('map/map'), scene('pin', 200, 160, { tone: 'green' })],
  ['OnboardingQuestion', at('question/question'), scene('question', 88, 77, { tone: 'orange' })],
  ['OnboardingContactIcon', at('contact/contact'), scene('people', 120, 120, { tone: 'green' })],
  ['Arrow4', at('arrow/4/arrow4'), glyph('arrow-curve-right', 80, { color: '#fff' })],
  ['Arrow4Flipped', at('arrow/4-flipped/arrow4-flipped'), glyph('arrow-curve-left', 80, { color: '#fff' })],
  [
    'AskHeroImage',
    at('ask-hero/ask-hero'),
    scene('question', 300, 220, {
      tone: 'orange',
      sides: [
        ['person', 'teal'],
        ['bubble', 'pink'],
      ],
    }),
  ],
  [
    'CreateListHero',
    at('create-list/create-list-hero'),
    scene('list', 300, 220, {
      tone: 'grape',
      sides: [
        ['book', 'pink'],
        ['tv', 'orange'],
      ],
    }),
  ],
  ['GoldList', at('gold/gold-list'), scene('list', 100, 100, { tone: 'gold' })],
  ['GoldRec', at('gold/gold-rec'), scene('horn', 100, 100, { tone: 'gold' })],
  [
    'ExploreDiscoverPeople',
    at('explore/discover-people'),
    scene('people', 300, 220, {
      tone: 'teal',
      sides: [
        ['compass', 'gold'],
        ['heart', 'pink'],
      ],
    }),
  ],
  ['OnboardingCheck', at('check/check'), glyph('check', 48, { color: '#fff' })],
  [
    'MyStuffActionImage',
    at('my-stuff/my-stuff-action'),
    scene('bookmark', 200, 160, {
      tone: 'orange',
      sides: [
        ['tick', 'green'],
        ['play', 'grape'],
      ],
    }),
  ],
  [
    'DarkModeIntro',
    at('dark-mode/dark-mode-intro'),
    scene('moon', 300, 220, {
      tone: 'ink',
      sides: [
        ['phone', 'grape'],
        ['sun', 'gold'],
      ],
    }),
  ],
  ['CaretDown', at('interests/carets/caret-down'), glyph('chevron-down', 24)],
  ['CaretUp', at('interests/carets/caret-up'), glyph('chevron-up', 24)],
  ['CaretRight', at('interests/carets/caret-right'), glyph('chevron-right', 26)],

  [
    'OnboardingBooksSplash',
    splash('books'),
    welcome('books', ['#ffe3f2', '#ffa3d8'], ['book/f', 'bookmark/f', 'books']),
  ],
  [
    'OnboardingPodcastsSplash',
    splash('podcasts'),
    welcome('podcasts', ['#dff5f8', '#7fd0dc'], ['headphones/f', 'microphone/f', 'player-play/f']),
  ],
  [
    'OnboardingRestaurantsSplash',
    splash('restaurants'),
    welcome('restaurants', ['#fff3da', '#ffcf85'], ['tools-kitchen-2/f', 'map-pin/f', 'device-tv/f']),
  ],
  [
    'OnboardingScreenplaySplash',
    splash('screenplay'),
    welcome('screenplay', ['#ffe8df', '#ffac93'], ['device-tv/f', 'clapper/f', 'ticket/f']),
  ],
  [
    'OnboardingFavoriteThingText',
    line('favorite-thing'),
    headline(['Tell', 'friends', 'about your', 'favorite', 'things'], 282, 312, '#d94a32'),
  ],
  [
    'OnboardingStreamingText',
    line('streaming'),
    headline(['Always', 'know', 'what to', 'stream', 'tonight'], 282, 312, '#c2640a'),
  ],
  [
    'OnboardingGreatReadText',
    line('great-read'),
    headline(['Find', 'your', 'next', 'great', 'read'], 282, 312, '#c3228a'),
  ],
  [
    'OnboardingInterestsText',
    line('interests'),
    headline(['Meet', 'people', 'who share', 'your', 'interests'], 282, 312, '#0b6480'),
  ],

  [
    'InviteIllustration',
    at('invite/invite-illustration'),
    scene('letter', 300, 220, {
      tone: 'pink',
      sides: [
        ['person', 'orange'],
        ['person', 'teal'],
      ],
    }),
  ],
  [
    'InviteContactsBackground',
    at('invite/invite-contacts-background'),
    leafy('invite', 390, 844, ['#fb6761', '#ff8e1b']),
  ],
  [
    'Announcement1',
    at('announcement/announcement_1/announcement_1'),
    scene('horn', 320, 320, {
      tone: 'orange',
      sides: [
        ['star', 'gold'],
        ['heart', 'pink'],
      ],
    }),
  ],
  [
    'Announcement2',
    at('announcement/announcement_2/announcement_2'),
    scene('people', 320, 320, {
      tone: 'teal',
      sides: [
        ['bubble', 'orange'],
        ['star', 'gold'],
      ],
    }),
  ],
  [
    'Announcement3',
    at('announcement/announcement_3/announcement_3'),
    scene('list', 320, 320, {
      tone: 'grape',
      sides: [
        ['tick', 'green'],
        ['bookmark', 'orange'],
      ],
    }),
  ],
  ['CommunityEduIcon', at('groups/community-edu'), scene('people', 96, 96, { tone: 'orange' })],
  ['DiscoverEduIcon', at('groups/discover-edu'), scene('compass', 96, 96, { tone: 'teal' })],
  ['OnboardingEventSparkle', at('groups/event-sparkle'), glyph('sparkles/f', 32, { color: '#ffb45c' })],
  [
    'UserEduPrivateGroups',
    at('groups/private-groups'),
    scene('people', 335, 208, {
      tone: 'grape',
      sides: [
        ['lock', 'gold'],
        ['bubble', 'orange'],
      ],
    }),
  ],
  ['UserCoin1', at('groups/user-coin-placeholders/coin-1'), face(0, 44)],
  ['UserCoin2', at('groups/user-coin-placeholders/coin-2'), face(1, 44)],
  ['UserCoin3', at('groups/user-coin-placeholders/coin-3'), face(2, 44)],
  ['UserCoin4', at('groups/user-coin-placeholders/coin-4'), face(3, 44)],
  ['UserCoinAdd', at('groups/user-coin-placeholders/member'), coin('user-plus', 44, '#e5e5ea', { color: '#8e8e93' })],
  ['SelectionItemRectOverlay', at('select-overlay/rect'), recommended(120, 180)],
  ['SelectionItemSquareOverlay', at('select-overlay/square'), recommended(120, 120)],

  ['VeskNewUserImage', at('vesk/vesk-new-user'), companion(160)],
  [
    'VeskIntroImage',
    at('vesk/vesk-intro'),
    scene('bubble', 300, 220, {
      tone: 'teal',
      sides: [
        ['sparkle', 'gold'],
        ['heart', 'pink'],
      ],
    }),
  ],
  [
    'AsksEducateImage',
    at('vesk/asks-educate'),
    scene('question', 300, 200, {
      tone: 'teal',
      sides: [
        ['bubble', 'orange'],
        ['sparkle', 'gold'],
      ],
    }),
  ],
  ['AsksEducateVeskLogo', at('vesk/asks-educate-vesk-logo'), companion(40, { round: 0.5 })],

  [
    'NewHomeIntroImage',
    at('new-home-intro/new-home-intro'),
    scene('phone', 300, 300, {
      tone: 'orange',
      sides: [
        ['sun', 'gold'],
        ['heart', 'pink'],
      ],
    }),
  ],
  ['NewHomeIntroSecondImage', at('new-home-intro/second/second'), tabs(['For You', 'New This Week', 'Trending'])],
  [
    'NewHomeIntroThirdImage',
    at('new-home-intro/third/third'),
    tabs(['TV & Movies', 'Books', 'Podcasts'], ['device-tv/f', 'book/f', 'headphones/f']),
  ],
  ['NewHomeIntroFourthImage', at('new-home-intro/fourth/fourth'), rail(0)],
  ['NewHomeIntroFourthSaveImage', at('new-home-intro/fourth/save'), glyph('bookmark', 32)],
  ['NewHomeIntroFifthStar', at('new-home-intro/fifth/star'), glyph('star/f', 17)],
  ['NewHomeIntroFifthActions', at('new-home-intro/fifth/actions'), rail(1)],
  ['NewHomeIntroSixthImage', at('new-home-intro/sixth/sixth'), scene('pad', 200, 160, { tone: 'grape' })],
  ['SearchIntroSearchIcon', at('search/search-icon'), glyph('search', 18)],
  ['SearchIntroPromptImage', at('search/search-prompt'), prompt('A feel-good movie for tonight')],
];
