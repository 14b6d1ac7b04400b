import { OnboardingSubcategories } from './OnboardingSubcategories';

const genresOf = (category: string) => OnboardingSubcategories[category] ?? [];
const isParentGenre = (category: string, name: string) => genresOf(category).some((genre) => genre.name === name);
const isSubgenre = (category: string, name: string) =>
  genresOf(category).some(({ subgenres }) => subgenres?.some((subgenre) => subgenre.name === name));

/** Expects displayed category names: "TV & Movies", not "Screenplay". */
export const GenreHelper = {
  isParentGenre,
  isSubgenre,
  isValid: (category: string, name: string) => isParentGenre(category, name) || isSubgenre(category, name),
  getParentGenres: (category: string) => genresOf(category).map(({ name }) => name),
};
