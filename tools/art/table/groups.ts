import { cover, strewn } from '../draw/backdrop';
import { row } from '../draw/faces';
import { coin, glyph } from '../draw/glyph';
import { object } from '../draw/object';
import type { ObjectName } from '../draw/object';
import { scene } from '../draw/scene';
import { linear, place } from '../draw/svg';
import type { Drawing } from '../draw/svg';
import { tones } from '../draw/tones';
import type { ToneName } from '../draw/tones';
import type { Row } from './row';

interface Kind {
  tone: ToneName;
  icon: string;
  things: [ObjectName, ObjectName];
}

const tv: Kind = { tone: 'orange', icon: 'device-tv/f', things: ['tv', 'clapper'] };
const books: Kind = { tone: 'pink', icon: 'book/f', things: ['book', 'books'] };
const podcasts: Kind = { tone: 'teal', icon: 'headphones/f', things: ['headphones', 'mic'] };

const ground = ({ tone }: Kind) => [tones[tone].light, tones[tone].base];
const card = (name: string, kind: Kind, width: number, height: number) =>
  strewn(name, width, height, ground(kind), [kind.icon], Math.min(width, height) * 0.3);
const shown = (name: string, kind: Kind, width: number, height: number) =>
  cover(name, width, height, ground(kind), object(kind.things[0], tones[kind.tone]));
const group = (kind: Kind) =>
  scene('people', 390, 253, {
    tone: kind.tone,
    sides: [
      [kind.things[0], 'grape'],
      [kind.things[1], 'gold'],
    ],
  });

/**
 * Draws the overlay for a group's card: the faces of a few members at the bottom, on a gradient in the category's
 * color.
 */
const members = ({ tone, things }: Kind, size: number): Drawing => ({
  width: size,
  height: size,
  body:
    `<rect y="${size * 0.5}" width="${size}" height="${size * 0.5}" fill="${linear([tones[tone].deep, tones[tone].deep], 90, [0, 0.75])}"/>` +
    row([0, 1, 2, 3], size * 0.13, size * 0.86, size * 0.14) +
    place(object(things[0], tones[tone]), 100, size * 0.84, size * 0.85, size * 0.17),
});

export const groups: Row[] = [
  ['LiveIndicator', 'clubs/events/live.png', glyph('broadcast', 20, { color: '#34c759' })],
  [
    'EventEnded',
    'clubs/events/event-ended.png',
    scene('calendar', 200, 150, {
      tone: 'orange',
      sides: [
        ['tick', 'green'],
        ['heart', 'pink'],
      ],
    }),
  ],
  ['ClubPreviewBooks', 'clubs/events/preview-books.png', shown('preview books', books, 200, 120)],
  ['ClubPreviewMovies', 'clubs/events/preview-movies.png', shown('preview movies', tv, 200, 120)],
  ['ClubPreviewPodcasts', 'clubs/events/preview-podcasts.png', shown('preview podcasts', podcasts, 200, 120)],
  ['ClubPreviewCardSelected', 'clubs/events/preview-selected.png', coin('check', 30, '#0a7cff')],
  [
    'EventDetailEmpty',
    'clubs/events/event-detail-empty.png',
    scene('calendar', 317, 117, {
      tone: 'orange',
      sides: [
        ['mic', 'teal'],
        ['people', 'pink'],
      ],
    }),
  ],
  ['EventListPodcast', 'clubs/events/lists/podcast.png', shown('list podcast', podcasts, 93, 77)],
  ['EventListBooks', 'clubs/events/lists/books.png', shown('list books', books, 93, 77)],
  ['EventListScreenplay', 'clubs/events/lists/screenplay.png', shown('list screenplay', tv, 93, 77)],
  ['ClubEventSparkle', 'clubs/events/lists/sparkle.png', glyph('sparkles/f', 20, { color: '#fff' })],
  [
    'EventListIcon',
    'icons/event-icons/icon_list_all.png',
    shown('list all', { tone: 'grape', icon: 'list-details', things: ['list', 'list'] }, 93, 77),
  ],
  ['EventListIconBooks', 'icons/event-icons/icon_list_books.png', shown('icon books', books, 93, 77)],
  ['EventListIconMovie', 'icons/event-icons/icon_list_movie.png', shown('icon movie', tv, 93, 77)],
  ['EventListIconPodcast', 'icons/event-icons/icon_list_podcast.png', shown('icon podcast', podcasts, 93, 77)],
  ['CardPlaceholderScreenplay', 'clubs/club_event_card/card_placeholder_screenplay.png', card('card tv', tv, 104, 122)],
  [
    'CardPlaceholderPodcasts',
    'clubs/club_event_card/card_placeholder_podcasts.png',
    card('card podcasts', podcasts, 104, 122),
  ],
  ['CardPlaceholderBooks', 'clubs/club_event_card/card_placeholder_books.png', card('card books', books, 104, 122)],
  [
    'ClubsScreenplayIcon',
    'clubs/clubs_screenplay/clubs_screenplay_icon.png',
    glyph('device-tv/f', 40, { color: '#fff' }),
  ],
  ['ClubsBooksIcon', 'clubs/clubs_books/clubs_books_icon.png', glyph('book/f', 40, { color: '#fff' })],
  ['ClubsPodcastsIcon', 'clubs/clubs_podcasts/clubs_podcasts_icon.png', glyph('headphones/f', 40, { color: '#fff' })],

  ['GroupCreationMovie', 'group-creation/movie.png', group(tv)],
  ['GroupCreationBook', 'group-creation/book.png', group(books)],
  ['GroupCreationPodcast', 'group-creation/podcast.png', group(podcasts)],
  [
    'GroupCreationInvite',
    'group-creation/invite.png',
    scene('letter', 390, 253, {
      tone: 'orange',
      sides: [
        ['person', 'teal'],
        ['person', 'pink'],
      ],
    }),
  ],
  ['MemberOverlayBooks', 'group-creation/member-overlay-books.png', members(books, 350)],
  ['MemberOverlayMovies', 'group-creation/member-overlay-movies.png', members(tv, 350)],
  ['MemberOverlayPodcasts', 'group-creation/member-overlay-podcasts.png', members(podcasts, 350)],
];
