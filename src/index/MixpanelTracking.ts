import { BuyBooksTracking } from '@/analytics/events/BuyBooksTracking';
import { FollowRecommendedInterstitialTracking } from '@/analytics/events/FollowRecommendedInterstitialTracking';
import { FriendsFeedTracking } from '@/analytics/events/FriendsFeedTracking';
import { GoogleAdMobTracking } from '@/analytics/events/GoogleAdMobTracking';
import { InviteFriendsTracking } from '@/analytics/events/InviteFriendsTracking';
import { RatingTracking } from '@/analytics/events/RatingTracking';
import { ReportVideoTracking } from '@/analytics/events/ReportVideoTracking';
import { ReverseSearchTracking } from '@/analytics/events/ReverseSearchTracking';
import { UserDigestTracking } from '@/analytics/events/UserDigestTracking';
import { VideoPlayerTracking } from '@/analytics/events/VideoPlayerTracking';

export const MixpanelTracking = Object.freeze({
  GoogleAdMobTracking,
  UserDigestTracking,
  FollowRecommendedInterstitialTracking,
  VideoPlayerTracking,
  ReportVideoTracking,
  FriendsFeedTracking,
  InviteFriendsTracking,
  ReverseSearchTracking,
  BuyBooksTracking,
  RatingTracking,
});
