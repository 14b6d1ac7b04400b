const BooksStateOptions = ['Want to Read', 'Now Reading', '✓ Read'] as const;
const ScreenplayStateOptions = ['Want to Watch', 'Now Watching', '✓ Watched'] as const;
const PodcastsStateOptions = ['Want to Listen', 'Now Listening', '✓ Listened'] as const;
const MiscStateOptions = [] as const;

/** Labels for saved, in progress and done, in this order. Some categories have no states. */
export const ItemStates = {
  BooksStateOptions,
  ScreenplayStateOptions,
  PodcastsStateOptions,
  MiscStateOptions,
  ItemStateOptions: {
    Books: BooksStateOptions,
    Screenplay: ScreenplayStateOptions,
    'TV & Movies': ScreenplayStateOptions,
    Shows: ScreenplayStateOptions,
    Movies: ScreenplayStateOptions,
    Podcasts: PodcastsStateOptions,
    Misc: MiscStateOptions,
    Places: MiscStateOptions,
    Restaurants: MiscStateOptions,
    Products: MiscStateOptions,
  } as Readonly<Record<string, readonly string[]>>,
};

const colors: Record<string, string> = {};

/** Maps each label to its color. Always returns the same object, updated to the given palette. */
export function ItemStateColors(palette: Record<'KV_ORANGE' | 'GO_GREEN' | 'STAR_GOLD', string>) {
  const byState = [palette.KV_ORANGE, palette.GO_GREEN, palette.STAR_GOLD];
  for (const labels of [BooksStateOptions, ScreenplayStateOptions, PodcastsStateOptions]) {
    labels.forEach((label, state) => (colors[label] = byState[state] ?? ''));
  }
  return colors;
}
