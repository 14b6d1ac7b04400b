export { default as LiveEventDetail } from '@/features/live/room/LiveEventDetail';
