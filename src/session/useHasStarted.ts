import { useEffect, useState } from 'react';
import { startPicture } from '@/platform/startPicture';

/** Whether the app is visible yet. For parts of the first screen that may come later. */
export function useHasStarted() {
  const [hasStarted, setStarted] = useState(() => !startPicture.isShown());
  useEffect(() => {
    if (!hasStarted) void startPicture.hasLeft.then(() => setStarted(true));
  }, [hasStarted]);
  return hasStarted;
}
