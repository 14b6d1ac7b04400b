import { screen } from '../screen';

const webPage = () => import('@/ui/kit/ZephrinWebView');

/** Pages of our web site; the address comes with the parameters. */
export const webRoutes = [
  screen('Terms', webPage),
  screen('Faqs', webPage),
  screen('Privacy', webPage),
  screen('Contact', webPage),
  screen('CommunityGuidelines', webPage),
  screen('PromoTerms', webPage),
  screen('NetflixTerms', webPage),
];
