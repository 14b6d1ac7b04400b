import type { Device, Platform } from './messages';

const PEOPLE = [
  ['Ann', 'Lindqvist', 'ann@korvanta.example'],
  ['Ben', 'Okafor', 'ben@korvanta.example'],
  ['Zoe', 'Nobody', 'zoe@elsewhere.example'],
] as const;

const contacts = PEOPLE.map(([firstName, lastName, email], at) => ({
  id: `contact${at}`,
  contactType: 'person',
  name: `${firstName} ${lastName}`,
  firstName,
  lastName,
  emails: [{ id: '1', label: 'home', email }],
  phoneNumbers: [{ id: '1', label: 'mobile', number: `+1 555 010 000${at}` }],
  imageAvailable: false,
}));

export const DEVICES: Record<Platform, Device> = {
  ios: { width: 390, height: 844, scale: 3, insets: { top: 47, bottom: 34, left: 0, right: 0 }, contacts },
  android: { width: 412, height: 915, scale: 2.625, insets: { top: 24, bottom: 48, left: 0, right: 0 }, contacts },
};

/** Returns the same phone in landscape, where the system bars have different sizes and positions. */
export function turned(platform: Platform): Device {
  const { width, height, ...rest } = DEVICES[platform];
  const insets =
    platform === 'ios' ? { top: 0, bottom: 21, left: 47, right: 47 } : { top: 24, bottom: 0, left: 0, right: 48 };
  return { ...rest, width: height, height: width, insets };
}

/** Returns the size of the screen as the system reports it. */
export function dimensionsOf(platform: Platform, { width, height, scale }: Device) {
  const screen = { width, height, scale, fontScale: 1 };
  if (platform === 'ios') return { window: screen, screen };
  const pixels = { ...screen, width: width * scale, height: height * scale, densityDpi: 160 * scale };
  return { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels };
}

/** Height of the keyboard above the system's navigation bar. */
const KEYBOARD_HEIGHT = 290;

export const keyboardHeight = ({ insets }: Device) => KEYBOARD_HEIGHT + insets.bottom;

/**
 * Returns the events that the system sends when the keyboard opens or closes. On Android, the keyboard height in these
 * events doesn't include the navigation bar.
 */
export function keyboardEvents(platform: Platform, device: Device, isShown: boolean) {
  const height = keyboardHeight(device);
  const place = { screenX: 0, width: device.width };
  const reported = platform === 'ios' ? height : KEYBOARD_HEIGHT;
  const payload = {
    duration: 250,
    easing: 'keyboard',
    startCoordinates: { ...place, screenY: device.height, height },
    endCoordinates: {
      ...place,
      screenY: device.height - (isShown ? height : 0),
      height: isShown ? reported : 0,
    },
  };
  const word = isShown ? 'Show' : 'Hide';
  const names =
    platform === 'ios'
      ? ['keyboardWillChangeFrame', `keyboardWill${word}`, 'keyboardDidChangeFrame', `keyboardDid${word}`]
      : [`keyboardDid${word}`];
  return names.map((name) => ({ type: 'deviceEvent' as const, name, payload }));
}

/**
 * Returns a push message as the system passes it to the app when the user taps it. Android leaves out the title and text
 * if it has displayed the message itself.
 */
export function tappedPush(platform: Platform, data: object) {
  const [title, body] = ['Korvanta', 'Look at this'];
  const [content, trigger] =
    platform === 'ios'
      ? [
          { title, subtitle: null, body, data, sound: null, badge: null },
          { type: 'push', payload: { aps: { alert: { title, body } }, ...data } },
        ]
      : [
          { title: null, data },
          { type: 'push', channelId: null },
        ];
  return {
    actionIdentifier: 'expo.modules.notifications.actions.DEFAULT',
    notification: { date: Date.now(), request: { identifier: `push${Date.now()}`, content, trigger } },
  };
}
