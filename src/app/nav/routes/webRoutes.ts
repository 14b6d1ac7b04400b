import { screen } from '../screen';

export const webRoutes = [
  screen('Terms'),
  screen('Faqs'),
  screen('Privacy'),
  screen('Contact'),
  screen('CommunityGuidelines'),
  screen('PromoTerms'),
  screen('NetflixTerms'),
];
