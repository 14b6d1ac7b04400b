import { nameOf } from './nameOf';

test.each([
  [{ title: 'Heat' }, 'Heat'],
  [{ firstName: '', lastName: 'Lee', handle: 'lee' }, 'Lee'],
  [{ firstName: '', lastName: '', handle: 'agnes_p' }, 'agnes_p'], // signed up with Apple
  [{}, 'this person'],
])('calls %j “%s”', (record, name) => expect(nameOf(record, 'this person')).toBe(name));
