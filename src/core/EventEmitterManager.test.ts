import { EventEmitterManager } from './EventEmitterManager';

test('a handler that fails keeps neither the others nor the sender from going on', () => {
  const heard = jest.fn();
  const subscriptions = [
    EventEmitterManager.addListener(null, 'news', () => {
      throw new Error('in a screen');
    }),
    EventEmitterManager.addListener(null, 'news', heard),
  ];
  EventEmitterManager.emit(null, 'news', 1, 2);
  expect(heard.mock.calls).toEqual([[[1, 2]]]);
  for (const subscription of subscriptions) subscription.remove();
});
