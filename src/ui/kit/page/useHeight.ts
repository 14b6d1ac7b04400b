import { useLayoutEffect, useRef, useState } from 'react';
import type { View } from 'react-native';

/** How high a view is, known before it is painted: nothing that begins below it lies under it for a moment. */
export function useHeight() {
  const ref = useRef<View>(null);
  const [height, setHeight] = useState(0);
  const measure = () => setHeight(ref.current?.offsetHeight ?? 0);
  useLayoutEffect(measure);
  return { height, measured: { ref, onLayout: measure } };
}
