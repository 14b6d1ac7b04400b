import { GenreHelper } from '../genres/GenreHelper';

const isParentGenre = (category: string, name: string) =>
  GenreHelper.isParentGenre(category === 'Screenplay' ? 'TV & Movies' : category, name);

export const genres = {
  isParentGenre,
  filterStrictGenresFromList: (category: string, names: string[]) =>
    names.filter((name) => isParentGenre(category, name)),
  filterStrictSubgenresFromList: (category: string, names: string[]) =>
    names.filter((name) => !isParentGenre(category, name)),
};
