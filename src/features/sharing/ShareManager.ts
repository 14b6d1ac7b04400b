import { AppState } from 'react-native';
import { EVENTS } from '@/core/constants/appEvents';
import { Device } from '@/core/Device';
import { EventEmitterManager } from '@/core/EventEmitterManager';
import type { Club } from '@/core/types';
import { otherApps } from '@/platform/otherApps';
import { CacheManager } from '@/session/cache/CacheManager';
import { session } from '@/session/session';
import type { ShareRequest } from './networks/request';
import { routines } from './networks/routines';
import { ShareConstants, type ShareOption } from './ShareConstants';
import { openSystemSheet, systemSheet, type Reported } from './systemSheet';

const { COPY_LINK_OPTION, DEFAULT_SHARING_OPTIONS, INVITE_CONTACTS_OPTION, MORE_OPTION } = ShareConstants;

const NETWORKS_WITHOUT_APP = ['SMS', 'Facebook', 'Pinterest'];
const PREFERRED = 'rich_share.preferred_social';

interface Pick {
  name: string;
  count: number;
}

type Shared = Omit<ShareRequest, 'callback'>;

interface MoreShare extends Shared, Reported {
  toggleModal?: () => void;
}

let isFollowing = false;

const byPriority = (options: ShareOption[]) => [...options].sort((one, other) => one.priority - other.priority);

export const ShareManager = {
  /** Sorted by priority. Empty until `setup` has checked the device. */
  availableSharingOptions: [] as ShareOption[],
  /** Number of times the user has chosen each option, in order of first use. */
  preferredSocial: [] as Pick[],

  /**
   * Checks which sharing options are available. Call it when the user shares something, not at startup, which it would
   * slow down.
   */
  setup() {
    if (!isFollowing) {
      isFollowing = true;
      AppState.addEventListener('change', ShareManager.handleAppStateChange);
      EventEmitterManager.addListener(null, EVENTS.LOGGED_OUT, () => void (ShareManager.preferredSocial = []));
    }
    return ShareManager.initialize();
  },

  async initialize() {
    await Promise.all([ShareManager.checkForAvailableShareOptions(), ShareManager.checkForPreferredSocial()]);
  },

  /** Rechecks the sharing options when the user returns, because they may have installed another app. */
  handleAppStateChange(state: string) {
    if (state === 'active') void ShareManager.checkForAvailableShareOptions();
  },

  async checkForAvailableShareOptions() {
    const isThere = await Promise.all(
      DEFAULT_SHARING_OPTIONS.map(
        ({ name, schema }) => NETWORKS_WITHOUT_APP.includes(name) || ShareManager.isAppAvailable(schema),
      ),
    );
    ShareManager.setShareOptions(DEFAULT_SHARING_OPTIONS.filter((_option, at) => isThere[at]));
  },

  async isAppAvailable(schema?: string) {
    if (!schema || schema === 'SMS') return !!schema;
    return Device.isAndroid() ? otherApps.isInstalled(schema) : otherApps.canOpen(schema);
  },

  setShareOptions(options: ShareOption[]) {
    if (options.length) ShareManager.availableSharingOptions = byPriority([...options, MORE_OPTION]);
  },

  async checkForPreferredSocial() {
    const isSameSession = session.createCheck();
    const stored = await CacheManager.getItemWithPromise<Pick[]>(PREFERRED);
    if (Array.isArray(stored) && isSameSession()) ShareManager.preferredSocial = stored;
  },

  logPreferredSocial(name: string) {
    const picks = ShareManager.preferredSocial;
    const isKnown = picks.some((pick) => pick.name === name);
    ShareManager.preferredSocial = isKnown
      ? picks.map((pick) => (pick.name === name ? { name, count: (pick.count || 0) + 1 } : pick))
      : [...picks, { name, count: 1 }];
    CacheManager.setItem(PREFERRED, ShareManager.preferredSocial);
  },

  /** Returns whether any sharing option is available. If not, use the system's share sheet. */
  canRichShare: () => ShareManager.availableSharingOptions.length > 0,

  /** Returns the option for the large button. When the user shares an item, for example, that is a text message. */
  getPrimaryShareOption({ club, item, text, postedItem }: Shared): ShareOption | null {
    const { availableSharingOptions: all, preferredSocial } = ShareManager;
    const named = (name?: string) => all.find((option) => option.name === name);
    if (!all.length) return null;
    if ((text || item) && !postedItem) return named('SMS') ?? all[0]!;
    if (club || postedItem) return { ...COPY_LINK_OPTION, overrideButtonColor: 'ink' };
    const favorite = preferredSocial.reduce<Pick | undefined>(
      (best, pick) => (best && best.count >= pick.count ? best : pick),
      undefined,
    );
    return named(favorite?.name) ?? all[0]!;
  },

  getSecondaryShareOptions({ primaryOption, ...shared }: Shared & { primaryOption?: ShareOption | null }) {
    const { club } = shared;
    const all = ShareManager.availableSharingOptions.filter(
      ({ takes }) => !takes || takes.some((kind) => shared[kind]),
    );
    if (all.length > 1) return all.filter(({ name }) => name !== primaryOption?.name);
    return club ? byPriority([INVITE_CONTACTS_OPTION, ...all.filter(({ shareType }) => !shareType)]) : [];
  },

  /** Defines what "More Share Options" shares. `toggleModal` closes the open sheet. */
  setMoreAction({ club, list, ask, item, text, postedItem, toggleModal, isReported }: MoreShare) {
    const invite = club && (() => ShareManager.handleGroupInviteShare(toggleModal, club));
    const share =
      (postedItem && invite) ||
      (list && (() => systemSheet.list(list, 'List Detail', false, { isReported }))) ||
      (ask && (() => systemSheet.ask(ask, 'Ask Detail', { isReported }))) ||
      invite ||
      (item && (() => systemSheet.item({ item, origin: 'Item Detail', isReported }))) ||
      (text && (() => openSystemSheet({ message: text.message ?? '', subject: text.subject ?? '' })));
    const more = ShareManager.availableSharingOptions.find(({ priority }) => priority === MORE_OPTION.priority);
    if (!share || !more) return;
    more.action = () => {
      if (share !== invite) toggleModal?.();
      return share();
    };
  },

  /** Closes the open sheet and opens the system's share sheet with an invitation. */
  handleGroupInviteShare(toggleModal: (() => void) | undefined, club: Club) {
    if (!toggleModal) return undefined;
    toggleModal();
    routines.triggerGroupShareImageGeneration({ club });
    return systemSheet.group({ club, origin: 'Group Detail' });
  },

  ...routines,
};
