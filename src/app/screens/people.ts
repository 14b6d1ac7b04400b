export { default as FollowRecommendedUsers } from '@/features/people/recommended/FollowRecommendedUsers';
