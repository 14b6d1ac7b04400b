import {
  Align,
  Direction,
  Edge,
  FlexDirection,
  Justify,
  loadYoga,
  type MeasureFunction,
  MeasureMode,
  type Node,
  Overflow,
  PositionType,
} from 'yoga-layout/load';
import type { Device, ViewNode } from '../messages';
import { applyStyle } from './style';
import { measureText } from './text';
import { isField, isScroll, isText, type View } from './view';

const HEADER_HEIGHT = 56;
const HEADER_EDGE = 16;

interface Item {
  view: View;
  node: Node;
  children: Item[];
}

interface Screen {
  device: Device;
  /** Scroll position of each scroll view, by tag. */
  offsets: Map<number, { x: number; y: number }>;
  keyboard: number;
  onFault(text: string): void;
}

const fixedSize =
  (width: number, height: number): MeasureFunction =>
  () => ({ width, height });

/** Returns a function that measures a view sized by its content, or undefined for any other view. */
function measureFor(view: ViewNode): MeasureFunction | undefined {
  if (isText(view)) {
    const measure = measureText(view);
    return (width, mode) => {
      const size = measure(mode === MeasureMode.Undefined ? Infinity : width);
      return mode === MeasureMode.Exactly ? { ...size, width } : size;
    };
  }
  if (isField(view)) {
    const height = Math.ceil(((view.props.fontSize as number | undefined) ?? 14) * 1.3);
    return (width, mode) => ({ width: mode === MeasureMode.Undefined ? 100 : width, height });
  }
  if (view.name.endsWith('Switch')) return fixedSize(51, 31);
  if (view.name === 'RNDateTimePicker') return fixedSize(320, 216);
  if (/ActivityIndicator|ProgressBar/.test(view.name)) return fixedSize(20, 20);
  return undefined;
}

/** Sets sizes and positions that native code determines. */
function placeNatively(node: Node, { name, props, children }: ViewNode, { width, height, insets }: Device) {
  const fill = () => {
    node.setPositionType(PositionType.Absolute);
    node.setPosition(Edge.All, 0);
  };
  switch (name) {
    case 'RCTScrollView':
    case 'AndroidHorizontalScrollView':
      node.setOverflow(Overflow.Scroll);
      if (props.horizontal || name !== 'RCTScrollView') node.setFlexDirection(FlexDirection.Row);
      break;
    case 'RCTModalHostView':
      node.setPositionType(PositionType.Absolute);
      node.setWidth(width);
      node.setHeight(height);
      break;
    case 'RNSScreen':
    case 'RNSModalScreen': {
      fill();
      const header = children.find((child) => child.name === 'RNSScreenStackHeaderConfig');
      const isBelowHeader = header && !header.props.hidden && !header.props.translucent;
      if (isBelowHeader) node.setPadding(Edge.Top, HEADER_HEIGHT + insets.top);
      break;
    }
    case 'RNSScreenStackHeaderConfig':
      node.setPositionType(PositionType.Absolute);
      node.setPosition(Edge.Top, 0);
      node.setPosition(Edge.Left, 0);
      node.setWidth(width);
      node.setHeight(props.hidden ? 0 : HEADER_HEIGHT + insets.top);
      node.setPadding(Edge.Top, insets.top);
      node.setPadding(Edge.Horizontal, HEADER_EDGE);
      node.setFlexDirection(FlexDirection.Row);
      node.setAlignItems(Align.Center);
      break;
    case 'RNSScreenStackHeaderSubview':
      node.setFlexShrink(1);
      if (props.type === 'right') node.setMargin(Edge.Left, 'auto');
      if (props.type === 'center') {
        fill();
        node.setPosition(Edge.Top, insets.top);
        node.setAlignItems(Align.Center);
        node.setJustifyContent(Justify.Center);
      }
      break;
  }
}

const clamp = (value: number, most: number) => Math.max(0, Math.min(value, most));

/**
 * Returns how much farther a scroll view can scroll while the keyboard covers part of it. Only iOS supports this, and
 * only if the view requests it.
 */
function insetOf({ props, frame }: View, { device, keyboard }: Screen) {
  if (!props.automaticallyAdjustKeyboardInsets || !keyboard || !frame) return 0;
  return Math.max(0, frame.pageY + frame.height - (device.height - keyboard));
}

/** Returns how far a scroll view is scrolled, limited to the size of its content. */
function scrolledTo({ view, node, children }: Item, { offsets }: Screen) {
  const { x = 0, y = 0 } = offsets.get(view.tag) ?? (view.props.contentOffset as { x: number; y: number }) ?? {};
  const own = node.getComputedLayout();
  // On iOS the refresh control is a sibling of the content.
  const inner = children.find((child) => child.view.name.includes('ContentView')) ?? children.at(-1);
  const { width, height: inside } = inner?.node.getComputedLayout() ?? own;
  const height = inside + (view.inset ?? 0);
  view.content = { width, height };
  return { x: clamp(x, width - own.width), y: clamp(y, height - own.height) };
}

/** Returns the distance by which a transform moves a view. */
function movedBy({ props }: ViewNode) {
  const steps = Array.isArray(props.transform) ? (props.transform as Record<string, unknown>[]) : [];
  const sum = (name: string) => steps.reduce((moved, step) => moved + (Number(step?.[name]) || 0), 0);
  return { x: sum('translateX'), y: sum('translateY') };
}

/** Loads Yoga, React Native's layout engine. The returned function calculates the frames of all views. */
export async function loadLayout() {
  const yoga = await loadYoga();

  function build(view: View, { device, onFault, ...rest }: Screen): Item {
    const node = yoga.Node.create();
    applyStyle(node, view.props, (prop, value) => onFault(`${view.name} gets ${JSON.stringify(value)} as ${prop}`));
    placeNatively(node, view, device);
    const item: Item = { view, node, children: [] };
    const measure = measureFor(view);
    if (measure) node.setMeasureFunc(measure);
    else {
      for (const child of view.children) {
        if (child.name === 'RCTRawText') {
          onFault(`The text "${String(child.props.text)}" stands outside a <Text>, in ${view.name}`);
          continue;
        }
        const built = build(child, { device, onFault, ...rest });
        node.insertChild(built.node, item.children.length);
        item.children.push(built);
      }
    }
    return item;
  }

  function readFrames(item: Item, pageX: number, pageY: number, screen: Screen) {
    const { view, node, children } = item;
    const { left: x, top: y, width, height } = node.getComputedLayout();
    const moved = movedBy(view);
    const isWindow = view.name === 'RCTModalHostView';
    const frame = {
      x,
      y,
      width,
      height,
      pageX: (isWindow ? 0 : pageX + x) + moved.x,
      pageY: (isWindow ? 0 : pageY + y) + moved.y,
    };
    view.frame = frame;
    if (isScroll(view)) {
      view.inset = insetOf(view, screen);
      view.offset = scrolledTo(item, screen);
    }
    const { x: scrolledX, y: scrolledY } = view.offset ?? { x: 0, y: 0 };
    for (const child of children) readFrames(child, frame.pageX - scrolledX, frame.pageY - scrolledY, screen);
  }

  return (views: View[], screen: Screen) => {
    const { width, height } = screen.device;
    const root = yoga.Node.create();
    root.setWidth(width);
    root.setHeight(height);
    const items = views.map((view, at) => {
      const item = build(view, screen);
      root.insertChild(item.node, at);
      return item;
    });
    root.calculateLayout(width, height, Direction.LTR);
    for (const item of items) readFrames(item, 0, 0, screen);
    root.freeRecursive();
  };
}
