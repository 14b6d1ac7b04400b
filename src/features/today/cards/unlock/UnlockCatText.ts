/** Why it is worth telling the app about one's taste, by category. */
export const UnlockCatText = {
  shows: {
    default: {
      headline: 'Get Personalized TV & Movie Recommendations',
      description: "Tell us what you've watched to get personalized Movies and Shows in **For You**",
    },
  },
  books: {
    default: {
      headline: 'Get Personalized Book Recommendations',
      description: "Tell us what you've read to get personalized Books in **For You**",
    },
  },
  podcasts: {
    default: {
      headline: 'Get Personalized Podcast Recommendations',
      description: "Tell us what you've listened to, to get personalized Podcasts in **For You**",
    },
  },
};
