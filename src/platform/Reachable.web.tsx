import { useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';
import type { ReachableProps } from './Reachable';

/** Leads the keyboard back to where it was once nothing covers this part any more. */
export function Reachable({ covered, ...props }: ReachableProps) {
  const box = useRef<View>(null);
  const left = useRef<HTMLElement | null>(null);

  useLayoutEffect(() => {
    const inside = box.current as unknown as HTMLElement;
    const focused = document.activeElement as HTMLElement;
    if (covered) left.current = inside.contains(focused) ? focused : null;
    else if (focused === document.body || focused.closest('[inert]')) left.current?.focus({ preventScroll: true });
  }, [covered]);

  return <View ref={box} {...props} {...({ inert: covered } as ViewProps)} />;
}
