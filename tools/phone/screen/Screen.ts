import { DEVICES, dimensionsOf, keyboardEvents, keyboardHeight, turned } from '../devices';
import type { Frame, FromApp, Platform, ToApp, ViewNode } from '../messages';
import { loadLayout } from './layout';
import { eachView, spotOn, viewsAt } from './touch';
import { isField, isScroll, isText, namesOf, textOf, type View } from './view';

export type Name = string | RegExp;

const DRAG = ['ScrollBeginDrag', 'Scroll', 'ScrollEndDrag', 'MomentumScrollBegin', 'MomentumScrollEnd'];
const SCROLL = ['Scroll', 'MomentumScrollEnd'];

const fits = (text: string, name: Name) => (typeof name === 'string' ? text === name : name.test(text));
const isSameFrame = (a: Frame | undefined, b: Frame) =>
  !!a && (Object.keys(b) as (keyof Frame)[]).every((key) => a[key] === b[key]);

/** The phone's screen: the app's views, with the keyboard on top of them. */
export class Screen {
  device;
  views: View[] = [];
  /** Number of renders. */
  changes = 0;
  /** Height of the open keyboard, or 0. */
  keyboard = 0;
  /** Whether a hardware keyboard is connected, which replaces the one on the screen. */
  hasKeys = false;

  private listed?: [View, View[]][];
  private layOut?: Awaited<ReturnType<typeof loadLayout>>;
  /** Tag of the focused field, or 0. */
  private focused = 0;
  private frames = new Map<number, Frame>();
  /** Last known heights of the scroll views around the focused field, to notice when one shrinks. */
  private readonly visibleHeights = new Map<number, number>();
  private readonly offsets = new Map<number, { x: number; y: number }>();

  constructor(
    private readonly platform: Platform,
    private readonly send: (message: ToApp) => void,
    private readonly reportFault: (text: string) => void,
  ) {
    this.device = DEVICES[platform];
  }

  async turnOn() {
    this.layOut ??= await loadLayout();
  }

  clear() {
    this.device = DEVICES[this.platform];
    this.views = [];
    this.listed = undefined;
    this.keyboard = 0;
    this.focused = 0;
    this.frames.clear();
    this.offsets.clear();
  }

  show(views: ViewNode[]) {
    this.views = views;
    this.listed = undefined;
    this.changes++;
    this.draw();
  }

  /** Focuses a field, or removes the focus if `tag` is 0. */
  focus(tag: number) {
    this.focused = tag;
    this.visibleHeights.clear();
    this.followField();
    setTimeout(() => this.showKeyboard(this.focused !== 0), 30);
  }

  /** Rotates the phone to the orientation that the app has requested. */
  turn(isLandscape: boolean) {
    if (isLandscape === this.device.width > this.device.height) return;
    const device = isLandscape ? turned(this.platform) : DEVICES[this.platform];
    this.device = device;
    const { width, height, insets } = device;
    this.send({ type: 'turned', size: { width, height, insets } });
    this.send({ type: 'deviceEvent', name: 'didUpdateDimensions', payload: dimensionsOf(this.platform, device) });
    const payload = { insets, frame: { x: 0, y: 0, width, height } };
    for (const [{ tag, name }] of this.eachView())
      if (name === 'RNCSafeAreaProvider') this.send({ type: 'viewEvent', tag, name: 'topInsetsChange', payload });
    this.draw();
  }

  /** Calculates the layout and notifies the app of views that have moved. */
  private draw() {
    const { device, offsets } = this;
    this.layOut?.(this.views, { device, offsets, keyboard: this.keyboard, onFault: (text) => this.reportFault(text) });
    const moved: [number, Frame][] = [];
    const frames = new Map<number, Frame>();
    const read = (view: View) => {
      if (!view.frame) return;
      frames.set(view.tag, view.frame);
      if (!isSameFrame(this.frames.get(view.tag), view.frame)) moved.push([view.tag, view.frame]);
      view.children.forEach(read);
    };
    this.views.forEach(read);
    this.frames = frames;
    if (moved.length) this.send({ type: 'layout', frames: moved });
    // Close the keyboard if the focused field has been removed.
    if (this.focused && !this.viewOf(this.focused)) this.send({ type: 'focus', tag: 0 });
    this.followField();
  }

  /**
   * Scrolls so that the focused field stays visible when a scroll view around it shrinks. On iOS, this only happens in
   * scroll views that set `automaticallyAdjustKeyboardInsets`.
   */
  private followField() {
    const [field, around = []] = [...this.eachView()].find(([view]) => view.tag === this.focused) ?? [];
    if (!field?.frame) return;
    const bottom = field.frame.pageY + field.frame.height;
    for (const view of around.filter(isScroll)) {
      if (!view.frame || (this.platform === 'ios' && !view.props.automaticallyAdjustKeyboardInsets)) continue;
      const room = view.frame.height - (view.inset ?? 0);
      const before = this.visibleHeights.get(view.tag);
      this.visibleHeights.set(view.tag, room);
      const hidden = bottom - view.frame.pageY - room;
      if (before && room < before && hidden > 0) this.scroll(view, { y: (view.offset?.y ?? 0) + hidden }, SCROLL);
    }
  }

  showKeyboard(isWanted: boolean) {
    const isShown = isWanted && !this.hasKeys;
    if (isShown === this.keyboard > 0) return;
    this.keyboard = isShown ? keyboardHeight(this.device) : 0;
    this.draw();
    for (const event of keyboardEvents(this.platform, this.device, isShown)) this.send(event);
  }

  /** Runs a command that the app sends to a native view. Only scrolling is supported. */
  command({ tag, name, args }: Extract<FromApp, { type: 'command' }>) {
    const view = this.viewOf(tag);
    if (!view?.frame || !isScroll(view)) return;
    if (name === 'scrollTo') this.scroll(view, { x: Number(args[0]), y: Number(args[1]) }, SCROLL);
    if (name === 'scrollToEnd') this.scroll(view, view.props.horizontal ? { x: 1e6 } : { y: 1e6 }, SCROLL);
  }

  eachView() {
    return (this.listed ??= [...eachView(this.views)]);
  }

  private viewOf(tag: number) {
    for (const [view] of this.eachView()) if (view.tag === tag) return view;
    return undefined;
  }

  /** The part of the screen above the keyboard and Android's navigation buttons. */
  get free() {
    const { width, height, insets } = this.device;
    const buttons = this.platform === 'android' ? insets.bottom : 0;
    return { width, height: height - Math.max(this.keyboard, buttons) };
  }

  texts() {
    return this.eachView()
      .map(([view]) => (isText(view) ? textOf(view) : ''))
      .filter(Boolean);
  }

  /** Returns the frontmost view with this label, text, placeholder or test ID. */
  find(name: Name) {
    return this.named(name)[0]?.[0];
  }

  outline() {
    const lines: string[] = [];
    for (const [view, around] of this.eachView()) {
      const { accessibilityRole: role, accessibilityLabel: label, accessibilityState: state, text } = view.props;
      const words = isField(view) ? `[${String(text ?? '')}|${String(view.props.placeholder ?? '')}]` : '';
      const shown = isText(view) ? textOf(view).slice(0, 100) : words;
      if (!(shown || label) || !view.frame || !spotOn(this.views, view, around, this.free)) continue;
      const { pageX, pageY, width, height } = view.frame;
      const place = `${Math.round(pageX)},${Math.round(pageY)} ${Math.round(width)}x${Math.round(height)}`;
      const parts = [place, role && `<${role}>`, label && `"${label}"`, shown, state && JSON.stringify(state)];
      lines.push(parts.filter(Boolean).join(' '));
    }
    return lines.join('\n');
  }

  /** Scrolls a view and sends the given events, by default those of a drag. */
  scroll(view: View, to: { x?: number; y?: number }, events = DRAG) {
    this.offsets.set(view.tag, { x: view.offset?.x ?? 0, y: view.offset?.y ?? 0, ...to });
    this.draw();
    const { offset, content, frame } = this.viewOf(view.tag) ?? view;
    const payload = {
      target: view.tag,
      contentOffset: offset,
      contentSize: content,
      layoutMeasurement: { width: frame?.width, height: frame?.height },
      contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
      zoomScale: 1,
      velocity: { x: 0, y: 0 },
    };
    for (const name of events) {
      this.send({ type: 'viewEvent', tag: view.tag, name: `top${name}`, payload });
    }
  }

  /** Describes what covers a view that can't be pressed. */
  describeCover(view: View) {
    const { pageX, pageY, width, height } = view.frame!;
    const point = { x: pageX + width / 2, y: pageY + height / 2 };
    const system = point.y >= this.free.height && (this.keyboard > 0 ? 'the keyboard' : 'the navigation buttons');
    const cover = viewsAt(this.views, point)
      .slice(-3)
      .map((one) => [one.name, ...namesOf(one)].join(' '));
    const over = system || cover.join(' > ') || 'nothing';
    return `${namesOf(view)[0]} at ${Math.round(point.x)},${Math.round(point.y)} lies under ${over}`;
  }

  /** Returns the views with this name, frontmost first. */
  named(name: Name) {
    const views = this.eachView().filter(([view]) => view.frame && namesOf(view).some((text) => fits(text, name)));
    return views.reverse();
  }

  /** Returns the point where a finger can press an element with this name. */
  spotOf(name: Name) {
    for (const [view, around] of this.named(name)) {
      const point = spotOn(this.views, view, around, this.free);
      if (point) return { view, point };
    }
    return undefined;
  }
}
