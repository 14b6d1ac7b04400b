export { default as Community } from '@/features/discover/community/Community';
export { default as Friends } from '@/features/discover/friends/FriendsFeed';
export { default as AskBandGenresSeeAll } from '@/features/discover/genres/AskBandGenresSeeAll';
