import AsyncStorage from '@react-native-async-storage/async-storage';
import * as Calendar from 'expo-calendar/legacy';
import * as Contacts from 'expo-contacts/legacy';
import * as Files from 'expo-file-system/legacy';
import * as Notifications from 'expo-notifications';
import * as Secrets from 'expo-secure-store';
import { Linking } from 'react-native';
import { captureRef } from 'react-native-view-shot';
import { calendar } from './calendar';
import { capture } from './capture';
import { contacts } from './contacts';
import { files } from './files';
import { keyValueStore } from './keyValueStore';
import { links } from './links';
import { otherApps } from './otherApps';
import { permissions } from './permissions';
import { push } from './push';
import { secretStore } from './secretStore';
import { voice } from './voice';
import { webrtc } from './webrtc';

/** A name, the native call that never responds, the app's function that uses it, and the expected result. */
const calls: [string, { mockReturnValueOnce(answer: Promise<never>): unknown }, () => Promise<unknown>, unknown][] = [
  ['a stored value', jest.spyOn(AsyncStorage, 'getItem'), () => keyValueStore.getItem('a'), Error],
  ['a secret', jest.spyOn(Secrets, 'getItemAsync'), () => secretStore.get('a'), Error],
  ['a file', jest.spyOn(Files, 'readAsStringAsync'), () => files.read('a', 'utf8'), Error],
  ['the address book', jest.spyOn(Contacts, 'getContactsAsync'), () => contacts.all(), Error],
  ['a screenshot of a view', jest.mocked(captureRef), () => capture.png(VIEW as never, 10), Error],
  ['the launch link', jest.spyOn(Linking, 'getInitialURL'), () => links.getInitialURL(), null],
  ['a link to open', jest.spyOn(Linking, 'openURL'), () => links.open('https://a.example'), false],
  ['the microphone', jest.spyOn(webrtc, 'openMicrophone'), () => voice.setMicrophone(true), false],
  [
    'a permission',
    jest.spyOn(Notifications, 'getPermissionsAsync'),
    () => permissions.check('notifications'),
    'unavailable',
  ],
  [
    'a permission request',
    jest.spyOn(Notifications, 'requestPermissionsAsync'),
    () => push.requestPermissions(),
    undefined,
  ],
  [
    'a new calendar event',
    jest.spyOn(Calendar, 'createEventInCalendarAsync'),
    () => calendar.add({ title: 'a', start: new Date(), end: new Date() }),
    Error,
  ],
];

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const VIEW = { measure: (done: (...frame: number[]) => void) => done(0, 0, 10, 10) };

test.each(calls)('stops waiting for %s if the phone doesn’t respond', async (_name, call, ask, outcome) => {
  call.mockReturnValueOnce(new Promise(() => {}));
  const ended = jest.fn();
  ask().then(ended, (error: Error) => ended(error.constructor));
  await jest.advanceTimersByTimeAsync(10 * 60_000);
  expect(ended.mock.calls).toEqual([[outcome]]);
});

test('waits while the phone asks the user whether to open another app', async () => {
  const answer = new Promise<boolean>((resolve) => setTimeout(resolve, 20_000, true));
  jest.spyOn(Linking, 'openURL').mockReturnValueOnce(answer);
  const opened = otherApps.open('whatsapp://send?text=a');
  await jest.advanceTimersByTimeAsync(20_000);
  expect(await opened).toBe(true);
});
