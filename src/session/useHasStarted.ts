import { useEffect, useState } from 'react';
import { startPicture } from '@/platform/startPicture';

/** Returns whether the app is visible yet. Parts of the first screen that aren't urgent can wait for it. */
export function useHasStarted() {
  const [hasStarted, setStarted] = useState(() => !startPicture.isShown());
  useEffect(() => {
    if (!hasStarted) void startPicture.hasLeft.then(() => setStarted(true));
  }, [hasStarted]);
  return hasStarted;
}
