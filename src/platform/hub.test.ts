import { HubConnection, HubConnectionBuilder, type IRetryPolicy } from '@microsoft/signalr';
import { openHub } from './hub';

test('closes the connection if the server never responds', async () => {
  jest.useFakeTimers();
  jest.spyOn(HubConnection.prototype, 'start').mockReturnValue(new Promise(() => {}));
  const stop = jest.spyOn(HubConnection.prototype, 'stop').mockResolvedValue();
  const failed = jest.fn();
  openHub('https://a.example/hub', () => 'ticket', {}).catch(({ message }: Error) => failed(message));
  await jest.advanceTimersByTimeAsync(30_000);
  expect(failed.mock.calls).toEqual([['No answer within 30 s']]);
  expect(stop).toHaveBeenCalledTimes(1);
});

test('reconnects within seconds after minutes without a connection', async () => {
  jest.spyOn(HubConnection.prototype, 'start').mockResolvedValue();
  const configure = jest.spyOn(HubConnectionBuilder.prototype, 'withAutomaticReconnect');
  await openHub('https://a.example/hub', () => 'ticket', {});
  const { nextRetryDelayInMilliseconds: delayOf } = configure.mock.lastCall![0] as unknown as IRetryPolicy;
  const retryReason = new Error('Offline');
  expect(delayOf({ previousRetryCount: 60, elapsedMilliseconds: 180_000, retryReason })).toBeLessThan(5000);
});
