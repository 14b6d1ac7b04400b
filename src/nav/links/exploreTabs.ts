/** The tabs of the explore screen, as the web site's addresses name them. */
export const exploreTabs = [
  { title: 'TV & Movies', urlPath: 'tvandmovies' },
  { title: 'Books', urlPath: 'books' },
  { title: 'Podcasts', urlPath: 'podcasts' },
  { title: 'Tags', urlPath: 'tags' },
  { title: 'People', urlPath: 'people' },
] as const;
