// Determines what a finger touches: only the frontmost view at a point can be pressed, as on a phone.
import { isScroll, isText, type View } from './view';

export interface Size {
  width: number;
  height: number;
}

export interface Point {
  x: number;
  y: number;
}

const SCREEN = /^RNS(Modal)?Screen$/;

const isHidden = ({ name, props }: View) =>
  props.display === 'none' ||
  (SCREEN.test(name) && props.activityState === 0) ||
  (name === 'RNSScreenStackHeaderConfig' && !!props.hidden);

/** Properties that give a box a native view. Boxes without them only affect the layout. */
const VISIBLE =
  /^(backgroundColor|border.*Width|opacity|transform|zIndex|shadow.*|elevation|accessible|nativeID|testID|experimental_backgroundImage|boxShadow|filter|on(?!Layout).*)$/;

/** Returns whether a view has no native counterpart and therefore can't be touched. */
export const isFlat = ({ name, props }: View) =>
  name === 'RCTView' &&
  props.collapsable !== false &&
  props.overflow !== 'hidden' &&
  !Object.keys(props).some((prop) => VISIBLE.test(prop));

/** Leaves out screens covered by an opaque one, because the native stack removes them. */
function attached(views: View[]) {
  if (!views.every(({ name }) => SCREEN.test(name))) return views;
  const top = views.findLastIndex(
    ({ props }) => !/transparent/i.test(String(props.stackPresentation ?? 'transparent')),
  );
  return views.slice(Math.max(0, top));
}

/** Yields all displayed views, including those scrolled out of sight, each with its ancestors. */
export function* eachView(views: View[], around: View[] = []): Generator<[View, View[]]> {
  for (const view of attached(views)) {
    if (isHidden(view)) continue;
    yield [view, around];
    yield* eachView(view.children, [...around, view]);
  }
}

const layerOf = ({ props }: View) => Number(props.zIndex) || 0;

/** Sorts views from front to back: by z-index, then by render order. */
const frontFirst = (views: View[]) =>
  views
    .map((view, at) => ({ view, at }))
    .sort((a, b) => layerOf(b.view) - layerOf(a.view) || b.at - a.at)
    .map(({ view }) => view);

function hitWithin(views: View[], point: Point): View[] {
  for (const view of frontFirst(views)) {
    const path = hit(view, point);
    if (path.length) return path;
  }
  return [];
}

function hit(view: View, point: Point): View[] {
  const { frame, name, props } = view;
  if (!frame || isHidden(view) || props.pointerEvents === 'none') return [];
  const { pageX, pageY, width, height } = frame;
  const isInside = point.x >= pageX && point.y >= pageY && point.x < pageX + width && point.y < pageY + height;
  if (!isInside && (isScroll(view) || props.overflow === 'hidden')) return [];
  const path = props.pointerEvents === 'box-only' ? [] : hitWithin(view.children, point);
  if (path.length) return [view, ...path];
  const isSolid =
    props.pointerEvents !== 'box-none' && !isFlat(view) && !/^RNSScreen(Container|Stack$|StackHeader)/.test(name);
  return isInside && isSolid ? [view] : [];
}

/** Returns the views under a point, from the outermost one to the one that a finger presses. */
export function viewsAt(views: View[], point: Point) {
  const dialog = [...eachView(views)].findLast(([{ name }]) => name === 'RCTModalHostView');
  return hitWithin(dialog ? dialog[0].children : views, point);
}

const PRESS_POINTS = [
  [0.5, 0.5],
  [0.5, 0.1],
  [0.5, 0.9],
  [0.1, 0.5],
  [0.9, 0.5],
] as const;

/**
 * Returns the point where a finger can press a view or, for text, the view around it. Returns nothing if the view is
 * covered or off the screen.
 */
export function spotOn(views: View[], view: View, around: View[], { width, height }: Size): Point | undefined {
  const { frame } = view;
  if (!frame) return undefined;
  return PRESS_POINTS.map(([x, y]) => ({ x: frame.pageX + frame.width * x, y: frame.pageY + frame.height * y })).find(
    (point) => {
      if (point.x < 0 || point.y < 0 || point.x >= width || point.y >= height) return false;
      const path = viewsAt(views, point);
      const pressed = path.at(-1)?.tag;
      return path.some(({ tag }) => tag === view.tag) || (isText(view) && around.some(({ tag }) => tag === pressed));
    },
  );
}

/**
 * Returns whether a scroll view lies outside the bounds of one of its ancestors. Android ignores drags there, but still
 * registers presses.
 */
export const isOutOfBounds = (scroll: View, around: View[]) =>
  around.slice(0, around.indexOf(scroll)).some((outer) => {
    if (isFlat(outer) || !outer.frame || !scroll.frame) return false;
    const { pageY, height } = outer.frame;
    return scroll.frame.pageY >= pageY + height || scroll.frame.pageY + scroll.frame.height <= pageY;
  });

/** Returns the scroll positions that make a view visible, for each scroll view around it that has to move. */
export function scrollsTo(view: View, around: View[], screen: Size) {
  const scrolls: { view: View; to: Point }[] = [];
  const { pageX, pageY, width, height } = view.frame!;
  const center = { x: pageX + width / 2, y: pageY + height / 2 };
  for (const outer of around.filter(isScroll).reverse()) {
    const { frame, offset, content } = outer;
    if (!frame || !offset || !content) continue;
    const left = Math.max(0, frame.pageX);
    const right = Math.min(screen.width, frame.pageX + frame.width);
    const top = Math.max(0, frame.pageY);
    const bottom = Math.min(screen.height, frame.pageY + frame.height);
    const isBeside = center.x < left + 10 || center.x > right - 10;
    const to = {
      x: clamp(offset.x + (isBeside ? center.x - (left + right) / 2 : 0), content.width - frame.width),
      // Scroll the view to the center, because bars may cover the edges.
      y: clamp(offset.y + center.y - (top + bottom) / 2, content.height - frame.height),
    };
    if (Math.abs(to.x - offset.x) + Math.abs(to.y - offset.y) < 1) continue;
    scrolls.push({ view: outer, to });
    center.x -= to.x - offset.x;
    center.y -= to.y - offset.y;
  }
  return scrolls;
}

const clamp = (value: number, most: number) => Math.max(0, Math.min(value, most));
