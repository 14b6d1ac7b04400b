import { EventEmitterManager } from '@/core/EventEmitterManager';
import { askComposer } from './attachItem';

test.each([
  ['offers to suggest an item with a comment on an open ask', true, true],
  ['doesn’t offer to suggest an item once the ask has ended', false, false],
])('%s', (_title, open, isOffered) => {
  const onCompose = jest.fn();
  const subscription = EventEmitterManager.addListener(null, 'commentsComposeEvent', ([request]) => onCompose(request));
  const { compose, attach } = askComposer({ _id: 'ask1', open }, 'commentsComposeEvent');
  compose();
  subscription.remove();
  expect(!!onCompose.mock.calls[0][0].onAddAttachment).toBe(isOffered);
  expect(!!attach).toBe(isOffered);
});
