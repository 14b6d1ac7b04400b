import { ListService } from '@/api/ListService';
import { UserService } from '@/api/UserService';
import { usePressGuard } from '@/core/pressGuard';
import type { List, User } from '@/core/types';
import { FeedbackHelper } from '@/features/items/components/menus/FeedbackHelper';
import { listSharing } from '@/features/sharing/listSharing';
import { useStores } from '@/features/stores/StoreContext';
import { createScreenCheck } from '@/nav/navigationRef';
import { settle } from '@/platform/settle';
import { checks } from '@/session/checks';
import { session } from '@/session/session';
import { ZephrinImages } from '@/ui/art/ZephrinImages';
import type { Collection } from '../list/collection';
import { RailButton, RailMenuButton } from '../rail/RailColumn';

/** How long sharing waits for the latest version of the list. */
const RELOAD_TIMEOUT_MS = 80;

export function ShareListButton({ list }: { list: Collection }) {
  const { todayOrigin: origin } = useStores().todayStore;
  const share = usePressGuard(async () => {
    const load = () =>
      new Promise<List>((resolve, reject) =>
        ListService.getListById(list._id ?? '', null, null, (error, fresh) => (fresh ? resolve(fresh) : reject(error))),
      );
    listSharing.showItemSharePreviewTray({ list: await settle(load, list as List, RELOAD_TIMEOUT_MS), origin });
  });
  return <RailButton label="Share" icon={ZephrinImages.TodayIconShare} above={2} below={8} onPress={() => share()} />;
}

/**
 * Opens the list's menu. If the record has only the owner's id, loads the owner first, because the menu shows their
 * name.
 */
function onListFeedback(list: Collection, isBundle: boolean) {
  const category = checks.getProperCategory(list.categories?.[0] ?? list.category ?? '');
  const show = (user?: User | null) => {
    const context = { list: { ...list } as List, user, category };
    if (!isBundle && user?._id === session.userId) FeedbackHelper.showPersonalFeedbackOptions(context);
    else FeedbackHelper.showFeedbackOptions(context);
  };
  const owner = list.owner || session.user;
  if (typeof owner === 'object') show(owner);
  else if (owner === session.userId) show(session.user);
  else {
    const isSameScreen = createScreenCheck();
    UserService.getUserById(owner, 'firstName,lastName,handle', null, (_error, user) => isSameScreen() && show(user));
  }
}

export const ListMenuButton = ({ list, isBundle = false }: { list: Collection; isBundle?: boolean }) => (
  <RailMenuButton onPress={() => onListFeedback(list, isBundle)} />
);
