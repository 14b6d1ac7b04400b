export { default as Asks } from '@/features/asks/home/Asks';
export { default as CompressedAsksView } from '@/features/asks/several/CompressedAsksView';
