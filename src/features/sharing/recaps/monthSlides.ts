import type { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';
import { filled, genreSentences, joined } from './recap';
import { isSmallWindow, type YearFigures } from './yearSlides';

export interface MonthFigures {
  userData: YearFigures;
  korvantaData: {
    totalLikes?: number | null;
    totalSaves?: number | null;
    popularItems?: ({ title?: string; image?: string } | null)[] | null;
    totalAsks?: number | null;
    totalSuggestors?: number | null;
  };
}

export interface MonthSlide {
  key: string;
  title?: string;
  /** A picture in a colored circle. */
  round?: { image: keyof typeof ZephrinImages; size?: number; color?: string };
  /** A picture that fills the width of the slide. */
  wide?: { image: keyof typeof ZephrinImages; height: number };
  /** URLs of the popular items' pictures: left, center, right. */
  images?: string[];
  text: string;
  emphasis?: string;
  description?: string;
}

const { PERSIMMON } = DefaultColors;
const YELLOW = '#FFF384';

export const welcome = (): MonthSlide => ({
  key: 'welcome',
  title: 'Welcome to the',
  round: { image: 'KorvantaOfficialIcon', size: isSmallWindow() ? 200 : 267 },
  text: 'Korvanta Replay!',
  description:
    'Welcome to your Korvanta Replay! We wanted to share with you a little bit about how your first month with Korvanta went and what has been going on around the app!',
});

const _numberWithCommas = (value?: number | null) => String(value ?? 0).replace(/\B(?=(\d{3})+(?!\d))/g, ',');

/** Moves the first picture to the middle, because it belongs to the most popular item. */
function inFrames([first, ...others]: string[]) {
  if (first === undefined) return [];
  const middle = Math.floor(others.length / 2);
  return [...others.slice(0, middle), first, ...others.slice(middle)];
}

export function monthSlides({ userData, korvantaData }: MonthFigures): MonthSlide[] {
  const { totalLikes, totalSaves, totalAsks, totalSuggestors } = korvantaData;
  const popularItems = korvantaData.popularItems ?? [];
  const text = (sentences: string[], values: Record<string, string | null | undefined>) =>
    filled(sentences.join('\n'), values).replaceAll('\n', ' ');
  return [
    welcome(),
    {
      key: 'favoriteCategory',
      round: { image: 'YearInReview_02_Likes_2020' },
      text: text(
        [
          `This past month you liked **<totalLikes>** ${userData.totalLikes === 1 ? 'item' : 'items'} on Korvanta!`,
          'Out of our different categories, **<favCategory>** was your favorite.',
        ],
        { totalLikes: _numberWithCommas(userData.totalLikes), favCategory: userData.favCategory },
      ),
      emphasis: YELLOW,
    },
    {
      key: 'favoriteThing',
      wide: { image: 'YearInReview_03_Genre_2020', height: isSmallWindow() ? 160 : 180 },
      text: text(genreSentences(userData.genresLiked, 'different genres'), {
        genresLiked: _numberWithCommas(userData.genresLiked),
        favGenre: joined(userData.favGenre),
      }),
      emphasis: PERSIMMON,
    },
    {
      key: 'korvantaLikes',
      round: { image: 'YearInReview_Likes_Saves' },
      text: text(['There were **<totalLikes>** likes and **<totalSaves>** saves on Korvanta this past month!'], {
        totalLikes: _numberWithCommas(totalLikes),
        totalSaves: _numberWithCommas(totalSaves),
      }),
      emphasis: '#4CF7F9',
    },
    {
      key: 'korvantaItems',
      images: inFrames(popularItems.flatMap((item) => item?.image ?? [])),
      text:
        text(['The most popular items on Korvanta this month were **<popularItems>**'], {
          popularItems: joined(popularItems.flatMap((item) => item?.title ?? [])),
        }) || 'Nobody had a favorite on Korvanta this month.',
      emphasis: YELLOW,
    },
    {
      key: 'korvantaAsksAndSuggestions',
      round: { image: 'YearInReview_09_Asks_2020', color: 'transparent' },
      text: text(
        [
          'You asked, the community answered. **<totalAsks>** asks were created this month, and **<totalSuggestors>** people jumped in to help someone else find a new favorite.',
        ],
        { totalAsks: _numberWithCommas(totalAsks), totalSuggestors: _numberWithCommas(totalSuggestors) },
      ),
      emphasis: PERSIMMON,
    },
    {
      key: 'korvantaSummary',
      round: { image: 'KorvantaOfficialIcon' },
      text: 'Thank you for being a part of Korvanta! The more you use the app, the smarter our recommendations for you become! Check out the Discover feed for more content to browse!',
      emphasis: YELLOW,
    },
  ];
}
