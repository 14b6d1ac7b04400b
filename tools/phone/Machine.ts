import { Worker } from 'node:worker_threads';
import { tappedPush } from './devices';
import { Addresses } from './engine/Addresses';
import { Network } from './engine/Network';
import type { EngineData } from './engine/worker';
import { NATIVE, opensInApp, phoneFiles, WORKER } from './files';
import type { Dialog, FromApp, Launch, PhoneConfig, Platform, Stored, ToApp } from './messages';
import { type OutsideModule, outsideModules } from './outside/Outside';
import { Permissions } from './outside/Permissions';
import { WebPages } from './outside/WebPages';
import { Screen } from './screen/Screen';

interface Engine {
  on(event: 'message', listener: (text: string) => void): unknown;
  on(event: 'error', listener: (error: Error) => void): unknown;
  postMessage(text: string): void;
  terminate(): Promise<unknown>;
}

/** Time after which an app that doesn't respond is treated as frozen. */
const FREEZE_TIMEOUT_MS = 10_000;

/**
 * The simulated device and its operating system. Its subclass `Phone` adds what a user does, such as pressing buttons.
 */
export class Machine {
  readonly screen;
  /** Exceptions, reported errors, and calls that a real phone wouldn't support. */
  readonly faults: string[] = [];
  readonly calls: Extract<FromApp, { type: 'call' }>[] = [];
  /** Open system dialogs and option sheets, most recent last. */
  readonly dialogs: Dialog[] = [];
  /** Links that the app has asked the system to open, including links to the app itself. */
  readonly opened: string[] = [];
  /** Pages that the app has opened in the browser. */
  readonly browsed: string[] = [];
  /** Whether the text in the system's status bar is white. */
  hasLightStatusBar = false;
  readonly shared: object[] = [];
  readonly logs: string[] = [];
  /** Whether the system reduces motion. The app reads this setting when it starts. */
  isMotionReduced = false;
  readonly permissions;
  readonly addresses;
  /**
   * Where the phone looks for streaming players and televisions on the local network. A test that starts a simulated
   * device sets its own values, so that other tests don't find the device.
   */
  readonly house = { ssdpPort: 1900, tvChannel: '' };

  private engine?: Engine;
  protected network?: Network;
  protected outside: Record<string, OutsideModule> = {};
  protected pages?: WebPages;
  private onStored?: (stored: Stored) => void;

  /** `service` is the URL of the local service. */
  constructor(
    readonly platform: Platform,
    readonly service: string,
  ) {
    const reportFault = (text: string) => void this.faults.push(text);
    this.screen = new Screen(platform, (message) => this.send(message), reportFault);
    this.permissions = new Permissions(platform === 'ios');
    this.addresses = new Addresses(service);
  }

  /** Starts the app, optionally with the data that the device stored in an earlier run. */
  async start({ stored, launch }: { stored?: Stored; launch?: Launch } = {}) {
    const { platform, isMotionReduced } = this;
    const { device } = this.screen;
    const { natives, manifest, bundle } = phoneFiles(platform);
    const config: PhoneConfig = { platform, device, natives, manifest, isMotionReduced, stored, launch };
    const data: EngineData = { config: JSON.stringify(config), native: NATIVE, bundle };
    await this.screen.turnOn();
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
  }

  /** Override this to run the app somewhere other than in a separate thread. */
  protected createEngine(workerData: EngineData): Engine {
    return new Worker(WORKER, { workerData });
  }

  /** Ends the app. To start it again with the same data, call `stored` first and pass the result to `start`. */
  async end() {
    this.network?.end();
    for (const module of Object.values(this.outside)) module.stop();
    await this.engine?.terminate();
    this.screen.clear();
    this.dialogs.length = 0;
  }

  /** Ends the app and starts it again, optionally with a link or a push message. */
  async restart({ url, push }: { url?: string; push?: object } = {}) {
    const stored = await this.stored();
    await this.end();
    await this.start({ stored, launch: { url, push: push && tappedPush(this.platform, push) } });
  }

  protected send(message: ToApp) {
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
      case 'dialogClosed':
        return void this.dialogs.pop();
      case 'share':
        return void this.shared.push(message.content);
      case 'statusBar':
        return void (this.hasLightStatusBar = message.isLight);
      case 'open':
        this.opened.push(message.url);
        if (opensInApp(this.platform, message.url)) this.openLink(message.url);
        return undefined;
      case 'browse':
        return void this.browsed.push(message.url);
      case 'tree':
        this.screen.show(message.nodes);
        return this.pages?.follow(this.screen.eachView().map(([view]) => view));
      case 'ask':
        return void this.answerModule(message);
      case 'turn':
        return this.screen.turn(message.isLandscape);
      case 'command':
        this.pages?.command(message);
        return this.screen.command(message);
      case 'focus':
        return this.screen.focus(message.tag);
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

  /** Returns the data that the device has stored. Fails if the app is too busy to respond. */
  stored() {
    return new Promise<Stored>((done, fail) => {
      this.onStored = done;
      this.send({ type: 'store' });
      setTimeout(() => fail(new Error('The app hangs')), FREEZE_TIMEOUT_MS).unref();
    });
  }

  /** Passes a link to the app, as the system does while the app is running. */
  protected openLink(url: string) {
    this.send({ type: 'deviceEvent', name: 'url', payload: { url } });
  }
}
