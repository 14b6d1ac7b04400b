import { Dimensions } from 'react-native';
import type { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';
import { filled, genreSentences, joined } from './recap';

export interface YearFigures {
  totalLikes?: number | null;
  favCategory?: string | null;
  genresLiked?: number | null;
  favGenre?: (string | null)[] | null;
}

export interface YearSlide {
  key: string;
  image: keyof typeof ZephrinImages;
  /** Alternative text, for slides that consist only of a picture. */
  alt?: string;
  /** Defaults to the picture's own size. */
  imageSize?: { width: number; height: number };
  title?: string;
  /** "**" marks emphasis. */
  text?: string;
  emphasis?: string;
  description?: string;
  backgroundColor: string;
}

const [BLUE, RED, ORANGE, DEEP] = ['#1F97FF', '#FF4E36', '#F57F12', '#005AFF'] as const;
/** Users with fewer likes see a placeholder instead of the slides about their taste. */
const MIN_LIKES = 10;

const square = (side: number) => ({ width: side, height: side });
const picture = (key: string, image: YearSlide['image'], alt: string, backgroundColor: string): YearSlide => ({
  key,
  image,
  alt,
  backgroundColor,
});

export const isSmallWindow = () => Dimensions.get('window').height < 750;

const HALF_A_YEAR_MS = 182 * 86_400_000;
/** The recap covers the last 365 days. Returns the year to which most of them belong. */
export const recapYear = () => new Date(Date.now() - HALF_A_YEAR_MS).getFullYear();

export const welcome = (): YearSlide => ({
  key: 'welcome',
  image: 'YearInReview_01_2020',
  imageSize: square(isSmallWindow() ? 200 : 267),
  title: 'Welcome to the',
  text: 'Korvanta Replay!',
  description: `Here's a little bit about your past year with Korvanta and what you loved most in ${recapYear()}.`,
  backgroundColor: DefaultColors.WHITE,
});

/** Returns the slides about the user's likes, or a single placeholder if there are too few. */
function ownSlides({ totalLikes, favCategory, genresLiked, favGenre }: YearFigures): YearSlide[] {
  if ((totalLikes ?? 0) < MIN_LIKES)
    return [picture('korvantaMissed', 'YearInReview_Missed', 'Like more to fill next year', BLUE)];
  const values = {
    totalLikes: `${totalLikes}`,
    favCategory,
    genresLiked: `${genresLiked ?? ''}`,
    favGenre: joined(favGenre),
  };
  const text = (...sentences: string[]) => filled(sentences.join('\n'), values).replaceAll('\n', '\n\n');
  return [
    {
      key: 'favoriteCategory',
      image: 'YearInReview_02_Likes_2020',
      imageSize: square(134),
      text: text(
        'This year you liked and rated **<totalLikes>** items on Korvanta!',
        'Out of our different categories, **<favCategory>** was your favorite.',
      ),
      emphasis: '#FFF384',
      backgroundColor: RED,
    },
    {
      key: 'favoriteThing',
      image: 'YearInReview_03_Genre_2020',
      imageSize: { width: 303, height: 149 },
      text: text(...genreSentences(genresLiked, 'different genres and subgenres')),
      emphasis: '#0BFCFF',
      backgroundColor: BLUE,
    },
  ];
}

export const yearSlides = (figures: YearFigures): YearSlide[] => [
  welcome(),
  ...ownSlides(figures),
  picture('korvantaSuggestions', 'YearInReview_09_Asks_2020', 'You asked, friends answered', BLUE),
  picture('korvantaLikes', 'YearInReview_05_Likes_Saves', 'Liked and saved', BLUE),
  picture('korvantaMovie', 'YearInReview_Liked_Movies', 'Movies you loved', RED),
  picture('korvantaMoviePoll', 'YearInReview_Liked_Movies_Poll', 'The vote on movies', RED),
  picture('korvntaTV', 'YearInReview_Liked_Shows', 'Shows you loved', ORANGE),
  picture('korvntaTVPoll', 'YearInReview_Liked_Shows_Poll', 'The vote on shows', ORANGE),
  picture('korvantaBook', 'YearInReview_Liked_Books', 'Books you loved', DEEP),
  picture('korvantaBookPoll', 'YearInReview_Liked_Books_Poll', 'The vote on books', DEEP),
  picture('korvantaPodcast', 'YearInReview_Liked_Podcasts', 'Podcasts you loved', RED),
  picture('korvantaPodcastPoll', 'YearInReview_Liked_Podcasts_Poll', 'The vote on podcasts', RED),
  picture('korvantaSummary', 'YearInReview_End', 'Thanks for a great year', RED),
];
