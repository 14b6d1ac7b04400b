import { screen } from '../screen';

/** Pages of the website. Their URL is a parameter. */
export const webRoutes = [
  screen('Terms'),
  screen('Faqs'),
  screen('Privacy'),
  screen('Contact'),
  screen('CommunityGuidelines'),
  screen('PromoTerms'),
  screen('NetflixTerms'),
];
