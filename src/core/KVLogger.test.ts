import { crashes, product } from '@/platform/analytics';
import { dialogs } from '@/platform/dialogs';
import { startAnalytics } from './analytics';
import { KVLogger } from './KVLogger';

const record = jest.spyOn(crashes, 'record').mockImplementation(() => {});
const track = jest.spyOn(product, 'track').mockImplementation(() => {});
const alert = jest.spyOn(dialogs, 'alert').mockImplementation(() => {});

beforeAll(() => startAnalytics('token'));
beforeEach(() => jest.clearAllMocks());

const offline = new TypeError('offline');

test.each([
  ['an error', offline, offline, { error: 'TypeError: offline' }],
  ['a failed request', { uri: '/x', error: offline }, offline, { uri: '/x', error: 'TypeError: offline' }],
  [
    'a rejected request',
    { uri: '/x', data: { error: { code: 1 } } },
    null,
    { uri: '/x', data: { error: { code: 1 } } },
  ],
  ['a record', { message: 'x' }, null, { message: 'x' }],
  [
    'a response with secrets',
    { uri: '/elf?secret=hush&a=1', data: { authToken: 'hush', user: { _id: '1', googleToken: 'hush' } } },
    null,
    { uri: '/elf?secret=***&a=1', data: { authToken: '***', user: '***' } },
  ],
])('reports problems, but hides secrets: %s', (_, value, crash, props) => {
  KVLogger.logError(value);
  expect(record.mock.calls).toEqual(crash ? [[crash]] : []);
  expect(track.mock.calls).toEqual([['Tech Exception', props]]);
});

test.each([null, undefined, '', false])('ignores %j', (value) => {
  KVLogger.logError(value);
  expect([record.mock.calls, track.mock.calls]).toEqual([[], []]);
});

test('offers a retry only if the caller provides one', () => {
  KVLogger.errorAlert('Oops!', '');
  KVLogger.errorAlert('Oops!', 'No.');
  KVLogger.errorAlert('Oops!', 'No.', () => {});
  expect(alert.mock.calls.map(([, , buttons]) => buttons?.map(({ text }) => text))).toEqual([['OK'], ['Retry', 'OK']]);
});
