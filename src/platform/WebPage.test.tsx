import { act, render } from '@testing-library/react-native';
import { Linking } from 'react-native';
import type { WebViewProps } from 'react-native-webview';
import { deviceInfo } from './deviceInfo';
import { settings } from './settings';
import { shell } from './shell';
import { WebPage } from './WebPage';

const HOME = 'https://a.example/page';

function pageOf(props: Partial<Parameters<typeof WebPage>[0]>) {
  const root = render(<WebPage uri={HOME} {...props} />).root;
  return root.props as Required<WebViewProps>;
}

test.each([
  ['https://b.example', true, true],
  ['korvanta://settings', true, false],
  ['intent://x#Intent;end', true, false],
  // oxlint-disable-next-line no-script-url
  ['javascript:alert(1)', true, false],
  ['about:blank', false, true],
  ['korvanta://settings', false, false],
  // Android doesn't report the frame.
  ['data:text/html,x', undefined, true],
  ['korvanta://settings', undefined, false],
])('returns whether %s may open (top frame: %p): %p', (url, isTopFrame, may) => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const { originWhitelist, onShouldStartLoadWithRequest } = pageOf({});
  // With a narrower whitelist, the library would pass all other URLs to the system.
  expect(originWhitelist).toEqual(['*']);
  expect(onShouldStartLoadWithRequest({ url, isTopFrame } as never)).toBe(may);
  expect(open).not.toHaveBeenCalled();
});

test.each([true, undefined])(
  'blocks navigation to other sites from a page with headers (top frame: %p)',
  (isTopFrame) => {
    const { onShouldStartLoadWithRequest: may } = pageOf({ headers: { extPrAC: 'token' } });
    const asks = [HOME, 'https://a.example.evil.example', 'https://b.example'];
    expect(asks.map((url) => may({ url, isTopFrame } as never))).toEqual([true, false, false]);
  },
);

test.each([true, undefined])('opens the mail app for a link to an email address (top frame: %p)', (isTopFrame) => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  expect(pageOf({}).onShouldStartLoadWithRequest({ url: 'mailto:us@a.example', isTopFrame } as never)).toBe(false);
  expect(open).toHaveBeenCalledWith('mailto:us@a.example');
});

test('opens links to a new window in the browser, but no other apps', () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const { onOpenWindow } = pageOf({ allow: () => false });
  open.mockClear();
  for (const targetUrl of ['https://b.example', 'intent://x#Intent;end', 'korvanta://settings'])
    onOpenWindow({ nativeEvent: { targetUrl } } as never);
  expect(open.mock.calls).toEqual([['https://b.example']]);
});

test('opens pages of the app’s own server over http in a test build', () => {
  jest.replaceProperty(settings, 'HOST', 'http://192.168.0.7:8081');
  const opens = (uri: string) => !!pageOf({ uri }).source;
  expect(['http://192.168.0.7:8081/games', 'http://192.168.0.8:8081/games'].map(opens)).toEqual([true, false]);
});

test('sends a referrer, which video players require, besides the headers of the page', () => {
  jest.spyOn(deviceInfo, 'bundleId').mockReturnValue('com.apps.korvanta');
  const Referer = 'https://com.apps.korvanta';
  expect(pageOf({}).source).toEqual({ uri: HOME, headers: { Referer } });
  expect(pageOf({ headers: { extPrAC: 'token' } }).source).toEqual({
    uri: HOME,
    headers: { Referer, extPrAC: 'token' },
  });
});

test('reports an unsafe page instead of loading it', () => {
  const onError = jest.fn();
  expect(pageOf({ uri: 'http://a.example', onError }).source).toBeUndefined();
  expect(onError).toHaveBeenCalledTimes(1);
});

test('opens the page again when the system has ended its process', () => {
  const view = render(<WebPage uri={HOME} allow={() => false} />);
  const page = () => view.root.props as Required<WebViewProps>;
  const mayOpen = () => page().onShouldStartLoadWithRequest({ url: HOME, isTopFrame: true } as never);
  expect([mayOpen(), mayOpen()]).toEqual([true, false]);
  act(() => page().onContentProcessDidTerminate({} as never));
  expect(mayOpen()).toBe(true);
});

test('lets Back close a full-screen video only once, in case its page stays in full screen', () => {
  const stop = jest.fn();
  const onBack = jest.spyOn(shell, 'onBack').mockReturnValue(stop);
  const { root } = render(<WebPage uri={HOME} />);
  const page = root.props as Required<WebViewProps>;
  expect(page.allowsFullscreenVideo).toBe(true);
  act(() => page.onMessage({ nativeEvent: { data: 'full screen: true' } } as never));
  act(() => void expect(onBack.mock.calls[0]![0]('back')).toBe(true));
  expect(stop).toHaveBeenCalledTimes(1);
});
