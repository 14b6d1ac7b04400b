import { event, inSequence, members } from '../event';
import { categoryValue } from '../groups/categoryValue';
import { ask, cameFrom, categories, club, extraProps, fields, origin, others, sharedBy, type OfAsk } from '../parts';
import { facebookEvents } from './facebook';
import { marketingEvents } from './marketing';

const category = ({ ask }: OfAsk) => categoryValue(ask.categories);
const shared = (about: OfAsk) => facebookEvents._fbTrackShare('Ask', about.ask.owner, category(about));

const genres = ({ genres }: { genres?: readonly unknown[] }) => ({
  Genres: genres,
  'Number of Genres': genres?.length ?? 0,
});

export const askEvents = members({
  viewedAsk: inSequence(
    event('Viewed Ask', ask, club, others('ask', 'origin', 'previousOrigin', 'club'), cameFrom),
    marketingEvents._lpTrackViewedAsk,
    () => facebookEvents._fbTrackViewedContent('Ask Details'),
  ),
  viewedAskCard: event('Viewed Ask Card', ask, others('ask', 'origin')),
  viewedAskComments: event('Viewed Ask Comments', ask),
  viewedAsks: event('Viewed Asks', origin),

  openedAsk: inSequence(
    event(
      'Ask Opened',
      ask,
      club,
      fields({ sublocation: 'sublocation', QSource: 'QSource', networkType: 'networkType', veskItUp: 'veskItUp' }),
    ),
    (about: OfAsk) => facebookEvents._fbTrackCreateAnAsk(category(about)),
    (about: OfAsk) => marketingEvents._lpTrackCreatedAsk(about.ask),
  ),
  closedAsk: event('Closed Ask', ask),
  commentedOnAsk: event('Commented On Ask', ask),
  sharedAsk: inSequence(event('Shared An Ask', ask, sharedBy, extraProps), shared),
  askSentToFollowers: inSequence(event('Ask Sent To Followers', ask, sharedBy), shared),

  loadedGenreAskFilters: event('Loaded Ask Genre Filters', categories, genres, origin),
  visitedAskGenresSeeAll: event('Visited Ask Genres See All', categories, genres, origin),
  selectedAskGenreFilter: event('Pressed Ask Genre Filter', categories, fields({ Genre: 'genre' }), origin),
});
