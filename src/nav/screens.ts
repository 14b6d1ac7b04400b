import { ItemService } from '@/api/ItemService';
import { Constants } from '@/core/Constants';
import type { Item } from '@/core/types';
import { createScreenCheck, navigate, pop, push } from './navigationRef';
import { overlays } from './overlays';
import type { RouteParams } from './params';

type Params = Record<string, unknown>;
type AskComposer = 'CreateAskModal' | 'CreateAskSlideUpModal';

const ASK_TITLE = 'I am looking for a...';
const LIST_TITLE = 'What kind of list are you making?';

function chooseKind(title: string, options: readonly string[], onChoose: (kind: string) => void) {
  const cancelButtonIndex = options.length - 1;
  overlays.showActionSheet({ title, options: [...options], cancelButtonIndex }, (index) => {
    overlays.resetActionButton();
    const kind = options[index];
    if (kind && index !== cancelButtonIndex) onChoose(kind);
  });
}

const startAsk = (route: AskComposer) => (params: { category?: string; location?: string | null }) => {
  if (params.category) return push(route, params);
  chooseKind(ASK_TITLE, Constants.ASK_OPTIONS, (category) =>
    push(route, { category, location: params.location ?? null }),
  );
};

export const screens = {
  /** Returns to the open page about the same subject, such as the same item, or opens a new page. */
  currentStackNavigateTo: navigate,
  /** Opens a new screen, even if one of the same name is open. */
  currentStackGoto: push,
  showModal: push,
  /** Closes the top screen. A screen closes itself with `closeSelf`. */
  dismissModal: () => pop(),

  gotoCreateClubEvent: (params?: RouteParams['CreateClubEventModal']) => push('CreateClubEventModal', params),
  gotoClubDetail: (params?: RouteParams['ClubDetail']) => navigate('ClubDetail', params),
  /** `isDue` is called before the event's page opens, because the user may have moved on during the delay. */
  gotoClubEventDetail: (params?: RouteParams['LiveEventDetail'], isDue = () => true) =>
    void setTimeout(() => isDue() && navigate('LiveEventDetail', params), 1000),
  gotoClubEventTray: (params?: RouteParams['EventDetailTray'], isDue = () => true) =>
    void setTimeout(() => isDue() && push('EventDetailTray', params), 1000),
  gotoGroupCreation: (params?: Params) => push('GroupCreationModal', params),
  /** Opens the item picker, the first step of a new post in a group. */
  gotoCreateRec: (category: string, params?: Params) => push('ItemSelection', { category, ...params }),

  openListDetail(params: RouteParams['ListDetail'] & RouteParams['BundledItemsView'] & { forComments?: boolean }) {
    if (params.list) return navigate(params.forComments ? 'ListComments' : 'ListDetail', params);
    params.renderBasicItem = true;
    navigate('BundledItemsView', params);
  },
  openAskDetail: (params: RouteParams['AskDetail'] & { forComments?: boolean }) =>
    navigate(params.forComments ? 'AskComments' : 'AskDetail', params),
  openItemComments: (params?: RouteParams['ItemComments']) => navigate('ItemComments', params),
  showItemCommentTray: (params: RouteParams['ItemCommentsTray'] = {}) =>
    navigate('ItemCommentsTray', Object.assign(params, { isEmbedded: true, showReviewCTA: true })),

  /** Opens an item in a tray. Loads the item's catalog id first if the record lacks it, because the tray needs it. */
  async gotoItemDetailTray(params?: { item?: Item; origin?: string }) {
    const isSameScreen = createScreenCheck();
    const item = params?.item;
    if (item?._id && !item.thirdPartyId) {
      const found = await new Promise<Item | null | undefined>((resolve) => {
        ItemService.getItemById(item._id, null, null, (_error, result) => resolve(result));
      });
      item.thirdPartyId = found?.thirdPartyId;
    }
    setTimeout(() => isSameScreen() && navigate('ItemDetailTray', params), 100);
  },

  startCreateAsk: startAsk('CreateAskModal'),
  startCreateAskSlideUp: startAsk('CreateAskSlideUpModal'),

  gotoCreateList: (category: string, params?: RouteParams['CreateListModal']) =>
    push('CreateListModal', { category, fromModal: true, ...params }),
  startCreateList(params?: RouteParams['CreateListModal']) {
    const plural: Record<string, string> = Constants.PLURAL_CATEGORY;
    chooseKind(LIST_TITLE, Constants.LIST_OPTIONS, (kind) => screens.gotoCreateList(plural[kind] ?? kind, params));
  },
};
