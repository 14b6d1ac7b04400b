import { readDevices, writeDevices } from './devices';

test('devices that are no tile come back as text, and are kept once more', () => {
  const { chosen, typed } = readDevices(['Roku', 'MyBox', 'Den']);
  expect([chosen, typed]).toEqual([['Roku'], 'MyBox,Den']);
  expect(writeDevices(chosen, 'MyBox , Den')).toEqual(['Roku', 'MyBox', 'Den']);
  expect(writeDevices(chosen, '')).toEqual(['Roku']);
});
