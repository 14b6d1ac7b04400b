/** `ground` and `message` are names of pictures in `startImages`. `words` is the text in the `message` picture. */
export const SLIDES = [
  {
    key: 'greatRead',
    ground: 'OnboardingBooksSplash',
    message: 'OnboardingGreatReadText',
    words: 'Find your next great read',
  },
  {
    key: 'streaming',
    ground: 'OnboardingRestaurantsSplash',
    message: 'OnboardingStreamingText',
    words: 'Always know what to stream tonight',
  },
  {
    key: 'favoriteThing',
    ground: 'OnboardingScreenplaySplash',
    message: 'OnboardingFavoriteThingText',
    words: 'Tell friends about your favorite things',
  },
  {
    key: 'findInterests',
    ground: 'OnboardingPodcastsSplash',
    message: 'OnboardingInterestsText',
    words: 'Meet people who share your interests',
  },
] as const;
