import { act, renderHook } from '@testing-library/react-native';
import type { ComposeRequest } from '@/core/models/ComposeRequest';
import { drafts } from '@/session/drafts';
import { session } from '@/session/session';
import { draftKey, initialText, moveDraft } from './draftKey';
import { useInProgress } from './useInProgress';

const to = (id: string) => ({ replyingTo: { _id: id } }) as ComposeRequest;

test.each([
  ['is still being written', false, undefined, 'Seen it'],
  ['is being sent', true, undefined, undefined],
  ['would replace another draft', false, 'Not yet', 'Not yet'],
])(
  'decides whether to move a draft that %s when the user replies to another comment instead',
  (_, isSent, there, text) => {
    drafts.discard(draftKey(to('b')));
    drafts.save(draftKey(to('a')), { text: 'Seen it' });
    if (there) drafts.save(draftKey(to('b')), { text: there });
    const { result } = renderHook(() => useInProgress(`text ${draftKey(to('a'))}`));
    act(() => result.current[1](isSent));
    moveDraft(to('a'), to('b'));
    expect(drafts.get(draftKey(to('b')))?.text).toBe(text);
    act(() => result.current[1](false));
  },
);

test.each([
  ['a comment', 'ben', undefined, ''],
  ['a reply', 'ben', 'c1', '@ben '],
  ['the user’s own reply', 'ann', 'c1', ''],
])('starts a reply to %s (by %s, parent %s) with "%s"', (_, author, parent, text) => {
  session.setUser({ _id: 'ann' });
  const replyingTo = { _id: 'c2', commentSourceUser: { _id: author, handle: author } };
  expect(initialText({ replyingTo, parent } as ComposeRequest)).toBe(text);
});

test('names the person whom the user answers, even if the text was written for another comment', () => {
  const reply = (handle: string) =>
    ({ replyingTo: { _id: handle, commentSourceUser: { _id: handle, handle } }, parent: 'c1' }) as ComposeRequest;
  const textIn = (request: ComposeRequest) => drafts.get(draftKey(request))?.text;
  drafts.save(draftKey(to('c1')), { text: 'Same here' });
  moveDraft(to('c1'), reply('ben'));
  expect(textIn(reply('ben'))).toBe('@ben Same here');
  moveDraft(reply('ben'), reply('cleo'));
  expect(textIn(reply('cleo'))).toBe('@cleo Same here');
  moveDraft(reply('cleo'), to('c1'));
  expect(textIn(to('c1'))).toBe('Same here');
});

test('keeps separate drafts for comments on an item in different lists, but not for replies to the same comment', () => {
  const keyIn = (list: string, reply?: string) =>
    draftKey({
      item: { _id: 'dune' },
      list: { _id: list },
      ...(reply && { replyingTo: { _id: reply } }),
    } as ComposeRequest);
  expect(keyIn('private')).not.toBe(keyIn('public'));
  expect(keyIn('private', 'c')).toBe(keyIn('public', 'c'));
});
