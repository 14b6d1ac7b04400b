import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { modalFocus } from '@/platform/modalFocus';

/** Keeps the keyboard within a modal while that is open, and leads it back afterwards. The view needs `tabIndex`. */
export function useHeldFocus() {
  const view = useRef<View>(null);
  useEffect(() => (view.current ? modalFocus.hold(view.current) : undefined), []);
  return view;
}
