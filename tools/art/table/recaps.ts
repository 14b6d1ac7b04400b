import type { ObjectName } from '../draw/object';
import { scene } from '../draw/scene';
import type { ToneName } from '../draw/tones';
import type { Row } from './row';

const review = (path: string) => `yearinreview/${path}.png`;
const liked = (category: string, poll = false) => review(`Liked/liked_${category}${poll ? '_b' : ''}`);

const favorites: [name: string, file: string, thing: ObjectName, tone: ToneName][] = [
  ['Books', 'books', 'book', 'pink'],
  ['Movies', 'movies', 'clapper', 'orange'],
  ['Podcasts', 'podcasts', 'headphones', 'teal'],
  ['Shows', 'shows', 'tv', 'gold'],
];

/** Slides of the recaps, such as "Year in Review". Those that fill the screen contain a line of text. */
export const recaps: Row[] = [
  [
    'YearInReview_01_2020',
    review('01/yir_01_2020'),
    scene('star', 267, 267, {
      tone: 'gold',
      sides: [
        ['tv', 'orange'],
        ['book', 'pink'],
      ],
    }),
  ],
  ['YearInReview_02_Likes_2020', review('02/yir_02_likes'), scene('heart', 134, 134, { tone: 'pink' })],
  ['YearInReview_03_Genre_2020', review('03/genre_bg'), scene('compass', 303, 149, { tone: 'orange' })],
  [
    'YearInReview_05_Likes_Saves',
    review('05/05_saves_and_likes'),
    scene('heart', 320, 380, {
      tone: 'pink',
      sides: [
        ['bookmark', 'orange'],
        ['star', 'gold'],
      ],
      caption: 'Liked and saved',
    }),
  ],
  [
    'YearInReview_Likes_Saves',
    review('05/05_saves_and_likes'),
    scene('heart', 320, 380, {
      tone: 'pink',
      sides: [
        ['bookmark', 'orange'],
        ['star', 'gold'],
      ],
      caption: 'Liked and saved',
    }),
  ],
  [
    'YearInReview_09_Asks_2020',
    review('09/yir_09_asks'),
    scene('question', 320, 380, {
      tone: 'teal',
      sides: [
        ['bubble', 'orange'],
        ['bubble', 'pink'],
      ],
      caption: 'You asked, friends answered',
    }),
  ],
  [
    'YearInReview_End',
    review('End/yir_Last_2020'),
    scene('trophy', 320, 380, {
      tone: 'gold',
      sides: [
        ['star', 'orange'],
        ['heart', 'pink'],
      ],
      caption: 'Thanks for a great year',
    }),
  ],
  [
    'YearInReview_Missed',
    review('Missed/yir_missed'),
    scene('calendar', 320, 380, {
      tone: 'blue',
      sides: [
        ['heart', 'pink'],
        ['star', 'gold'],
      ],
      caption: 'Like more to fill next year',
    }),
  ],
  ...favorites.flatMap(([name, file, thing, tone]): Row[] => [
    [
      `YearInReview_Liked_${name}`,
      liked(file),
      scene(thing, 320, 380, {
        tone,
        sides: [
          ['heart', 'pink'],
          ['star', 'gold'],
        ],
        caption: `${name} you loved`,
      }),
    ],
    [
      `YearInReview_Liked_${name}_Poll`,
      liked(file, true),
      scene('chart', 320, 380, {
        tone,
        sides: [
          [thing, 'grape'],
          ['tick', 'green'],
        ],
        caption: `The vote on ${name.toLowerCase()}`,
      }),
    ],
  ]),
  [
    'YearInReview_Liked_Summary',
    liked('summary'),
    scene('heart', 320, 320, {
      tone: 'orange',
      sides: [
        ['list', 'grape'],
        ['trophy', 'gold'],
      ],
    }),
  ],
];
