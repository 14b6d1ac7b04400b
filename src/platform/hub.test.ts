import { HubConnection } from '@microsoft/signalr';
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
