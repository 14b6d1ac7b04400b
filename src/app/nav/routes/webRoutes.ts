import { screen } from '../screen';

/** Pages of our web site; the address comes with the parameters. */
export const webRoutes = [
  screen('Terms'),
  screen('Faqs'),
  screen('Privacy'),
  screen('Contact'),
  screen('CommunityGuidelines'),
  screen('PromoTerms'),
  screen('NetflixTerms'),
];
