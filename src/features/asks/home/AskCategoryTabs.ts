export const AskCategoryTabs = [
  { title: 'TV & Movies', categories: ['Shows', 'Movies'] },
  { title: 'Books', categories: ['Books'] },
  { title: 'Podcasts', categories: ['Podcasts'] },
];

export type AskCategoryTab = (typeof AskCategoryTabs)[number];

/** Returns the tab with this name, ignoring case. "Screenplay", which links may use, is the tab "TV & Movies". */
export function tabNamed(name?: string) {
  const title = name?.toLowerCase() === 'screenplay' ? 'tv & movies' : name?.toLowerCase();
  return AskCategoryTabs.find((tab) => tab.title.toLowerCase() === title);
}
