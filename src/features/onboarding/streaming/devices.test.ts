import { readDevices, writeDevices } from './devices';

test('returns unlisted devices as text, and saves them again', () => {
  const { chosen, typed } = readDevices(['Roku', 'MyBox', 'Den']);
  expect([chosen, typed]).toEqual([['Roku'], 'MyBox,Den']);
  expect(writeDevices(chosen, 'MyBox , Den')).toEqual(['Roku', 'MyBox', 'Den']);
  expect(writeDevices(chosen, '')).toEqual(['Roku']);
});
