export { default as EditProfile } from '@/features/profile/edit/EditProfile';
export {
  default as AutoFollowProfileDetail,
  default as PersonalInvite,
  default as PersonalInviteAVariant,
  default as ProfileDetail,
} from '@/features/profile/ProfileDetail';
export { default as RecentlyLikedGenreScreen } from '@/features/profile/liked/RecentlyLikedGenreScreen';
export { default as RecentlyLikedScreen } from '@/features/profile/liked/RecentlyLikedScreen';
