export { default as PrivateSpaceInfoModal } from '@/features/groups/info/PrivateSpaceInfoModal';
