import { useLayoutEffect, useRef, type FocusEvent } from 'react';
import { View } from 'react-native';
import { afterLayout, DIALOG, enterPage, inFront, showFocused } from './enterPage';
import { keepPlace } from './keepPlace';
import { followName, nameOf, nameWindow } from './pageName';
import type { ReachableProps } from './Reachable';

/** For each `Reachable`, the element that had focus when the user left it. */
const leftIn = new WeakMap<HTMLElement, HTMLElement | null>();
/** The element that lost focus last, in any `Reachable`. */
let lastLeft: HTMLElement | null = null;

document.addEventListener('focusin', keepPlace);

const SCREEN = {
  role: 'main',
  dataSet: { screen: '' },
  onFocus: ({ target }: FocusEvent<HTMLElement>) => showFocused(target),
};

/** Moves the focus to the screen that covers this part, and back when it is uncovered. */
export function Reachable({ covered, isScreen, name, isNamed, isPage, ...props }: ReachableProps) {
  const box = useRef<View>(null);

  // Remember the element here, because an opening screen may focus a text field before it covers this screen.
  const onBlur = ({ target, relatedTarget }: FocusEvent<HTMLElement>) => {
    lastLeft = target;
    if (!covered) leftIn.set(box.current as unknown as HTMLElement, relatedTarget ? target : null);
  };

  useLayoutEffect(() => {
    const inside = box.current as unknown as HTMLElement;
    const focused = document.activeElement as HTMLElement;
    if (covered && inside.contains(focused)) {
      leftIn.set(inside, focused);
      afterLayout(() => {
        const next = inFront();
        if (!next || next.contains(inside)) return;
        const isEntered = next.contains(document.activeElement);
        // If this screen is closing, `next` is the screen below it. Restore the focus there.
        const left = leftIn.get(next);
        if (left?.isConnected && !isEntered) left.focus({ preventScroll: true });
        else enterPage(next, isEntered);
      });
    } else if (covered) {
      // If the focus was last in another part of the same screen, that part restores it.
      if (leftIn.get(inside) !== lastLeft || focused.closest('[inert]')) leftIn.delete(inside);
    } else if (focused === document.body || focused.closest('[inert]')) {
      const left = leftIn.get(inside);
      if (left) left.focus({ preventScroll: true });
      else if (isScreen) afterLayout(() => enterPage(inside, inside.contains(document.activeElement)));
      else if (isPage && focused !== document.body) afterLayout(() => enterPage(inside));
    }
  }, [covered, isScreen, isPage]);

  useLayoutEffect(() => {
    const page = box.current as unknown as HTMLElement;
    if (covered || !isScreen) return undefined;
    if (isNamed && name) {
      page.setAttribute('aria-label', name);
      return nameWindow(name);
    }
    // A dialog has its own name, and the window keeps the name of the screen below it.
    return followName(page, () => (page.querySelector(DIALOG) ? null : nameOf(page, name)), nameWindow);
  }, [covered, isScreen, name, isNamed]);

  const forPage = { inert: covered, onBlur, ...(isScreen && SCREEN) };
  return <View ref={box} {...props} {...(forPage as object)} />;
}
