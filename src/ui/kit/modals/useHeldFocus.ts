import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { modalFocus } from '@/platform/modalFocus';

/**
 * Traps the keyboard focus in a modal while it is open, and restores it afterward. Set the returned ref on a view that
 * has a `tabIndex`.
 */
export function useHeldFocus() {
  const view = useRef<View>(null);
  useEffect(() => (view.current ? modalFocus.hold(view.current) : undefined), []);
  return view;
}
