import { DeviceEventEmitter, Linking, Platform } from 'react-native';
import { linkFinder } from './linkFinder';
import { deliverLink } from './linkListeners';
import { links } from './links';
import { isSafePage, sameOrigin } from './webAddress';

const isWeb = Platform.OS === 'web';
const opener = () =>
  isWeb ? jest.spyOn(window, 'open').mockReturnValue(null) : jest.spyOn(Linking, 'openURL').mockResolvedValue(true);

test.each([
  ['https://korvanta.example/a', true],
  ['HTTP://example.com', true],
  ['korvanta://saves/Books', true],
  ['javascript:alert(1)//korvanta://', false],
  ['file:///etc/passwd', false],
  ['intent://x#Intent;scheme=korvanta;end', false],
  ['https:', false],
  ['', false],
])('returns whether "%s" opens: %s', async (url, opens) => {
  const open = opener();
  expect(await links.open(url)).toBe(opens);
  if (!opens) expect(open).not.toHaveBeenCalled();
  open.mockRestore();
});

test('tells the website if the phone app has opened a link, but not if the web app has', async () => {
  const open = opener();
  await links.open('https://korvanta.example/a?fromApp=true');
  expect(open.mock.calls[0]![0]).toBe(`https://korvanta.example/a${isWeb ? '' : '?fromApp=true'}`);
  open.mockRestore();
});

test('passes a link to the manager before the navigator', () => {
  const heard: string[] = [];
  const stop = links.subscribe('navigator', () => heard.push('navigator'));
  links.subscribe('manager', () => heard.push('manager'));
  deliverLink('korvanta://today');
  stop();
  deliverLink('korvanta://today');
  expect(heard).toEqual(['manager', 'navigator', 'manager']);
});

if (!isWeb) {
  test('passes on the response to a sign-in if the system opens its web page in the app', () => {
    const heard: string[] = [];
    links.subscribe('manager', (url) => heard.push(url));
    const subscription = DeviceEventEmitter.addListener('url', ({ url }: { url: string }) => heard.push(url));
    const [, receive] = jest.mocked(Linking.addEventListener).mock.calls[0]!;
    receive({ url: 'https://korvanta.example/signed-in/app#id_token=a' });
    subscription.remove();
    expect(heard).toEqual(['korvanta://signed-in#id_token=a']);
  });
}

test('finds URLs and email addresses in text, but no scripts', () => {
  const found = linkFinder.find('See example.com/a, mail ann@example.com or javascript:alert(1) ftp://x.org');
  expect(found.map(({ type, url, text }) => [type, url, text])).toEqual([
    ['url', 'http://example.com/a', 'example.com/a'],
    ['email', 'mailto:ann@example.com', 'ann@example.com'],
  ]);
});

test('loads pages only over https or from this device', () => {
  const pages = [
    'https://a.example',
    'http://127.0.0.1:80/x',
    'http://a.example',
    'javascript:alert(1)',
    'data:text/html,x',
  ];
  expect(pages.map(isSafePage)).toEqual([true, true, false, false, false]);
  expect(sameOrigin('https://a.example/game', 'https://a.example.evil.example/game')).toBe(false);
});
