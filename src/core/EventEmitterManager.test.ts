import { EventEmitterManager } from './EventEmitterManager';

test('calls the other handlers and returns normally if one handler throws', () => {
  const heard = jest.fn();
  const subscriptions = [
    EventEmitterManager.addListener(null, 'item.SHOW_ACTIONSHEET', () => {
      throw new Error('in a screen');
    }),
    EventEmitterManager.addListener(null, 'item.SHOW_ACTIONSHEET', heard),
  ];
  EventEmitterManager.emit(null, 'item.SHOW_ACTIONSHEET', '{}', { origin: 'Today' });
  expect(heard.mock.calls).toEqual([[['{}', { origin: 'Today' }]]]);
  for (const subscription of subscriptions) subscription.remove();
});
