type Table = Readonly<Record<string, string>>;

export const CATEGORIES = {
  /**
   * The catalog for each category. The order also matters: if the URL of a link contains the names of several
   * categories, the app uses the one that comes first here.
   */
  PROVIDER: {
    Restaurants: 'Google Places',
    Books: 'Google Books',
    Shows: 'TMDB',
    Movies: 'TMDB',
    Podcasts: 'iTunes',
    Misc: 'CUSTOM',
  } as Table,
  /** Display names. The keys are uppercase. */
  DISPLAY_CATEGORY: {
    RESTAURANTS: 'Restaurants',
    PLACES: 'Places',
    BOOKS: 'Books',
    MOVIES: 'TV & Movies',
    SHOWS: 'TV & Movies',
    'TV SHOWS': 'TV & Movies',
    'TV & MOVIES': 'TV & Movies',
    PODCASTS: 'Podcasts',
    MISC: 'Web Link',
  } as Table,
  /** Singular names on Today cards. */
  DISPLAY_CROSS_CATEGORY: {
    Books: 'Book',
    Movies: 'Movie',
    Shows: 'TV Series',
    Podcasts: 'Podcast',
    Restaurants: 'Restaurant',
    Places: 'Place',
  } as Table,
  /** Singular names for use in sentences, such as "Add a Book". */
  SINGULAR_CATEGORY: {
    Restaurants: 'Restaurant',
    Places: 'Place',
    Books: 'Book',
    Movies: 'TV Show or Movie',
    Shows: 'TV Show or Movie',
    Screenplay: 'TV Show or Movie',
    screenplay: 'TV Show or Movie',
    'TV Shows': 'TV Show or Movie',
    'TV & Movies': 'TV Show or Movie',
    Podcasts: 'Podcast',
    Products: 'Product',
    Misc: 'Misc',
  } as Table,
  /** Like `SINGULAR_CATEGORY`, but with different names for movies and shows. */
  TRUE_SINGULAR_CATEGORY: {
    Restaurants: 'Restaurant',
    Places: 'Place',
    Books: 'Book',
    Movies: 'Movie',
    Shows: 'TV Show',
    'TV Shows': 'TV Show',
    Screenplay: 'TV Show or Movie',
    screenplay: 'TV Show or Movie',
    'TV & Movies': 'TV Show or Movie',
    Podcasts: 'Podcast',
    Products: 'Product',
    Misc: 'Misc',
    'Web Link': 'Misc',
  } as Table,
  /** Maps singular names to categories. */
  PLURAL_CATEGORY: {
    Restaurant: 'Restaurants',
    Place: 'Places',
    Book: 'Books',
    Movie: 'TV & Movies',
    Show: 'TV & Movies',
    'TV Show': 'TV & Movies',
    'TV Show or Movie': 'TV & Movies',
    Screenplay: 'TV & Movies',
    Podcast: 'Podcasts',
    Product: 'Products',
    Misc: 'Misc',
    'Web Links': 'Misc',
    Other: 'Misc',
  } as Table,
  /** Singular names, as in share messages. "Screenplay" means both movies and shows, so it has no singular. */
  SINGULAR_SHARE: {
    Restaurants: 'Restaurant',
    Places: 'Place',
    Books: 'Book',
    Movies: 'Movie',
    Shows: 'TV Show',
    Podcasts: 'Podcast',
    Misc: 'Web Link',
    Screenplay: 'TV & Movies',
  } as Table,
  /** Plural names, mainly for share messages. */
  SHARE: {
    Restaurants: 'Restaurants',
    Places: 'Places',
    Books: 'Books',
    Movies: 'TV/Movies',
    Shows: 'TV/Movies',
    Screenplay: 'TV & Movies',
    Podcasts: 'Podcasts',
    Misc: 'Web Links',
  } as Table,
  /** Height of an item's image divided by its width. */
  ITEM_IMAGE_SCALING: {
    Movies: 1.5,
    Shows: 1.5,
    'TV & Movies': 1.5,
    Screenplay: 1.5,
    Books: 1.5,
    Restaurants: 1,
    Places: 1,
    Podcasts: 1,
    Misc: 1,
    Other: 1,
  } as Readonly<Record<string, number>>,

  SCREENPLAY_RATINGS: [
    { title: 'G', ratings: ['G', 'TV-G', 'TV-Y'] },
    { title: 'PG', ratings: ['PG', 'TV-PG', 'TV-7'] },
    { title: 'PG-13, TV-14', ratings: ['PG-13', 'TV-14'] },
    { title: 'R', ratings: ['R'] },
    { title: 'R, TV - MA', ratings: ['NC-17', 'TV-MA'] },
  ],

  PODCASTS: 'Podcasts',
  LISTS: {
    /** Field names in the server's user record, including the server's typo ("Podasts"). */
    DEFAULT_ALL: 'defaultMovies,defaultRestaurants,defaultBooks,defaultTvShows,defaultPodasts',
    SYSTEM_CATEGORIES: ['Movies', 'Books', 'Shows', 'Restaurants', 'Places', 'Podcasts'],
  },
  ASK_OPTIONS: ['TV Show or Movie', 'Book', 'Podcast', 'Cancel'],
  LIST_OPTIONS: ['TV Show or Movie', 'Book', 'Podcast', 'Cancel'],
} as const;
