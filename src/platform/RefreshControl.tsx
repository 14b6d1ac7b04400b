import { useState } from 'react';
import { Platform, RefreshControl as Native, type RefreshControlProps } from 'react-native';

export type { RefreshControlProps };

/**
 * Spins only after a pull. Otherwise, React Native scrolls the list by the height of the spinner, and the user loses
 * their place whenever the list is updated, such as when they return to the app.
 */
function OnlyPulled({ refreshing, onRefresh, ...props }: RefreshControlProps) {
  const [isPulled, setPulled] = useState(false);
  if (isPulled && !refreshing) setPulled(false);
  const pull = () => {
    setPulled(true);
    onRefresh?.();
  };
  return <Native {...props} refreshing={refreshing && isPulled} onRefresh={pull} />;
}

/**
 * Pull to refresh. Use it as the `refreshControl` of a list, because the list's own `onRefresh` does nothing in
 * browsers.
 */
export const RefreshControl = Platform.OS === 'ios' ? OnlyPulled : Native;
