import { useLayoutEffect, useRef, useState } from 'react';
import type { View } from 'react-native';

/**
 * Returns the height of a view, measured before the first paint, so that the content doesn't briefly appear behind the
 * view.
 */
export function useHeight() {
  const ref = useRef<View>(null);
  const [height, setHeight] = useState(0);
  const measure = () => setHeight(ref.current?.offsetHeight ?? 0);
  useLayoutEffect(measure);
  return { height, measured: { ref, onLayout: measure } };
}
