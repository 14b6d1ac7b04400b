import { useLayoutEffect, useRef, type FocusEvent } from 'react';
import { View } from 'react-native';
import { afterLayout, enterPage } from './enterPage';
import type { ReachableProps } from './Reachable';

/** The screen on top: the last that nothing covers. */
const inFront = () => Array.from(document.querySelectorAll<HTMLElement>('[data-screen]:not([inert])')).at(-1);

/** Leads the keyboard on to the screen that covers this part, and back to where it was once nothing does any more. */
export function Reachable({ covered, isScreen, ...props }: ReachableProps) {
  const box = useRef<View>(null);
  const left = useRef<HTMLElement | null>(null);

  // A screen that opens may take the focus, for a text field, before this one is covered.
  const onBlur = ({ target, relatedTarget }: FocusEvent<HTMLElement>) => {
    if (!covered) left.current = relatedTarget ? target : null;
  };

  useLayoutEffect(() => {
    const inside = box.current as unknown as HTMLElement;
    const focused = document.activeElement as HTMLElement;
    if (covered && inside.contains(focused)) {
      left.current = focused;
      afterLayout(() => {
        const next = inFront();
        if (next && !next.contains(inside)) enterPage(next, next.contains(document.activeElement));
      });
    } else if (!covered && (focused === document.body || focused.closest('[inert]'))) {
      if (left.current) left.current.focus({ preventScroll: true });
      else if (isScreen) afterLayout(() => enterPage(inside, inside.contains(document.activeElement)));
    }
  }, [covered, isScreen]);

  const forPage = { inert: covered, onBlur, ...(isScreen && { dataSet: { screen: '' } }) };
  return <View ref={box} {...props} {...(forPage as object)} />;
}
