export { default as CoreActionShareTray } from '@/features/sharing/tray/CoreActionShareTray';
export { default as RichShareModal } from '@/features/sharing/sheet/RichShareModal';
export { default as ShareModal } from '@/features/sharing/sheet/ShareModal';
export { default as KorvantaReplay } from '@/features/sharing/recaps/KorvantaReplay';
export { default as YearInReview } from '@/features/sharing/recaps/YearInReview';
