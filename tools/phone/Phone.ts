import { Worker } from 'node:worker_threads';
import { DEVICES, dimensionsOf, keyboardEvents, keyboardHeight, tappedPush, turned } from './devices';
import { Addresses } from './engine/Addresses';
import { Network } from './engine/Network';
import type { EngineData } from './engine/worker';
import { NATIVE, opensInApp, phoneFiles, WORKER } from './files';
import type { Dialog, Frame, FromApp, Launch, PhoneConfig, Platform, Stored, ToApp } from './messages';
import { type OutsideModule, outsideModules } from './outside/Outside';
import { Permissions } from './outside/Permissions';
import { WebPages } from './outside/WebPages';
import { loadLayout } from './screen/layout';
import { eachView, type Point, scrollsTo, spotOn, viewsAt } from './screen/touch';
import { isField, isScroll, isText, namesOf, textOf, type View } from './screen/view';

type Name = string | RegExp;

/** What runs the app. */
export interface Engine {
  on(event: 'message', listener: (text: string) => void): unknown;
  on(event: 'error', listener: (error: Error) => void): unknown;
  postMessage(text: string): void;
  terminate(): Promise<unknown>;
}

const PATIENCE_MS = 10_000;
/** Longer than the app takes a second press for a double tap. */
const PACE_MS = 150;

/** Introductions and tips come in their own time. Like a user, the hand presses through them to what it wants. */
const INTRO = /^(Tips for Home|Introducing Arcade|A tip for the search|Tip)$/;
const PASS_INTRO = /^(Next|Got it|Swipe up for more|Close this tip)$/i;
/** Declines what the app offers unasked, such as notifications. */
const DECLINE = 'Maybe later';
/** What still changes so long after the last request moves by itself. */
const MOVING_MS = 2500;

const DRAG = ['ScrollBeginDrag', 'Scroll', 'ScrollEndDrag', 'MomentumScrollBegin', 'MomentumScrollEnd'];
const SCROLL = ['Scroll', 'MomentumScrollEnd'];

const sleep = (ms: number) => new Promise((done) => setTimeout(done, ms));
const fits = (text: string, name: Name) => (typeof name === 'string' ? text === name : name.test(text));
const isSameFrame = (a: Frame | undefined, b: Frame) =>
  !!a && (Object.keys(b) as (keyof Frame)[]).every((key) => a[key] === b[key]);

/** Repeats an attempt until it works. Throws its last error when patience ends. */
async function retry<T>(attempt: () => T | Promise<T>, patienceMs = PATIENCE_MS) {
  for (const end = Date.now() + patienceMs; ; await sleep(PACE_MS)) {
    try {
      return await attempt();
    } catch (error) {
      if (Date.now() > end) throw error;
    }
  }
}

/** A phone with the app on it, and the hand that holds it. */
export class Phone {
  device;
  /** What was thrown, reported or impossible on a phone. */
  readonly faults: string[] = [];
  readonly calls: Extract<FromApp, { type: 'call' }>[] = [];
  /** The system's open dialogs and option sheets, the newest last. */
  readonly dialogs: Dialog[] = [];
  /** Links that the app has handed to other apps. */
  readonly opened: string[] = [];
  /** Pages that the browser shows. */
  readonly browsed: string[] = [];
  readonly shared: object[] = [];
  readonly logs: string[] = [];
  views: View[] = [];
  private seen?: [View, View[]][];
  /** Height of the keyboard that lies over the app, or 0. */
  keyboard = 0;
  /** Whether keys are connected, so that no keyboard comes up. */
  hasKeys = false;
  /** A setting of the system, which the app reads when it starts. */
  isMotionReduced = false;
  /** What the user allows and refuses. */
  readonly permissions;
  readonly addresses;
  /** Where the phone looks for players and televisions. A day with one chooses a place that no other day finds. */
  readonly house = { ssdpPort: 1900, tvChannel: '' };

  private engine?: Engine;
  private network?: Network;
  private outside: Record<string, OutsideModule> = {};
  private pages?: WebPages;
  private layOut?: Awaited<ReturnType<typeof loadLayout>>;
  private focused = 0;
  private changes = 0;
  private frames = new Map<number, Frame>();
  /** Heights of the scroll views around the field that has the keyboard. */
  private readonly rooms = new Map<number, number>();
  private readonly offsets = new Map<number, { x: number; y: number }>();
  private onStored?: (stored: Stored) => void;

  /** `service` is the address of the local service. */
  constructor(
    readonly platform: Platform,
    readonly service: string,
  ) {
    this.device = DEVICES[platform];
    this.permissions = new Permissions(platform === 'ios');
    this.addresses = new Addresses(service);
  }

  /** Starts the app, with what the device has stored of an earlier run. */
  async start({ stored, launch }: { stored?: Stored; launch?: Launch } = {}) {
    const { platform, device, isMotionReduced } = this;
    const { natives, manifest, bundle } = phoneFiles(platform);
    const config: PhoneConfig = { platform, device, natives, manifest, isMotionReduced, stored, launch };
    const data: EngineData = { config: JSON.stringify(config), native: NATIVE, bundle };
    this.layOut ??= await loadLayout();
    const send = (message: ToApp) => this.send(message);
    this.network = new Network(this.addresses, send);
    this.pages = new WebPages(platform, this.addresses, send);
    this.outside = {
      RNCWebViewModule: this.pages.module,
      ...outsideModules({
        isIOS: platform === 'ios',
        emit: (name, payload) => send({ type: 'deviceEvent', name, payload }),
        reportFault: (text) => this.faults.push(text),
        house: this.house,
        permissions: this.permissions,
      }),
    };
    this.engine = this.createEngine(data);
    this.engine.on('message', (text: string) => this.receive(JSON.parse(text) as FromApp));
    this.engine.on('error', (error) => this.faults.push(`The engine ended: ${error.stack}`));
    this.send({ type: 'start' });
    await this.settle();
  }

  /** Override it to run the app elsewhere than in a thread of its own. */
  protected createEngine(workerData: EngineData): Engine {
    return new Worker(WORKER, { workerData });
  }

  /** Ends the app. What the device has stored stays for `start`. */
  async end() {
    this.network?.end();
    for (const module of Object.values(this.outside)) module.stop();
    await this.engine?.terminate();
    this.device = DEVICES[this.platform];
    this.views = [];
    this.seen = undefined;
    this.keyboard = 0;
    this.focused = 0;
    this.frames.clear();
    this.offsets.clear();
    this.dialogs.length = 0;
  }

  /** Ends the app and starts it again, by itself or by a link or a push message. */
  async restart({ url, push }: { url?: string; push?: object } = {}) {
    const stored = await this.stored();
    await this.end();
    await this.start({ stored, launch: { url, push: push && tappedPush(this.platform, push) } });
  }

  private send(message: ToApp) {
    this.engine?.postMessage(JSON.stringify(message));
  }

  private receive(message: FromApp) {
    switch (message.type) {
      case 'fault':
        return void this.faults.push(message.text);
      case 'log':
        return void this.logs.push(message.text);
      case 'call':
        return void this.calls.push(message);
      case 'dialog':
        return void this.dialogs.push(message.dialog);
      case 'share':
        return void this.shared.push(message.content);
      case 'open':
        this.opened.push(message.url);
        if (opensInApp(this.platform, message.url)) void this.link(message.url);
        return undefined;
      case 'browse':
        return void this.browsed.push(message.url);
      case 'tree':
        this.views = message.nodes;
        this.seen = undefined;
        this.changes++;
        this.draw();
        return this.pages?.follow(Array.from(this.eachView(), ([view]) => view));
      case 'ask':
        return void this.answerModule(message);
      case 'turn':
        return this.turn(message.isLandscape);
      case 'command':
        return this.command(message);
      case 'focus':
        this.focused = message.tag;
        this.rooms.clear();
        this.followField();
        return void setTimeout(() => this.showKeyboard(this.focused !== 0), 30);
      case 'stored':
        return this.onStored?.(message.stored);
      case 'http':
        return void this.network?.request(message);
      case 'openSocket':
        return this.network?.openSocket(message);
      case 'sendToSocket':
        return this.network?.sendToSocket(message);
      case 'closeSocket':
        return this.network?.closeSocket(message);
      case 'leave':
        return void this.faults.push('Back has left the app');
    }
  }

  private async answerModule({ id, module, method, args }: Extract<FromApp, { type: 'ask' }>) {
    const callable = args.map((arg) => {
      const { callback } = (arg ?? {}) as { callback?: number };
      if (callback === undefined) return arg;
      return (...results: unknown[]) => this.send({ type: 'callback', id: callback, args: results });
    });
    try {
      const value = await this.outside[module]?.[method]?.(...callable);
      this.send({ type: 'askAnswer', id, value: value ?? null });
    } catch (error) {
      this.send({ type: 'askAnswer', id, error: (error as Error).message });
    }
  }

  /** Turns the phone as the app wants it. */
  private turn(isLandscape: boolean) {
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

  /** Lays the views out and tells the app of those that have moved. */
  private draw() {
    const { device, offsets } = this;
    this.layOut?.(this.views, { device, offsets, keyboard: this.keyboard, onFault: (text) => this.faults.push(text) });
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
    // A field that leaves the screen takes the keyboard with it.
    if (this.focused && !this.viewOf(this.focused)) this.send({ type: 'focus', tag: 0 });
    this.followField();
  }

  /** Scroll views that get lower go on showing the field that has the keyboard: Android's all, iPhones' if they are asked to. */
  private followField() {
    const [field, around = []] = [...this.eachView()].find(([view]) => view.tag === this.focused) ?? [];
    if (!field?.frame) return;
    const bottom = field.frame.pageY + field.frame.height;
    for (const view of around.filter(isScroll)) {
      if (!view.frame || (this.platform === 'ios' && !view.props.automaticallyAdjustKeyboardInsets)) continue;
      const room = view.frame.height - (view.inset ?? 0);
      const before = this.rooms.get(view.tag);
      this.rooms.set(view.tag, room);
      const hidden = bottom - view.frame.pageY - room;
      if (before && room < before && hidden > 0) this.scroll(view, { y: (view.offset?.y ?? 0) + hidden }, SCROLL);
    }
  }

  private showKeyboard(isWanted: boolean) {
    const isShown = isWanted && !this.hasKeys;
    if (isShown === this.keyboard > 0) return;
    this.keyboard = isShown ? keyboardHeight(this.device) : 0;
    this.draw();
    for (const event of keyboardEvents(this.platform, this.device, isShown)) this.send(event);
  }

  private command({ tag, name, args }: Extract<FromApp, { type: 'command' }>) {
    const view = this.viewOf(tag);
    if (!view?.frame || !isScroll(view)) return;
    if (name === 'scrollTo') this.scroll(view, { x: Number(args[0]), y: Number(args[1]) }, SCROLL);
    if (name === 'scrollToEnd') this.scroll(view, view.props.horizontal ? { x: 1e6 } : { y: 1e6 }, SCROLL);
  }

  /** All views that are on the screen or can be scrolled to, each with the views around it. */
  eachView() {
    return (this.seen ??= [...eachView(this.views)]);
  }

  private viewOf(tag: number) {
    for (const [view] of this.eachView()) if (view.tag === tag) return view;
    return undefined;
  }

  /** What the keyboard leaves of the screen. */
  private get free() {
    return { width: this.device.width, height: this.device.height - this.keyboard };
  }

  /** Everything that can be read on the page, wherever it has been scrolled to. */
  texts() {
    return this.eachView()
      .map(([view]) => (isText(view) ? textOf(view) : ''))
      .filter(Boolean);
  }

  /** Returns the foremost view of a name: its label, text, or what its field asks for. */
  find(name: Name) {
    return this.eachView().findLast(([view]) => namesOf(view).some((text) => fits(text, name)))?.[0];
  }

  /** What a finger can reach now, a line each: place, role, name and state. */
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

  /** Waits until the app has nothing more to load or to render, except what moves all the time, such as a clip. */
  async settle(ms = 300) {
    const end = Date.now() + 15_000;
    let [changes, requests] = [-1, -1];
    let changedAt = 0;
    let requestedAt = 0;
    while (Date.now() < end) {
      const now = Date.now();
      const { pending, requests: answered } = this.network!;
      if (this.changes !== changes) changedAt = now;
      if (pending || answered.length !== requests) requestedAt = now;
      [changes, requests] = [this.changes, answered.length];
      if (now - requestedAt > ms && (now - changedAt > ms || now - requestedAt > MOVING_MS)) return;
      await sleep(50);
    }
  }

  /** Scrolls a view and tells the app as a finger's movement would, or as native code does that scrolls by itself. */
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

  private describeCover(view: View) {
    const { pageX, pageY, width, height } = view.frame!;
    const point = { x: pageX + width / 2, y: pageY + height / 2 };
    const isUnderKeyboard = this.keyboard > 0 && point.y >= this.free.height;
    const cover = viewsAt(this.views, point)
      .slice(-3)
      .map((one) => [one.name, ...namesOf(one)].join(' '));
    const over = isUnderKeyboard ? 'the keyboard' : cover.join(' > ') || 'nothing';
    return `${namesOf(view)[0]} at ${Math.round(point.x)},${Math.round(point.y)} lies under ${over}`;
  }

  /** The views of a name, the foremost first. */
  private named(name: Name) {
    const views = this.eachView().filter(([view]) => view.frame && namesOf(view).some((text) => fits(text, name)));
    return views.reverse();
  }

  /** Returns where a finger can press something of a name now. */
  private spotOf(name: Name) {
    for (const [view, around] of this.named(name)) {
      const point = spotOn(this.views, view, around, this.free);
      if (point) return { view, point };
    }
    return undefined;
  }

  /** Finds where a finger can press something, and scrolls to it if need be. */
  private async reach(name: Name) {
    const found = this.named(name);
    if (!found.length) throw new Error(`Nothing is called ${name}`);
    const spot = this.spotOf(name);
    if (spot) return spot;
    for (const [{ tag }] of found) {
      const [view, around] = this.named(name).find(([one]) => one.tag === tag) ?? [];
      if (!view || !around) continue;
      for (const { view: outer, to } of scrollsTo(view, around, this.free)) this.scroll(outer, to);
      await this.settle(100);
      const scrolled = this.spotOf(name);
      if (scrolled) return scrolled;
    }
    throw new Error(`Can't be pressed: ${this.describeCover(found[0]![0])}`);
  }

  private async pressAt(point: Point) {
    const target = viewsAt(this.views, point).at(-1)!;
    this.send({ type: 'press', tag: target.tag, ...point });
    await sleep(PACE_MS);
    if (isField(target) && target.props.editable !== false) this.send({ type: 'focus', tag: target.tag });
    await this.settle();
  }

  /** Returns where to press to be rid of what the app shows unasked. */
  private spotOfPrompt() {
    return this.spotOf(DECLINE) ?? (this.find(INTRO) && this.spotOf(PASS_INTRO));
  }

  /** Passes what the app shows unasked, one after the other, until nothing more comes for a while. */
  async passPrompts() {
    for (let isOver = false; !isOver;) {
      await this.settle(1400);
      const prompt = this.spotOfPrompt();
      if (prompt) await this.pressAt(prompt.point);
      isOver = !prompt;
    }
  }

  /** Waits until something can be pressed. */
  private waitFor(name: Name) {
    return retry(async () => {
      for (;;) {
        const prompt = this.spotOf(name) ? undefined : this.spotOfPrompt();
        if (!prompt) return this.reach(name);
        await this.pressAt(prompt.point);
      }
    });
  }

  /** Presses one thing after the other, each by its name. */
  async press(...names: Name[]) {
    for (const name of names) await this.pressAt((await this.waitFor(name)).point);
  }

  /** Replaces the text of a field. */
  async type(field: Name, text: string) {
    const { view } = await this.waitFor(field);
    if (!isField(view)) throw new Error(`${field} is no field`);
    this.send({ type: 'typeText', tag: view.tag, text });
    await this.settle(150);
  }

  /** Presses the keyboard's own key: "Return", "Next", "Search". */
  async submit(field: Name) {
    const { view } = await this.waitFor(field);
    this.send({ type: 'submit', tag: view.tag, text: String(view.props.text ?? '') });
    await this.settle();
  }

  /** Waits until a text, or a part of one, is on the page. */
  async sees(...texts: Name[]) {
    for (const text of texts) {
      await retry(async () => {
        const isSeen = () =>
          this.texts().some((shown) => (typeof text === 'string' ? shown.includes(text) : text.test(shown)));
        for (let prompt; !isSeen() && (prompt = this.spotOfPrompt());) await this.pressAt(prompt.point);
        if (!isSeen()) throw new Error(`Doesn't see ${text}`);
      });
    }
  }

  /** Presses a button of the system's newest dialog or option sheet. */
  async answer(button: string) {
    const at = await retry(() => {
      const buttons = this.dialogs.at(-1)?.buttons ?? [];
      if (!buttons.includes(button))
        throw new Error(`No dialog offers ${button}: ${buttons.join(', ') || 'none is open'}`);
      return buttons.indexOf(button);
    });
    this.dialogs.pop();
    this.send({ type: 'pressDialog', button: at });
    await this.settle();
  }

  /** Picks from a sheet of options: the system's own on iOS, the app's on Android. */
  choose = (option: string) => (this.platform === 'ios' ? this.answer(option) : this.press(option));

  /** Opens a link of the app while it runs. */
  async link(url: string) {
    this.send({ type: 'deviceEvent', name: 'url', payload: { url } });
    await this.settle();
  }

  /** Taps a push message while the app runs. */
  async push(data: object) {
    const payload = tappedPush(this.platform, data);
    const name = 'onDidReceiveNotificationResponse';
    this.send({ type: 'moduleEvent', module: 'ExpoNotificationsEmitter', name, payload });
    await this.settle();
  }

  /** The web page in front, to play with it as in a browser. */
  page = () => retry(() => this.pages!.current());

  /** Waits until so many voices come out of the phone. */
  hears(voices: number) {
    return retry(() => {
      const heard = Number(this.outside.WebRTCModule!.countVoices!());
      if (heard !== voices) throw new Error(`Hears ${heard} voices, not ${voices}`);
    });
  }

  /** Goes back as a user does: Android's own way, else the button that the app shows for it. */
  async leave() {
    if (this.platform === 'ios') return this.press(/^(Back|Close|Cancel)$/);
    for (let prompt = this.spotOfPrompt(); prompt; prompt = this.spotOfPrompt()) await this.pressAt(prompt.point);
    // The first Back only closes the keyboard. A dialog is a window of its own, which hears of it alone.
    if (this.keyboard) this.showKeyboard(false);
    const dialog = [...this.eachView()].findLast(([{ name }]) => name === 'RCTModalHostView')?.[0];
    if (dialog) this.send({ type: 'viewEvent', tag: dialog.tag, name: 'topRequestClose', payload: {} });
    else this.send({ type: 'deviceEvent', name: 'hardwareBackPress' });
    return this.settle();
  }

  /** Returns what the device has stored. Fails if the app is too busy to take part. */
  stored() {
    return new Promise<Stored>((done, fail) => {
      this.onStored = done;
      this.send({ type: 'store' });
      setTimeout(() => fail(new Error('The app hangs')), PATIENCE_MS).unref();
    });
  }
}
