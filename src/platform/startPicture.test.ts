import { hide } from 'expo-splash-screen';
import { startPicture } from './startPicture';

jest.mock('expo-splash-screen', () => ({ hide: jest.fn() }));

test('hides the splash screen in each new window', async () => {
  startPicture.leave();
  await startPicture.hasLeft;
  startPicture.leave();
  expect(hide).toHaveBeenCalledTimes(2);
});
