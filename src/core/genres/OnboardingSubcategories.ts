import { onboardingTree, specialTags } from './onboardingTree';

export interface Subgenre {
  name: string;
  /** Hashtags that the user follows by selecting the genre. */
  hashtags: string[];
}
export interface Genre extends Subgenre {
  subgenres?: Subgenre[];
}

const tagOf = (name: string) =>
  `#${name
    .toLowerCase()
    .replaceAll("'", '')
    .replace(/ (& |and )?/g, '_')}`;

const withTags = (category: string, name: string): Subgenre => ({
  name,
  hashtags: [...(specialTags[category]?.[name] ?? [tagOf(name)])],
});

/** Genres to choose from during onboarding, by displayed category name. */
export const OnboardingSubcategories: Readonly<Record<string, Genre[]>> = Object.fromEntries(
  Object.entries(onboardingTree).map(([category, genres]) => [
    category,
    Object.entries(genres).map(([name, subgenres]) => ({
      ...withTags(category, name),
      ...(subgenres.length > 0 && { subgenres: subgenres.map((subgenre) => withTags(category, subgenre)) }),
    })),
  ]),
);
