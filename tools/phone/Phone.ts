import { GRACE_MS } from '../../src/platform/doubleTaps';
import { tappedPush } from './devices';
import { Machine } from './Machine';
import type { Launch, Stored } from './messages';
import type { Name } from './screen/Screen';
import { isOutOfBounds, type Point, scrollsTo, viewsAt } from './screen/touch';
import { isField } from './screen/view';

const TIMEOUT_MS = 20_000;
const PRESS_INTERVAL_MS = 150;

/** Introductions and tips, which can open at any time. The simulated user closes them to get to the page underneath. */
const INTRO = /^(Tips for Home|Introducing Arcade|A tip for the search|Tip|Close this tip)$/;
const PASS_INTRO = /^(Next|Got it|Swipe up for more|Close this tip)$/i;
/** Button that declines an offer, such as notifications. */
const DECLINE = 'Maybe later';
/** Changes this long after the last request are treated as animations, which `settle` ignores. */
const ANIMATION_AFTER_MS = 1000;

const sleep = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** Retries until the attempt succeeds. Throws the last error after the timeout. */
async function retry<T>(attempt: () => T | Promise<T>, patienceMs = TIMEOUT_MS) {
  for (const end = Date.now() + patienceMs; ; await sleep(PRESS_INTERVAL_MS)) {
    try {
      return await attempt();
    } catch (error) {
      if (Date.now() > end) throw error;
    }
  }
}

/**
 * A simulated phone running the app, with a method for everything that its user can do: press, type, read the screen.
 */
export class Phone extends Machine {
  override async start(options: { stored?: Stored; launch?: Launch } = {}) {
    await super.start(options);
    await this.settle();
  }

  /** Returns all the strings displayed on the page, including those that are scrolled out of view. */
  texts = () => this.screen.texts();

  /** Returns everything that a finger can reach, one element per line: position, role, name and state. */
  outline = () => this.screen.outline();

  /** Waits until the app has finished loading and rendering. Ignores animations and clips. */
  async settle(ms = 300) {
    const end = Date.now() + 15_000;
    let [changes, requests] = [-1, -1];
    let changedAt = 0;
    let requestedAt = 0;
    while (Date.now() < end) {
      const now = Date.now();
      const { pending, requests: answered } = this.network!;
      if (this.screen.changes !== changes) changedAt = now;
      if (pending || answered.length !== requests) requestedAt = now;
      [changes, requests] = [this.screen.changes, answered.length];
      if (now - requestedAt > ms && (now - changedAt > ms || now - requestedAt > ANIMATION_AFTER_MS)) return;
      await sleep(50);
    }
  }

  /** Returns the point where a finger can press an element. Scrolls to it if necessary. */
  private async reach(name: Name) {
    const found = this.screen.named(name);
    if (!found.length) throw new Error(`Nothing is called ${name}`);
    const spot = this.screen.spotOf(name);
    if (spot) return spot;
    for (const [{ tag }] of found) {
      const [view, around] = this.screen.named(name).find(([one]) => one.tag === tag) ?? [];
      if (!view || !around) continue;
      for (const { view: outer, to } of scrollsTo(view, around, this.screen.free)) {
        if (this.platform === 'ios' || !isOutOfBounds(outer, around)) this.screen.scroll(outer, to);
      }
      await this.settle(100);
      const scrolled = this.screen.spotOf(name);
      if (scrolled) return scrolled;
    }
    throw new Error(`Can't be pressed: ${this.screen.describeCover(found[0]![0])}`);
  }

  private async pressAt(point: Point) {
    const target = viewsAt(this.screen.views, point).at(-1)!;
    this.send({ type: 'press', tag: target.tag, ...point });
    await sleep(PRESS_INTERVAL_MS);
    if (isField(target) && target.props.editable !== false) this.send({ type: 'focus', tag: target.tag });
    const { name, props, tag } = target;
    // A native switch changes its own state when it is pressed, and then reports it.
    if (name.endsWith('Switch') && !props.disabled && props.enabled !== false)
      this.send({ type: 'viewEvent', tag, name: 'topChange', payload: { value: !(props.value ?? props.on) } });
    await this.settle();
  }

  /** Returns where to press to close the current prompt, if there is one. */
  private spotOfPrompt() {
    return this.screen.spotOf(DECLINE) ?? (this.screen.find(INTRO) && this.screen.spotOf(PASS_INTRO));
  }

  /** Closes prompts one after another, until none has opened for a while. */
  async passPrompts() {
    for (let isOver = false; !isOver;) {
      await this.settle(1400);
      const prompt = this.spotOfPrompt();
      if (prompt) await this.pressAt(prompt.point);
      isOver = !prompt;
    }
  }

  /** Waits until an element can be pressed. */
  private waitFor(name: Name) {
    return retry(async () => {
      for (;;) {
        const prompt = this.screen.spotOf(name) ? undefined : this.spotOfPrompt();
        if (!prompt) return this.reach(name);
        await this.pressAt(prompt.point);
      }
    });
  }

  async press(...names: Name[]) {
    for (const name of names) await this.pressAt((await this.waitFor(name)).point);
  }

  /** Replaces the text of a field. */
  async type(field: Name, text: string) {
    const view = await retry(async () => {
      const found = await this.waitFor(field);
      // Retry in this case, because a button with the same name may still be opening the field.
      if (!isField(found.view)) throw new Error(`${field} is no field`);
      return found.view;
    });
    this.send({ type: 'typeText', tag: view.tag, text });
    await this.settle(150);
  }

  /** Presses the return key of the keyboard, which may be labeled "Next" or "Search". */
  async submit(field: Name) {
    const { view } = await this.waitFor(field);
    this.send({ type: 'submit', tag: view.tag, text: String(view.props.text ?? '') });
    await this.settle();
  }

  /** Waits until the page has displayed each of the given strings, possibly as part of longer text. */
  async sees(...texts: Name[]) {
    const isSeen = (text: Name) =>
      this.texts().some((shown) => (typeof text === 'string' ? shown.includes(text) : text.test(shown)));
    if (texts.every(isSeen)) return;
    for (const text of texts) {
      await retry(async () => {
        for (let prompt; !isSeen(text) && (prompt = this.spotOfPrompt());) await this.pressAt(prompt.point);
        if (!isSeen(text)) throw new Error(`Doesn't see ${text}`);
      });
    }
    // The text may belong to a prompt that has just opened. The app ignores presses on it for a moment.
    await sleep(GRACE_MS);
  }

  /** Presses a button of the system's latest dialog or option sheet. */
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

  /** Selects from an option sheet: the system's on iOS, the app's on Android. */
  choose = (option: string) => (this.platform === 'ios' ? this.answer(option) : this.press(option));

  /** Opens a link in the app while it is running. */
  async link(url: string) {
    this.openLink(url);
    await this.settle();
  }

  /** Taps a push message while the app is running. */
  async push(data: object) {
    const payload = tappedPush(this.platform, data);
    const name = 'onDidReceiveNotificationResponse';
    this.send({ type: 'moduleEvent', module: 'ExpoNotificationsEmitter', name, payload });
    await this.settle();
  }

  /** Returns the frontmost web page as a Playwright page. */
  page = () => retry(() => this.pages!.current());

  /** Waits until the phone plays the voices of this many people, for example in a live room. */
  hears(voices: number) {
    return retry(() => {
      const heard = Number(this.outside.WebRTCModule!.countVoices!());
      if (heard !== voices) throw new Error(`Hears ${heard} voices, not ${voices}`);
    });
  }

  /** Goes back: with the system's Back on Android, otherwise with the app's button. */
  async leave() {
    if (this.platform === 'ios') return this.press(/^(Back|Close|Cancel)$/);
    for (let prompt = this.spotOfPrompt(); prompt; prompt = this.spotOfPrompt()) await this.pressAt(prompt.point);
    // If the keyboard is open, the user has to press Back twice, because the first press only closes the keyboard.
    if (this.screen.keyboard) this.screen.showKeyboard(false);
    // A dialog has its own window. While it is open, only that window receives Back.
    const dialog = this.screen.eachView().findLast(([{ name }]) => name === 'RCTModalHostView')?.[0];
    if (dialog) this.send({ type: 'viewEvent', tag: dialog.tag, name: 'topRequestClose', payload: {} });
    else this.send({ type: 'deviceEvent', name: 'hardwareBackPress' });
    return this.settle();
  }
}
