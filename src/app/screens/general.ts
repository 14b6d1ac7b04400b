/** Screens that don't belong to a feature. */
export { default as ZephrinAlert } from '../overlays/ZephrinAlert';
export { default as ImageModal } from '@/ui/kit/modals/ImageModal';
export { default as PromoModal } from '@/ui/kit/modals/PromoModal';
export { default as SmallCenteredModal } from '@/ui/kit/modals/SmallCenteredModal';
export { default as TasteItModal } from '@/ui/kit/modals/TasteItModal';
export { default as VideoModal } from '@/ui/kit/modals/VideoModal';
export { default as BottomTrayModal } from '@/ui/kit/tray/BottomTrayModal';
export {
  default as CommunityGuidelines,
  default as Contact,
  default as Faqs,
  default as NetflixTerms,
  default as Privacy,
  default as PromoTerms,
  default as Terms,
} from '@/ui/kit/ZephrinWebView';
