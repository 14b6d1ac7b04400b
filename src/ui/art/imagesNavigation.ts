// Written by `npx tsx tools/art/make.ts` from the table in tools/art; change the table, not this file.

export const navigation = {
  TodayNavActiveIcon: () => require('@/images/today-navigation/today/active/kv_today-active.png'),
  TodayNavInactiveIcon: () => require('@/images/today-navigation/today/inactive/kv_today-inactive.png'),
  TodayNavHomeActiveIcon: () => require('@/images/today-navigation/home/active/icon-home-active.png'),
  TodayNavHomeInactiveIcon: () => require('@/images/today-navigation/home/inactive/icon-home-inactive.png'),
  TodayNavSearchActiveIcon: () => require('@/images/today-navigation/search/active/icon-search-active.png'),
  TodayNavSearchInactiveIcon: () => require('@/images/today-navigation/search/inactive/icon-search-inactive.png'),
  TodayNavSavesActiveIcon: () => require('@/images/today-navigation/save/active/icon-save-active.png'),
  TodayNavSavesInactiveIcon: () => require('@/images/today-navigation/save/inactive/icon-save-inactive.png'),
  TodayNavAsksActiveIcon: () => require('@/images/today-navigation/asks/active/icon-asks-active.png'),
  TodayNavAsksInactiveIcon: () => require('@/images/today-navigation/asks/inactive/icon-asks-inactive.png'),
  NavSearchIcon: () => require('@/images/navigation/icon_navbar_search.png'),
  ShowsCategoryIcon: () => require('@/images/search-dropdown/shows/icon-category_shows.png'),
  MoviesCategoryIcon: () => require('@/images/search-dropdown/movies/icon-category_movies.png'),
  BooksCategoryIcon: () => require('@/images/search-dropdown/books/icon-category_books.png'),
  RestaurantsCategoryIcon: () => require('@/images/search-dropdown/restaurants/icon-category_restaurants.png'),
  PlacesCategoryIcon: () => require('@/images/search-dropdown/places/icon-category_places.png'),
  PeopleCategoryIcon: () => require('@/images/search-dropdown/people/icon-category_people.png'),
  PodcastsCategoryIcon: () => require('@/images/search-dropdown/podcasts/icon-category_podcasts.png'),
  TVMoviesCategoryIcon: () => require('@/images/search-dropdown/tvmovies/icon-category_tvmovies.png'),
};
