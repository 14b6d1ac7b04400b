import { observer } from 'mobx-react-lite';
import { useMemo, type PropsWithChildren } from 'react';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { useStores } from '@/features/stores/StoreContext';

/** Keeps the screens below the bar of a running live event, even if the system has no status bar. */
export const BelowLiveEvent = observer(function BelowLiveEvent({ children }: PropsWithChildren) {
  const { isOnCall, showLiveEventStatus } = useStores().liveEventStore.call;
  const edges = useSafeAreaInsets();
  const top = isOnCall && showLiveEventStatus ? Constants.STATUS_BAR_HEIGHT : edges.top;
  const insets = useMemo(() => ({ ...edges, top }), [edges, top]);
  return <SafeAreaInsetsContext.Provider value={insets}>{children}</SafeAreaInsetsContext.Provider>;
});
