import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { overlays } from '@/nav/overlays';
import { BuyNowBookToast, type SavedBook } from './BuyNowBookToast';

/** Offers the shops for a book that was just saved. Its own page has them already. */
export function offerBook(saved: SavedBook) {
  if (saved.item.categories?.[0] !== 'Books' || saved.origin?.includes('Item Detail')) return;
  overlays.showToast({
    position: 'flex-start',
    toastType: 'Saved Item',
    origin: 'Save Button',
    duration: 4500,
    renderBody: () => <BuyNowBookToast {...saved} />,
    pointerEvents: 'auto',
    callback: () => EventEmitterManager.emit(null, EVENTS.SHOW_SAVES_TAB_PIP),
  });
}
