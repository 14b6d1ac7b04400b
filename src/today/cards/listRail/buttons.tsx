import { ListService } from '@/api/ListService';
import { checks } from '@/app/global/shortcuts/checks';
import { push } from '@/app/nav/navigationRef';
import { useStores } from '@/app/stores/StoreContext';
import { session } from '@/core/session';
import type { List } from '@/core/types';
import { FeedbackHelper } from '@/items/sheets/menus/FeedbackHelper';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import { DefaultColors } from '@/ui/theme/palettes';
import { usePressGuard } from '@/core/pressGuard';
import type { Collection } from '../list/collection';
import { RailButton } from '../rail/RailColumn';

/** Shares a list as it is now; as the card has it when the service does not answer. */
export function ShareListButton({ list }: { list: Collection }) {
  const { todayOrigin: origin } = useStores().todayStore;
  const share = usePressGuard(
    () =>
      new Promise<void>((resolve) => {
        ListService.getListById(list._id ?? '', null, null, (_error, fresh) => {
          const shared = fresh ?? (list as List);
          push('CoreActionShareTray', {
            origin,
            share: { title: shared.live ? 'Share Live List' : 'Share List' },
            list: shared,
          });
          resolve();
        });
      }),
  );
  return <RailButton label="Share" icon={ZephrinImages.TodayIconShare} onPress={() => share()} />;
}

/** Opens what can be said about a list, or done with one's own. */
function onListFeedback(list: Collection, isBundle: boolean) {
  const owner = list.owner || session.user;
  const category = checks.getProperCategory(list.categories?.[0] ?? list.category ?? '');
  const isOwn = !isBundle && typeof owner === 'object' && owner._id === session.userId;
  const context = { list: { ...list } as List, user: typeof owner === 'object' ? owner : { _id: owner }, category };
  if (isOwn) FeedbackHelper.showPersonalFeedbackOptions(context);
  else FeedbackHelper.showFeedbackOptions(context);
}

export const ListMenuButton = ({ list, isBundle = false }: { list: Collection; isBundle?: boolean }) => (
  <RailButton
    label="More"
    icon={ZephrinImages.TodayIconOverflow}
    width={44}
    height={32}
    tint={DefaultColors.WHITE}
    onPress={() => onListFeedback(list, isBundle)}
  />
);
