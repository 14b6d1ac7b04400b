export { default as EditProfile } from '@/features/profile/edit/EditProfile';
export {
  default as AutoFollowProfileDetail,
  default as PersonalInvite,
  default as PersonalInviteAVariant,
  default as ProfileDetail,
} from '@/features/profile/ProfileDetail';
