import { observer } from 'mobx-react-lite';
import { useMemo, type PropsWithChildren } from 'react';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { Constants } from '@/core/Constants';
import { useStores } from '@/features/stores/StoreContext';

/**
 * Keeps the screens below the bar that replaces the status bar during a live event. The system's top inset isn't
 * enough, because it can be smaller than this bar, as in browsers.
 */
export const BelowLiveEvent = observer(function BelowLiveEvent({ children }: PropsWithChildren) {
  const { isOnCall, showLiveEventStatus } = useStores().liveEventStore.call;
  const edges = useSafeAreaInsets();
  const top = isOnCall && showLiveEventStatus ? Constants.STATUS_BAR_HEIGHT : edges.top;
  const insets = useMemo(() => ({ ...edges, top }), [edges, top]);
  return <SafeAreaInsetsContext.Provider value={insets}>{children}</SafeAreaInsetsContext.Provider>;
});
