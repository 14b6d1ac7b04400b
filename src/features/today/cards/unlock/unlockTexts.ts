import type { ProductCard } from '@/core/cardTypes';
import { TextHelper } from '@/core/TextHelper';

const SCREEN_WORDS = /screenplay|tv|show|movie/;

export const UnlockCatText = {
  shows: {
    default: {
      headline: 'Get Personalized TV & Movie Recommendations',
      description: "Tell us what you've watched to get personalized Movies and Shows in **For You**",
    },
  },
  books: {
    default: {
      headline: 'Get Personalized Book Recommendations',
      description: "Tell us what you've read to get personalized Books in **For You**",
    },
  },
  podcasts: {
    default: {
      headline: 'Get Personalized Podcast Recommendations',
      description: "Tell us what you've listened to, to get personalized Podcasts in **For You**",
    },
  },
};

export function unlockTexts({ categories, category }: Pick<ProductCard, 'categories' | 'category'>) {
  const name = categories?.[0] ?? category ?? '';
  const one = name.endsWith('s') ? TextHelper.autoCapitalize(name.slice(0, -1)) : name;
  const isScreen = SCREEN_WORDS.test(one.toLowerCase());
  const label = one.toLowerCase().includes('screenplay') ? 'TV & Movie' : one;
  const shown = isScreen ? 'Shows' : name;
  const key = shown.toLowerCase() as keyof typeof UnlockCatText;
  const texts = UnlockCatText[key]?.default;
  return {
    category: shown,
    title: texts?.headline ?? `Want\nPersonal\n${label} Picks Too?`,
    description:
      texts?.description ??
      `Tell us some of your favorite ${label.toLowerCase()}s so we can give you daily suggestions!`,
    /** Name of the category for `GenreSelection`, where the user picks genres. */
    picker: ['Movie', 'Show'].includes(label) ? 'TV & Movies' : `${label}s`,
    /** Key of the chosen genres in the user's `userSelectedGenre`. */
    genres: `${label}s`,
  };
}
