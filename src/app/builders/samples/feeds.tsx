/*
 * Fills the `feeds` table with cards of the discover feed, using people and a group from the
 * shared sample records. `rated` and `ask` supply the items and the question that the bundle cards
 * need. The last entry gives FeedCard a type that its caption calls unknown, to show what the feed
 * makes of it.
 */
import type { Item, User } from '@/core/types';
import { BundledItemsCard } from '@/features/discover/components/bundles/BundledItemsCard';
import { BundledSuggestionCard } from '@/features/discover/components/bundles/BundledSuggestionCard';
import { FeedCard } from '@/features/discover/components/FeedCard';
import { FeedRow } from '@/features/discover/components/FeedRow';
import { InviteFriendsCard } from '@/features/discover/friends/InviteFriendsCard';
import { SetStreamingCard } from '@/features/discover/friends/SetStreamingCard';
import { FollowUsersCard } from '@/features/people/components/FollowUsersCard';
import type { Samples } from '../Section';
import { club, jon, mira } from './records';

/**
 * The title doubles as the id, so titles within one card should differ. Categories are gathered
 * from the remaining arguments: `rated('Nonna', 5, 'Restaurants')` yields `['Restaurants']`.
 * `mira` is the source of every item, so a bundle comes from one person.
 */
const rated = (title: string, rating: number, ...categories: string[]): Item & { sourceUser: User } => ({
  _id: title,
  title,
  rating,
  categories,
  sourceUser: mira,
});
const ask = { _id: 'ask', askText: 'What can we watch with three children and a dog?', categories: ['Movies'] };

export const feeds: Samples = {
  // The first card gets four items, `Film of 5` down to `Film of 1` with 2 left out; the second
  // gets a single item and no user header.
  BundledItemsCard: () => (
    <>
      <BundledItemsCard
        items={[5, 4, 3, 1].map((stars) => rated(`Film of ${stars}`, stars, 'Movies'))}
        origin="Builders"
      />
      <BundledItemsCard items={[rated('Nonna', 5, 'Restaurants')]} hideUserHeader />
    </>
  ),
  // Each suggestion is wrapped in `source`, with the film itself under `itemInfo`. Both point to
  // the same `ask` and the same person, so they belong together as answers to one question.
  BundledSuggestionCard: () => (
    <BundledSuggestionCard
      items={['Paddington', 'Up'].map((title) => ({
        source: { _id: title, suggestedBy: jon, parentAsk: ask, itemInfo: { title, categories: ['Movies'] } },
      }))}
    />
  ),
  'FollowUsersCard: people, a group': () => (
    <>
      <FollowUsersCard
        cardType="user-follow"
        cardInfo={{ title: 'People with your taste', subtitle: 'They like what you like', users: [mira, jon] }}
      />
      <FollowUsersCard
        cardType="group-follow"
        cardInfo={{ club: { ...club, description: 'Long films, short talks.' } }}
      />
    </>
  ),
  'InviteFriendsCard, SetStreamingCard': () => (
    <>
      {(['facebook', 'contacts', 'find-email', 'find-phone'] as const).map((type) => (
        <InviteFriendsCard key={type} type={type} origin="Builders" />
      ))}
      <SetStreamingCard origin="Builders" />
    </>
  ),
  'FeedCard, FeedRow, AboveTabBar: of a kind that nobody knows': () => (
    <FeedRow>
      <FeedCard type="weather" record={{}} />
    </FeedRow>
  ),
};
