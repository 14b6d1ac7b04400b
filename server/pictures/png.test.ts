import files from 'node:fs/promises';
import { newId } from '../data/ids';
import { png } from './png';

test("draws a picture even if it can't be stored", async () => {
  const told = jest.spyOn(console, 'error').mockImplementation(() => {});
  const write = jest.spyOn(files, 'writeFile').mockRejectedValue(new Error('The disk is full.'));
  const draw = () =>
    png(`<svg xmlns="http://www.w3.org/2000/svg" width="2" height="2"><title>${newId()}</title></svg>`);
  for (const data of [await draw(), await draw()]) expect(data.subarray(1, 4).toString()).toBe('PNG');
  expect(write).toHaveBeenCalledTimes(2);
  expect(told).toHaveBeenCalledTimes(1);
});
