import { backdrop, fade } from '../draw/backdrop';
import { glyph } from '../draw/glyph';
import type { ObjectName } from '../draw/object';
import { scene } from '../draw/scene';
import type { ToneName } from '../draw/tones';
import type { Row } from './row';

interface GameArt {
  folder: string;
  /** The small icon, which must be recognizable by its outline. */
  icon: string;
  color: string;
  large?: [ObjectName, ToneName, width: number, height: number];
}

const games: Record<string, GameArt> = {
  Cinequip: { folder: 'cinequipIcon', icon: 'movie/f', color: '#ff6f51', large: ['clapper', 'orange', 111, 126] },
  Clipquip: { folder: 'clipquipIcon', icon: 'player-play/f', color: '#0090ae' },
  Pagequip: { folder: 'pagequipIcon', icon: 'book/f', color: '#fe4bb6', large: ['book', 'pink', 110, 110] },
  Framequip: { folder: 'framequip', icon: 'photo/f', color: '#b45df1', large: ['poster', 'grape', 110, 110] },
  Streamquip: { folder: 'streamquip', icon: 'device-tv/f', color: '#ff415a', large: ['tv', 'red', 111, 126] },
};

export const features: Row[] = [
  ['ArcadeIcon', 'arcade/icon/light/default/default.png', glyph('device-gamepad-2', 26)],
  ['ArcadeIconFocused', 'arcade/icon/light/focused/focused.png', glyph('device-gamepad-2/f', 26, { color: '#ff6f51' })],
  ['ArcadeIconDark', 'arcade/icon/dark/default/default.png', glyph('device-gamepad-2', 26, { color: '#fff' })],
  [
    'ArcadeIconDarkFocused',
    'arcade/icon/dark/focused/focused.png',
    glyph('device-gamepad-2/f', 26, { color: '#ff7c61' }),
  ],
  ['ArcadeColorIcon', 'arcade/colorIcon/default.png', scene('pad', 88, 88, { tone: 'grape', bare: true })],
  [
    'ArcadeIntro',
    'arcade/intro/intro.png',
    scene('pad', 332, 188, {
      tone: 'grape',
      sides: [
        ['clapper', 'orange'],
        ['book', 'pink'],
      ],
    }),
  ],
  ...Object.entries(games).flatMap(([name, { folder, icon, color, large }]): Row[] => {
    const small: Row = [`${name}Icon`, `arcade/${folder}/default.png`, glyph(icon, 48, { color })];
    if (!large) return [small];
    const [thing, tone, width, height] = large;
    const drawing = scene(thing, width, height, { tone, bare: true });
    return [small, [`${name}IconLarge`, `arcade/${folder}/large/default.png`, drawing]];
  }),

  ['MovieIcon', 'user-digest/movie.png', glyph('device-tv/f', 24, { color: '#ff7c61' })],
  ['BookIcon', 'user-digest/book.png', glyph('book/f', 24, { color: '#ff6bc3' })],
  ['PodcastIcon', 'user-digest/podcast.png', glyph('headphones/f', 24, { color: '#5ac3d2' })],

  [
    'StreamingAnnouncement',
    'streaming_devices/streaming_announcement.png',
    scene('tv', 320, 240, {
      tone: 'orange',
      sides: [
        ['play', 'grape'],
        ['star', 'gold'],
      ],
    }),
  ],
  [
    'TVConnectAnnouncement',
    'streaming_devices/tv_connect_announcement.png',
    scene('tv', 320, 240, {
      tone: 'teal',
      sides: [
        ['phone', 'orange'],
        ['link', 'gold'],
      ],
    }),
  ],
  [
    'TVConnect',
    'tvauth/tv-connect.png',
    scene('tv', 390, 240, {
      tone: 'orange',
      sides: [
        ['phone', 'grape'],
        ['tick', 'green'],
      ],
    }),
  ],
  [
    'TVConnectAuth',
    'tvauth/tv-connect-auth.png',
    scene('tv', 390, 240, {
      tone: 'grape',
      sides: [
        ['lock', 'gold'],
        ['phone', 'orange'],
      ],
    }),
  ],
  ['TVConnectSchedule', 'tvauth/tv-connect-schedule.png', glyph('calendar-event', 32)],
  ['TVConnectScheduleSelected', 'tvauth/tv-connect-schedule-selected.png', glyph('calendar-event/f', 32)],

  ['ContactsInviteIcon', 'share/icons/contacts.png', glyph('address-book', 30)],
  ['QuestionMarkIcon', 'share/icons/question-mark.png', glyph('question-mark', 42, { color: '#fff' })],

  [
    'MyStuffTutorial',
    'saves-tutorial/my-stuff.png',
    scene('bookmark', 240, 160, {
      tone: 'orange',
      sides: [
        ['tv', 'grape'],
        ['book', 'pink'],
      ],
    }),
  ],
  [
    'MyStuffScreenplay',
    'saves-tutorial/screenplay.png',
    scene('tv', 240, 160, {
      tone: 'orange',
      sides: [
        ['bookmark', 'gold'],
        ['clapper', 'grape'],
      ],
    }),
  ],
  [
    'MyStuffBooks',
    'saves-tutorial/books.png',
    scene('book', 240, 160, {
      tone: 'pink',
      sides: [
        ['bookmark', 'gold'],
        ['books', 'grape'],
      ],
    }),
  ],
  [
    'MyStuffPodcasts',
    'saves-tutorial/podcasts.png',
    scene('headphones', 240, 160, {
      tone: 'teal',
      sides: [
        ['bookmark', 'gold'],
        ['mic', 'grape'],
      ],
    }),
  ],
  [
    'GoodReadsImport',
    'saves-tutorial/import.png',
    scene('books', 240, 160, {
      tone: 'gold',
      sides: [
        ['link', 'grape'],
        ['phone', 'orange'],
      ],
    }),
  ],

  [
    'RatingIntroList',
    'ratingIntro/list.png',
    scene('list', 240, 180, {
      tone: 'orange',
      sides: [
        ['star', 'gold'],
        ['tick', 'green'],
      ],
    }),
  ],
  [
    'RatingIntroTrack',
    'ratingIntro/track.png',
    scene('tick', 240, 180, {
      tone: 'green',
      sides: [
        ['star', 'gold'],
        ['tv', 'orange'],
      ],
    }),
  ],
  [
    'RatingIntroFilter',
    'ratingIntro/filter.png',
    scene('lens', 240, 180, {
      tone: 'teal',
      sides: [
        ['star', 'gold'],
        ['list', 'orange'],
      ],
    }),
  ],
  [
    'RatingIntroWelcome',
    'ratingIntro/welcome.png',
    scene('star', 240, 180, {
      tone: 'gold',
      sides: [
        ['heart', 'pink'],
        ['sparkle', 'orange'],
      ],
    }),
  ],
  [
    'RatingIntroMain',
    'ratingIntro/main.png',
    scene('star', 320, 240, {
      tone: 'gold',
      sides: [
        ['book', 'pink'],
        ['tv', 'orange'],
      ],
    }),
  ],

  [
    'SimilarItemsCardBG',
    'listSimilarItemsCard/background.png',
    backdrop('similar', 390, 218, ['#22304f', '#3f2d56'], ['#6c3f6b', '#2c5364']),
  ],
  ['SimilarItemsCardGradient', 'listSimilarItemsCard/gradient.png', fade(150, 119, '#000', 0.65)],
];
