/** The tabs of the Asks page. */
export const AskCategoryTabs = [
  { title: 'TV & Movies', categories: ['Shows', 'Movies'] },
  { title: 'Books', categories: ['Books'] },
  { title: 'Podcasts', categories: ['Podcasts'] },
];

export type AskCategoryTab = (typeof AskCategoryTabs)[number];

/** The tab of that name, whatever its case. A link may say "screenplay". */
export function tabNamed(name?: string) {
  const title = name?.toLowerCase() === 'screenplay' ? 'tv & movies' : name?.toLowerCase();
  return AskCategoryTabs.find((tab) => tab.title.toLowerCase() === title);
}
