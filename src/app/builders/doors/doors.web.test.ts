import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { DOORS } from './doors';
import { views } from './views';

const FOLDER = join(__dirname, '../../../platform');
/** Modules that the app uses only through other platform modules. */
const INNER = ['dropPicture', 'initialEdges', 'probe', 'webReminders'];

test('has a sample for every platform API', () => {
  const doors = readdirSync(FOLDER)
    .filter((file) => /^\w+\.ts$/.test(file))
    .map((file) => file.slice(0, -3))
    .filter((name) =>
      new RegExp(`^export const ${name}\\b`, 'm').test(readFileSync(join(FOLDER, `${name}.ts`), 'utf8')),
    );
  const shown = [
    ...Object.values(DOORS)
      .flat()
      .map(({ name }) => name),
    ...Object.keys(views).join().split(/, ?/),
  ];
  // The last four modules have no samples, because they work in the background.
  expect(
    doors.filter((name) => ![...shown, ...INNER, 'fonts', 'randomId', 'hearPlace', 'drawInSteps'].includes(name)),
  ).toEqual([]);
});
