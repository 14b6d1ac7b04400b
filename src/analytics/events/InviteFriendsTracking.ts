import { event, members } from '../event';
import type { TrackingOrigin } from '../groups/originProps';
import { user } from '../parts';

const CARDS: Record<string, string> = {
  facebook: 'Connect Facebook',
  contacts: 'Connect Contacts',
  'find-email': 'Connect Email',
  'find-phone': 'Connect Phone Number',
};

const report = (name: string) => (card: string, origin: TrackingOrigin) =>
  event(`Invite Friends - ${name}`, user, { origin, card: CARDS[card] })();

export const InviteFriendsTracking = members({
  didLoadCard: report('Card Loaded'),
  didTapCard: report('Card Tapped'),
});
