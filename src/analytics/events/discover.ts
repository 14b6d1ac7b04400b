import { TextHelper } from '@/core/TextHelper';
import { event, members } from '../event';
import { clubProps, type TrackedClub } from '../groups/groupProps';
import { categories, fields, origin, user } from '../parts';

interface OfBand {
  band: { title?: string; club?: TrackedClub };
}

const title = ({ band }: OfBand) => ({ Title: band.title });
const club = ({ band }: OfBand) => clubProps(band.club);
const inCapitals = ({ category }: { category?: string }) =>
  category && { Category: TextHelper.autoCapitalize(category) };
const tip = [user, origin, inCapitals, fields({ Type: 'type', Variant: 'variant' })] as const;

export const discoverEvents = members({
  viewedDiscoverBand: event('Viewed Discover Bundle', origin, club, categories, title),
  pressedDiscoverBandShowMore: event('Pressed Discover Bundle Show More', origin, categories, title),
  // The event name ends in a space. Keep it, because reports depend on it.
  pressedListSeeAll: event('See all lists selected ', origin, categories, title),
  viewedDiscoverSaveRecMoreTip: event('Saves and Recs V1', inCapitals),
  viewedEmptyStateTip: event('Empty State Shown', ...tip),
  ctaOnEmptyStateTip: event('Tapped Empty State CTA', ...tip),
});
