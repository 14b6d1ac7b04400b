import { messageOf, NO_REASON } from './messageOf';

const OURS = 'Please try again.';

test.each([
  ['the server sends a message', { code: 4000, message: 'This name is taken.' }, 'This name is taken.'],
  ['the error is a string', 'This name is taken.', 'This name is taken.'],
  ['the server sends only a code', { code: 4000 }, OURS],
  ['the message is blank', { message: ' ' }, OURS],
  ['the server is down', new Error('ERROR - Response was 500 for http://127.0.0.1/api/x'), OURS],
  ['the response is a web page', new SyntaxError('Unexpected token \'<\', "<html>" is not valid JSON'), OURS],
  ['there is no network', new TypeError('Failed to fetch'), OURS],
  ['the app has sent no id', { error: 'missing groupId' } as object, OURS],
  ['the response is missing', NO_REASON, OURS],
  ['there is no error', null, OURS],
])('returns a readable message if %s', (_, error, words) => expect(messageOf(error, OURS)).toBe(words));
