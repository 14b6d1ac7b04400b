import { act, renderHook } from '@testing-library/react-native';
import type { ComposeRequest } from '@/core/models/ComposeRequest';
import { drafts } from '@/session/drafts';
import { carryOver, draftKey } from './draftKey';
import { useUnderWay } from './useUnderWay';

const to = (id: string) => ({ replyingTo: { _id: id } }) as ComposeRequest;

test.each([
  ['is still being written', false, undefined, 'Seen it'],
  ['has been sent', true, undefined, undefined],
  ['meets another one', false, 'Not yet', 'Not yet'],
])('a text that %s goes along to what is answered next, or stays', (_, isSent, there, text) => {
  drafts.drop(draftKey(to('b')));
  drafts.keep(draftKey(to('a')), { text: 'Seen it' });
  if (there) drafts.keep(draftKey(to('b')), { text: there });
  const { result } = renderHook(() => useUnderWay(`text ${draftKey(to('a'))}`));
  act(() => result.current[1](isSent));
  carryOver(to('a'), to('b'));
  expect(drafts.of(draftKey(to('b')))?.text).toBe(text);
  act(() => result.current[1](false));
});
