/** The tabs of the explore screen, with the path of each on the website. */
export const exploreTabs = [
  { title: 'TV & Movies', urlPath: 'tvandmovies' },
  { title: 'Books', urlPath: 'books' },
  { title: 'Podcasts', urlPath: 'podcasts' },
  { title: 'Tags', urlPath: 'tags' },
  { title: 'People', urlPath: 'people' },
] as const;
