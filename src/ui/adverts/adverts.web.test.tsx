import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { ReactElement } from 'react';
import { Dimensions } from 'react-native';
import { GoogleAdMobTracking } from '@/analytics/events/GoogleAdMobTracking';
import { AdvertService } from '@/api/AdvertService';
import { Config } from '@/api/Config';
import { links } from '@/platform/links';
import { pictures } from '@/platform/pictures';
import { session } from '@/session/session';
import { buildTheme } from '../theme/buildTheme';
import { ThemeContext } from '../theme/useTheme';
import { AdvertisementManager } from './AdvertisementManager';
import { PixelAdView } from './PixelAdView';
import { prepareAdvert } from './useAdvert';

const advert = {
  _id: 'a',
  title: 'Three paperbacks',
  advertiser: 'Harbour & Pine',
  picture: 'p.png',
  link: 'https://h.example',
};
const theme = { Theme: buildTheme('light') };
const show = (view: ReactElement) => render(<ThemeContext value={theme}>{view}</ThemeContext>);
const link = () => screen.queryByRole('link');
const later = (ms = 20) => act(() => new Promise<void>((resolve) => void setTimeout(resolve, ms)));

beforeEach(() => {
  globalThis.IntersectionObserver = class {
    observe() {}
    disconnect() {}
  } as unknown as typeof IntersectionObserver;
  jest.spyOn(AdvertService, 'getAdvert').mockImplementation((_unit, done) => done(null, advert));
  jest.spyOn(pictures, 'size').mockResolvedValue({ width: 300, height: 250 });
});
afterEach(() => {
  cleanup();
  jest.restoreAllMocks();
});

test.each([
  ['prod', 'LIST_DETAIL', 'Shows', 'infeed1/app_listdetail_tv'],
  ['prod', 'LIST_DETAIL', 'Podcasts', 'infeed1/app_listdetail_pod'],
  ['prod', 'COMMUNITY_FEED', '', 'infeed1/app_commFeed_tv'],
  ['prod', 'DISCOVER_FEED', 'Books', 'infeed1/app_disc'],
  ['dev', 'GAMES', 'Books', 'vorlin_games'],
] as const)(
  'chooses the ad unit for environment "%s", placement %s and category "%s": %s',
  (environment, place, category, unit) => {
    jest.replaceProperty(Config, 'environment', environment);
    expect(AdvertisementManager.getPixelAdIdFor(place, category)).toMatch(new RegExp(`^/\\d+/${unit}$`));
  },
);

test("doesn't wait for an ad that the previous user requested", async () => {
  jest.mocked(AdvertService.getAdvert).mockImplementationOnce(() => {});
  session.begin('one');
  void prepareAdvert('hung');
  session.end();
  session.begin('two');
  expect(await prepareAdvert('hung')).toMatchObject(advert);
  session.end();
});

test('displays a late ad only below the viewport, and immediately the next time', async () => {
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width: 390, height: 844, scale: 1, fontScale: 1 });
  const top = jest.spyOn(HTMLElement.prototype, 'getBoundingClientRect');
  const at = (y: number) => top.mockReturnValue({ x: 0, y, left: 0, top: y, width: 390, height: 0 } as DOMRect);
  at(200);
  const { unmount } = show(<PixelAdView adUnitID="seen" />);
  await later();
  expect(link()).toBeNull();
  unmount();
  show(<PixelAdView adUnitID="seen" />);
  expect(link()).not.toBeNull();
  cleanup();

  at(900);
  show(<PixelAdView adUnitID="below" />);
  await later();
  expect(link()).not.toBeNull();
});

test.each([
  [
    'nobody has booked',
    () => jest.spyOn(AdvertService, 'getAdvert').mockImplementation((_unit, done) => done(null, null)),
  ],
  ['has a broken picture', () => jest.spyOn(pictures, 'size').mockRejectedValue(new Error('unreadable'))],
])('takes up no space for an ad that %s, and reports the failure once', async (name, arrange) => {
  arrange();
  const onFail = jest.fn();
  const { container } = show(<PixelAdView adUnitID={name} onFailToLoad={onFail} />);
  await later();
  expect([onFail.mock.calls.length, container.querySelectorAll('img').length, link()]).toEqual([1, 0, null]);
});

test("counts a view every 30 seconds and when the ad comes back into view, and opens the advertiser's link on a tap", async () => {
  const now = jest.spyOn(performance, 'now');
  const seen = jest.spyOn(GoogleAdMobTracking, 'didViewAdUnit').mockImplementation(() => {});
  const open = jest.spyOn(links, 'open').mockResolvedValue(true);
  await prepareAdvert('counted');
  let view!: () => void;
  let leave!: () => void;
  show(<PixelAdView adUnitID="counted" pixelViewportHandlers={(...handlers) => void ([view, leave] = handlers)} />);
  const counts = [0, 10, 40, 65].map((seconds) => {
    now.mockReturnValue(seconds * 1000);
    view();
    return seen.mock.calls.length;
  });
  leave();
  view();
  expect([...counts, seen.mock.calls.length]).toEqual([1, 1, 2, 2, 3]);
  fireEvent.click(link()!);
  expect(open).toHaveBeenCalledWith(advert.link);
});
