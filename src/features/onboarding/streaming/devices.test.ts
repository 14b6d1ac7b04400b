import { readDevices, writeDevices } from './devices';

test('reads unlisted devices as text and writes them back', () => {
  const { chosen, typed } = readDevices(['Roku', 'MyBox', 'Den']);
  expect([chosen, typed]).toEqual([['Roku'], 'MyBox,Den']);
  expect(writeDevices(chosen, 'MyBox , Den')).toEqual(['Roku', 'MyBox', 'Den']);
  expect(writeDevices(chosen, '')).toEqual(['Roku']);
});
