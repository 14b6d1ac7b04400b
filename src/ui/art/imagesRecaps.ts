// Written by `npx tsx tools/art/make.ts` from the table in tools/art; change the table, not this file.

export const recaps = {
  YearInReview_01_2020: () => require('@/images/yearinreview/01/yir_01_2020.png'),
  YearInReview_02_Likes_2020: () => require('@/images/yearinreview/02/yir_02_likes.png'),
  YearInReview_03_Genre_2020: () => require('@/images/yearinreview/03/genre_bg.png'),
  YearInReview_05_Likes_Saves: () => require('@/images/yearinreview/05/05_saves_and_likes.png'),
  YearInReview_Likes_Saves: () => require('@/images/yearinreview/05/05_saves_and_likes.png'),
  YearInReview_09_Asks_2020: () => require('@/images/yearinreview/09/yir_09_asks.png'),
  YearInReview_End: () => require('@/images/yearinreview/End/yir_Last_2020.png'),
  YearInReview_Missed: () => require('@/images/yearinreview/Missed/yir_missed.png'),
  YearInReview_Liked_Books: () => require('@/images/yearinreview/Liked/liked_books.png'),
  YearInReview_Liked_Books_Poll: () => require('@/images/yearinreview/Liked/liked_books_b.png'),
  YearInReview_Liked_Movies: () => require('@/images/yearinreview/Liked/liked_movies.png'),
  YearInReview_Liked_Movies_Poll: () => require('@/images/yearinreview/Liked/liked_movies_b.png'),
  YearInReview_Liked_Podcasts: () => require('@/images/yearinreview/Liked/liked_podcasts.png'),
  YearInReview_Liked_Podcasts_Poll: () => require('@/images/yearinreview/Liked/liked_podcasts_b.png'),
  YearInReview_Liked_Shows: () => require('@/images/yearinreview/Liked/liked_shows.png'),
  YearInReview_Liked_Shows_Poll: () => require('@/images/yearinreview/Liked/liked_shows_b.png'),
  YearInReview_Liked_Summary: () => require('@/images/yearinreview/Liked/liked_summary.png'),
};
