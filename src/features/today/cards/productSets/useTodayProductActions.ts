import type { ProductCardActions, SetProps, UseActionSet } from '../product/ProductCardActions';
import { useTodayCompleteGroupActions } from './useTodayCompleteGroupActions';
import { useTodayContactActions } from './useTodayContactActions';
import { useTodayInviteActions } from './useTodayInviteActions';
import { useTodayPickMoreActions } from './useTodayPickMoreActions';
import { useTodaySaveMoreActions } from './useTodaySaveMoreActions';
import { useTodaySetStreamingActions } from './useTodaySetStreamingActions';
import { useTodayUnlockCatActions } from './useTodayUnlockCatActions';

const SETS: Partial<Record<string, UseActionSet>> = {
  pickMore: useTodayPickMoreActions,
  saveMore: useTodaySaveMoreActions,
  completeGroup: useTodayCompleteGroupActions,
  contact: useTodayContactActions,
  invite: useTodayInviteActions,
  inviteFriends: useTodayInviteActions,
  unlockCat: useTodayUnlockCatActions,
  setStreamingServices: useTodaySetStreamingActions,
};
const useNothing: UseActionSet = () => ({});

/** What a card of this type says and does. The type of a drawn card must not change. */
export function useTodayProductActions({ type = '', ...props }: SetProps & { type?: string }): ProductCardActions {
  const useActionSet = SETS[type] ?? useNothing;
  return useActionSet(props);
}
