import { glyph } from '../draw/glyph';
import type { Row } from './row';

const tab = (folder: string, state: 'active' | 'inactive', file = `icon-${folder}-${state}`) =>
  `today-navigation/${folder}/${state}/${file}.png`;
const category = (name: string) => `search-dropdown/${name}/icon-category_${name}.png`;

/** Icons of the tabs (outlined, and filled for the selected tab) and of the categories in the search field. */
export const navigation: Row[] = [
  ['TodayNavActiveIcon', tab('today', 'active', 'kv_today-active'), glyph('sun/f', 26)],
  ['TodayNavInactiveIcon', tab('today', 'inactive', 'kv_today-inactive'), glyph('sun', 26)],
  ['TodayNavHomeActiveIcon', tab('home', 'active'), glyph('home/f', 24)],
  ['TodayNavHomeInactiveIcon', tab('home', 'inactive'), glyph('home', 24)],
  ['TodayNavSearchActiveIcon', tab('search', 'active'), glyph('search/f', 26)],
  ['TodayNavSearchInactiveIcon', tab('search', 'inactive'), glyph('search', 26)],
  ['TodayNavSavesActiveIcon', tab('save', 'active'), glyph('bookmarks/f', 42, { box: 26 })],
  ['TodayNavSavesInactiveIcon', tab('save', 'inactive'), glyph('bookmarks', 42, { box: 26 })],
  ['TodayNavAsksActiveIcon', tab('asks', 'active'), glyph('ask/f', 27)],
  ['TodayNavAsksInactiveIcon', tab('asks', 'inactive'), glyph('ask', 27)],
  ['NavSearchIcon', 'navigation/icon_navbar_search.png', glyph('search', 24)],

  ['ShowsCategoryIcon', category('shows'), glyph('device-tv', 24)],
  ['MoviesCategoryIcon', category('movies'), glyph('clapper', 24)],
  ['BooksCategoryIcon', category('books'), glyph('book', 24)],
  ['RestaurantsCategoryIcon', category('restaurants'), glyph('tools-kitchen-2', 24)],
  ['PlacesCategoryIcon', category('places'), glyph('map-pin', 24)],
  ['PeopleCategoryIcon', category('people'), glyph('friends', 24)],
  ['PodcastsCategoryIcon', category('podcasts'), glyph('headphones', 24)],
  ['TVMoviesCategoryIcon', category('tvmovies'), glyph('device-tv-old', 24)],
];
