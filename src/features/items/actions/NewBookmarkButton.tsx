import { observer } from 'mobx-react-lite';
import { itemEvents } from '@/analytics/events/items';
import { EVENTS } from '@/core/constants/appEvents';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import { overlays } from '@/nav/overlays';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';
import { useTheme } from '@/ui/theme/useTheme';
import { BuyNowBookToast, type SavedBook } from '../components/buy/BuyNowBookToast';
import { RatingHelper } from '../RatingHelper';
import type { ItemButtonProps } from './buttonProps';
import { ItemActionWrapper } from './ItemActionWrapper';
import { useMark } from './useMark';

/** After the user has saved a book, shows a toast with a "Buy now" button. The book's own page already has one. */
function offerBook(saved: SavedBook) {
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

export const NewBookmarkButton = observer(function NewBookmarkButton(props: ItemButtonProps) {
  const { item, onValueUpdate, origin, extraTrackingProps, quiz, silent } = props;
  const { Colors } = useTheme().Theme;
  const mark = useMark(item, onValueUpdate);
  const isActive = !!item.bookmarked;

  const press = () => {
    const report = { item, origin, extraProps: extraTrackingProps };
    if (isActive) {
      itemEvents.unsavedItem(report);
      return mark('bookmarked', false);
    }
    itemEvents.savedItem({ ...report, quiz });
    if (!silent) RatingHelper.promptRateIfNeeded({ savedCount: ++RatingHelper.savedCount });
    mark('bookmarked', true, {
      with: { inProgress: false, doneIt: false },
      done: (error) => !error && offerBook({ item, origin, extraTrackingProps }),
    });
  };

  return (
    <ItemActionWrapper
      activeText="Saved it"
      inactiveText="Save it"
      activeIcon={ZephrinImages.BookmarkActiveIcon}
      inactiveIcon={ZephrinImages.BookmarkInactiveIcon}
      activeBackgroundColor={Colors.KV_ORANGE}
      inactiveBackgroundColor={Colors.WHITE}
      {...props}
      activeIconColor={props.activeIconColor ?? DefaultColors.WHITE}
      inactiveIconColor={props.inactiveIconColor ?? Colors.BLACK}
      isActive={isActive}
      onPress={props.onPress ?? press}
    />
  );
});
