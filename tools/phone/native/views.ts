// The native half of the renderer: stores the tree of views that the app describes, and sends it to the phone for
// layout.
import type { Frame, Props, ViewNode } from '../messages';
import { host, nothing, reportFault, send } from './host';
import { runSoon } from './timers';

interface Node extends ViewNode {
  children: Node[];
  /** React's own object for the view. `dispatch` needs it to send an event to the view. */
  handle: unknown;
}

type Dispatch = (handle: unknown, name: string, payload: object) => void;
type OnMeasured = (...numbers: number[]) => void;

/** React's event priorities. */
const PRIORITY = { discrete: 2, continuous: 8, default: 32, idle: 268435456 };

let dispatch: Dispatch | undefined;
let priority = PRIORITY.default;
let root: Node[] = [];
let isTreeDue = false;

const shown = new Map<number, Node>();
const parents = new Map<number, number>();
const frames = new Map<number, Frame>();
const NO_FRAME: Frame = { x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 };

export const viewOf = (tag: number) => shown.get(tag);
export const frameOf = (node?: { tag?: number; __nativeTag?: number } | null) =>
  frames.get(node?.tag ?? node?.__nativeTag ?? 0) ?? NO_FRAME;

export function moveView(tag: number, frame: Frame) {
  const old = frames.get(tag);
  frames.set(tag, frame);
  return old;
}

export function sendEvent(tag: number, name: string, payload: object) {
  const view = shown.get(tag);
  if (!view || !dispatch) return;
  try {
    dispatch(view.handle, name, payload);
  } catch (error) {
    reportFault(error);
  }
}

/** Runs a function whose events get the priority of a touch, ahead of React's other work. */
export function asTouch(run: () => void) {
  priority = PRIORITY.discrete;
  run();
  priority = PRIORITY.default;
}

function merged(old: Props, changes?: Props | null) {
  const props = { ...old, ...changes };
  for (const name in changes) if (changes[name] === null || changes[name] === undefined) delete props[name];
  return props;
}

function checkProps(name: string, props?: Props | null) {
  for (const prop in props) {
    if (typeof props[prop] === 'function') reportFault(`${name} gets a function as ${prop}`);
  }
}

function cloneNode(node: Node, changes?: Props | null, children = node.children): Node {
  checkProps(node.name, changes);
  return { ...node, props: changes ? merged(node.props, changes) : node.props, children };
}

function remember(node: Node, parent: number) {
  shown.set(node.tag, node);
  parents.set(node.tag, parent);
  for (const child of node.children) remember(child, node.tag);
}

const plain = ({ tag, name, props, children }: Node): ViewNode => ({ tag, name, props, children: children.map(plain) });

function showTree(nodes: Node[]) {
  root = nodes;
  host.simulate(() => {
    shown.clear();
    parents.clear();
    for (const node of nodes) remember(node, 0);
  });
  if (isTreeDue) return;
  isTreeDue = true;
  runSoon(() => {
    isTreeDue = false;
    host.simulate(() => send({ type: 'tree', nodes: root.map(plain) }));
  });
}

const boxOf = (node: Node) => {
  const { pageX, pageY, width, height } = frameOf(node);
  return [pageX, pageY, width, height] as const;
};

let onCommand: (node: Node, command: string) => void = nothing;
export const setCommandListener = (listener: typeof onCommand) => (onCommand = listener);

export const fabric = {
  createNode(tag: number, name: string, _root: number, props: Props | null, handle: unknown): Node {
    checkProps(name, props);
    return { tag, name, props: merged({}, props), children: [], handle };
  },
  cloneNode: (node: Node) => cloneNode(node),
  cloneNodeWithNewChildren: (node: Node, children: Node[] = []) => cloneNode(node, null, children),
  cloneNodeWithNewProps: (node: Node, props: Props) => cloneNode(node, props),
  cloneNodeWithNewChildrenAndProps: (node: Node, first: Node[] | Props, second?: Props) =>
    Array.isArray(first) ? cloneNode(node, second, first) : cloneNode(node, first, []),
  createChildSet: (): Node[] => [],
  appendChild(node: Node, child: Node) {
    node.children.push(child);
    return node;
  },
  appendChildToSet: (set: Node[], child: Node) => void set.push(child),
  completeRoot: (_root: number, set: Node[]) => showTree(set),
  registerEventHandler: (handler: Dispatch) => (dispatch = handler),

  measure(node: Node, done: OnMeasured) {
    const { x, y, width, height, pageX, pageY } = frameOf(node);
    runSoon(() => done(x, y, width, height, pageX, pageY));
  },
  measureInWindow(node: Node, done: OnMeasured) {
    const box = boxOf(node);
    runSoon(() => done(...box));
  },
  measureLayout(node: Node, to: Node, _onFail: () => void, done: OnMeasured) {
    const [x, y, width, height] = boxOf(node);
    const [toX, toY] = boxOf(to);
    runSoon(() => done(x - toX, y - toY, width, height));
  },
  getBoundingClientRect: boxOf,
  dispatchCommand(node: Node, command: string, args: unknown[]) {
    const run = () => send({ type: 'command', tag: node.tag, name: command, args });
    // The view may be part of a tree that is yet to be shown.
    if (isTreeDue) runSoon(run);
    else run();
    onCommand(node, command);
  },
  configureNextLayoutAnimation: nothing,
  sendAccessibilityEvent: nothing,
  setNativeProps: nothing,
  findNodeAtPoint: nothing,
  setIsJSResponder: nothing,
  compareDocumentPosition: () => 0,
  findShadowNodeByTag_DEPRECATED: (tag: number) => shown.get(tag) ?? null,
  unstable_DefaultEventPriority: PRIORITY.default,
  unstable_DiscreteEventPriority: PRIORITY.discrete,
  unstable_ContinuousEventPriority: PRIORITY.continuous,
  unstable_IdleEventPriority: PRIORITY.idle,
  unstable_getCurrentEventPriority: () => priority,
};

/** Results of the DOM's `compareDocumentPosition`. */
const PRECEDING = 2;
const FOLLOWING = 4;
const CONTAINED_AND_FOLLOWING = 20;

/** Implements the DOM-like methods of React Native's view references, such as `ref.current.getBoundingClientRect()`. */
export const domModule = {
  linkRootNode: (tag: number, handle: unknown) => ({ tag, isRoot: true, handle }),
  compareDocumentPosition(node?: Node, other?: Node) {
    for (let tag = other?.tag; tag; tag = parents.get(tag)) if (tag === node?.tag) return CONTAINED_AND_FOLLOWING;
    return (node?.tag ?? 0) < (other?.tag ?? 0) ? FOLLOWING : PRECEDING;
  },
  getChildNodes: (node: Node) => shown.get(node.tag)?.children.map((child) => child.handle) ?? [],
  getParentNode: (node: Node) => shown.get(parents.get(node.tag) ?? 0)?.handle ?? null,
  isConnected: (node: Node & { isRoot?: boolean }) => !!node.isRoot || shown.has(node.tag),
  getBorderWidth: () => [0, 0, 0, 0],
  getBoundingClientRect: boxOf,
  getInnerSize: (node: Node) => boxOf(node).slice(2),
  getScrollPosition: () => [0, 0],
  getScrollSize: (node: Node) => boxOf(node).slice(2),
  getOffset: (node: Node) => [null, frameOf(node).y, frameOf(node).x],
  getTagName: (node: Node) => `RN:${node.name}`,
  getTextContent: () => '',
  hasPointerCapture: () => false,
  releasePointerCapture: nothing,
  setPointerCapture: nothing,
  measure: fabric.measure,
  measureInWindow: fabric.measureInWindow,
  measureLayout: fabric.measureLayout,
  setNativeProps: fabric.setNativeProps,
};
