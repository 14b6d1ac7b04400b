export { default as CoreActionShareTray } from '@/features/sharing/tray/CoreActionShareTray';
export { default as RichShareModal } from '@/features/sharing/sheet/RichShareModal';
export { default as ShareModal } from '@/features/sharing/sheet/ShareModal';
