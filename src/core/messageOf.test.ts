import { messageOf } from './messageOf';

const OURS = 'Please try again.';

test.each([
  ['the service refuses', { code: 4000, message: 'This name is taken.' }, 'This name is taken.'],
  ['the service says it in one text', 'This name is taken.', 'This name is taken.'],
  ['the service gives a code alone', { code: 4000 }, OURS],
  ['its words are blank', { message: ' ' }, OURS],
  ['the service is down', new Error('ERROR - Response was 500 for http://127.0.0.1/api/x'), OURS],
  ['the reply is a web page', new SyntaxError('Unexpected token \'<\', "<html>" is not valid JSON'), OURS],
  ['there is no network', new TypeError('Failed to fetch'), OURS],
  ['the app has asked without an id', { error: 'missing groupId' } as object, OURS],
  ['nothing is known', null, OURS],
])('returns a text for users if %s', (_, error, words) => expect(messageOf(error, OURS)).toBe(words));
