import { leafy } from '../draw/backdrop';
import type { ObjectName } from '../draw/object';
import { korvantaPlaceholder, unknownPerson, placeholder } from '../draw/placeholder';
import type { ToneName } from '../draw/tones';
import type { Row } from './row';

const categories: [name: string, folder: string, kind: string, thing: ObjectName, tone: ToneName][] = [
  ['categoryBooks', 'books', 'book', 'book', 'pink'],
  ['categoryMovies', 'movies', 'movie', 'clapper', 'orange'],
  ['categoryRestaurants', 'restaurants', 'restaurant', 'dish', 'gold'],
  ['categoryPlaces', 'places', 'place', 'pin', 'green'],
  ['categoryShows', 'shows', 'tv-show', 'tv', 'orange'],
  ['categoryPodcasts', 'podcasts', 'podcast', 'headphones', 'teal'],
  ['categoryOther', 'misc', 'custom', 'link', 'grape'],
];

const covers: string[][] = [
  ['#ff8e1b', '#fb6761'],
  ['#a161ff', '#fe4bb6'],
  ['#0097b6', '#00e1f1'],
  ['#ff5750', '#ff43b3'],
  ['#724fff', '#18c9ff'],
  ['#f66d5b', '#f59a6b'],
];

export const placeholders: Row[] = [
  ...categories.flatMap(([name, folder, kind, thing, tone]): Row[] => [
    [name, `placeholders/${folder}/placeholder-${kind}.png`, placeholder(thing, tone, 120)],
    [
      `${name}Transparent`,
      `placeholders/${folder}/placeholder-${kind}-transparentBG.png`,
      placeholder(thing, tone, 120, true),
    ],
  ]),
  [
    'categoryTVMovie',
    'placeholders/tvmovie/placeholder-tvmovie.png',
    placeholder('tv', 'orange', 120, false, 'ticket'),
  ],
  ['KorvantaPlaceholder', 'placeholders/default/korvanta-placeholder.png', korvantaPlaceholder(120)],
  ['ProfilePlaceholder', 'placeholders/profiles/placeholder-profile.png', unknownPerson(120)],
  ...covers.map((stops, i): Row => [
    `CoverImagePlaceholder${i + 1}`,
    `placeholders/cover-image/${i + 1}/cover-image${i + 1}.jpg`,
    leafy(`cover ${i}`, 390, 220, stops),
  ]),
  ['PlaceholderAvatar', 'invite/placeholder-avatar.png', unknownPerson(64, '#ffd9cf', '#ff6f51')],
  ['PlaceholderCard', 'group-creation/tutorial/intro/home.jpg', leafy('card', 390, 390, ['#ff8e1b', '#fe4bb6'])],
];
