export { default as Asks } from '@/features/asks/home/Asks';
