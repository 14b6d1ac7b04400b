export { default as FollowRecommendedUsers } from '@/features/people/recommended/FollowRecommendedUsers';
export { default as ItemUsers } from '@/features/people/likers/ItemUsers';
