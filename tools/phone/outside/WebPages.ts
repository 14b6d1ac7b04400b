// Simulates the native view of `react-native-webview`: opens the app's own pages in Chromium, so that tests can use
// them. Pages from other sites aren't opened, only reported as loaded.
import { type Browser, chromium, type Page } from 'playwright-core';
import { type Addresses, isOfService } from '../engine/Addresses';
import type { FromApp, Platform, ToApp } from '../messages';
import type { View } from '../screen/view';
import type { OutsideModule } from './Outside';

interface Source {
  uri: string;
  headers?: { name: string; value: string }[];
}

export class WebPages {
  private browser?: Promise<Browser>;
  private readonly pages = new Map<number, Promise<Page | null>>();
  private readonly decisions = new Map<number, (mayGo: boolean) => void>();
  private lock = 0;

  constructor(
    private readonly platform: Platform,
    private readonly addresses: Addresses,
    private readonly send: (message: ToApp) => void,
  ) {}

  /** Receives the app's decision on whether a page may navigate. */
  readonly module: OutsideModule = {
    shouldStartLoadWithLockIdentifier: (mayGo: boolean, lock: number) => this.decisions.get(lock)?.(mayGo),
    stop: () => void this.browser?.then((browser) => browser.close()),
  };

  /** Returns the page in front. */
  async current() {
    const page = await [...this.pages.values()].at(-1);
    if (!page) throw new Error('No web page is open');
    return page;
  }

  /** Opens the pages of new web views and closes those of removed ones. */
  follow(views: View[]) {
    const shown = new Map(views.filter(({ name }) => name === 'RNCWebView').map((view) => [view.tag, view]));
    for (const [tag, page] of this.pages) {
      if (shown.has(tag)) continue;
      this.pages.delete(tag);
      void page.then((opened) => opened?.close());
    }
    for (const [tag, view] of shown) if (!this.pages.has(tag)) this.pages.set(tag, this.open(view));
  }

  /** Runs a script that the app sends to an open page. */
  command({ tag, name, args }: Extract<FromApp, { type: 'command' }>) {
    if (name === 'injectJavaScript') void this.pages.get(tag)?.then((page) => page?.evaluate(String(args[0])));
  }

  private async open(view: View) {
    const { uri, headers = [] } = view.props.newSource as Source;
    if (!isOfService(uri)) {
      this.emit(view, 'LoadingFinish', { url: uri });
      return null;
    }
    this.browser ??= chromium.launch({ executablePath: process.env.CHROMIUM });
    const { width, height } = view.frame!;
    const page = await (
      await this.browser
    ).newPage({
      viewport: { width: Math.round(width), height: Math.round(height) },
      extraHTTPHeaders: Object.fromEntries(headers.map(({ name, value }) => [name, value])),
      isMobile: true,
      hasTouch: true,
    });
    const urlOf = (address: string) => this.addresses.toApp(address);
    await page.exposeFunction('postToApp', (data: string) =>
      this.emitDirectly(view, 'Message', { url: urlOf(page.url()), data }),
    );
    await page.addInitScript('window.ReactNativeWebView = { postMessage: (data) => window.postToApp(String(data)) }');
    await page.route('**/*', async (route) => {
      const request = route.request();
      const isTopFrame = request.frame() === page.mainFrame();
      // Android doesn't ask the app about pages that the app itself opens or about pages in frames, and doesn't send
      // `isTopFrame`.
      const isAsked =
        request.isNavigationRequest() && (this.platform === 'ios' || (isTopFrame && page.url() !== 'about:blank'));
      const url = urlOf(request.url());
      const mayGo = !isAsked || (await this.ask(view, this.platform === 'ios' ? { url, isTopFrame } : { url }));
      await (mayGo ? route.continue() : route.abort());
    });
    page.on('load', () => this.emit(view, 'LoadingFinish', { url: urlOf(page.url()) }));
    await page.goto(this.addresses.toService(uri)).catch(() => this.emit(view, 'LoadingError', { url: uri }));
    if (view.props.injectedJavaScript) await page.evaluate(String(view.props.injectedJavaScript));
    return page;
  }

  private ask(view: View, event: object) {
    const lockIdentifier = ++this.lock;
    this.emitDirectly(view, 'ShouldStartLoadWithRequest', { ...event, lockIdentifier });
    return new Promise<boolean>((resolve) => this.decisions.set(lockIdentifier, resolve));
  }

  private emit({ tag }: View, name: string, event: object) {
    const payload = { target: tag, loading: false, title: '', canGoBack: false, canGoForward: false, ...event };
    this.send({ type: 'viewEvent', tag, name: `top${name}`, payload });
  }

  /** Sends an event as `react-native-webview` does: from the view on iOS, from a separate native module on Android. */
  private emitDirectly(view: View, name: string, nativeEvent: object) {
    if (this.platform === 'ios') return this.emit(view, name, nativeEvent);
    const { messagingModuleName } = view.props;
    const args = [{ nativeEvent, messagingModuleName }];
    this.send({ type: 'callModule', module: 'RNCWebViewMessagingModule', method: `on${name}`, args });
  }
}
