import type { Device as DeviceType } from './Device';

interface Phone {
  os?: string;
  isPad?: boolean;
  size: [number, number];
  ratio?: number;
  version?: string | number;
}

/** Reloads the module, because it reads the window size only once. */
function on({ os = 'ios', isPad = false, size: [width, height], ratio = 2, version = '16.4' }: Phone) {
  let device!: typeof DeviceType;
  jest.isolateModules(() => {
    const native = jest.requireActual<typeof import('react-native')>('react-native');
    jest.doMock('react-native', () => ({
      Dimensions: { get: () => ({ width, height }) },
      PixelRatio: { get: () => ratio },
      Platform: { ...native.Platform, OS: os, isPad, isTV: false, Version: version },
    }));
    device = (require('./Device') as { Device: typeof DeviceType }).Device;
    // Load the mock now, because imports are lazy.
    device.isIOS();
  });
  return device;
}

test.each<[Phone, (keyof typeof DeviceType)[], (keyof typeof DeviceType)[]]>([
  [{ size: [375, 812], ratio: 3 }, ['isIphoneX', 'isIOS'], ['isSmallDevice', 'isTablet', 'isAndroid']],
  [{ size: [375, 812], os: 'android' }, ['isAndroid'], ['isIphoneX', 'isIOS']],
  [{ size: [375, 812], os: 'web' }, ['isIOS'], ['isIphoneX', 'isAndroid']],
  [{ size: [375, 812], isPad: true }, [], ['isIphoneX']],
  [
    { size: [375, 667] },
    ['isSmallDevice', 'isShortDevice'],
    ['isSmallerScreen', 'isSmallerIOSScreen', 'isVeryShortDevice'],
  ],
  [
    { size: [360, 720], os: 'android' },
    ['isSmallerScreen', 'isShorterDevice'],
    ['isSmallerIOSScreen', 'isShortDevice'],
  ],
  [{ size: [800, 1280], ratio: 1.5 }, ['isTablet'], []],
  [{ size: [768, 1024] }, ['isTablet'], []],
  [{ size: [600, 900] }, [], ['isTablet']],
])('tells the type and size of the device from %j', (phone, yes, no) => {
  const device = on(phone);
  const answers = (names: typeof yes) => names.filter((name) => device[name]());
  expect([answers(yes), answers(no)]).toEqual([yes, []]);
});

test.each([
  [{ size: [375, 812], version: '16.4' }, 16, 16.4],
  [{ size: [375, 812], os: 'android', version: 34 }, 1, 34],
  [{ size: [375, 812], os: 'web', version: '' }, 1, 1],
] as [Phone, number, number][])('returns the system version of %j', (phone, major, full) => {
  const device = on(phone);
  expect([device.majorIOSVersion(), device.getOSVersion()]).toEqual([major, full]);
});
