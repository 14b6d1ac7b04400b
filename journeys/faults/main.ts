import { availableParallelism } from 'node:os';
import { closeAll } from '../support/open';
import { run } from './run';

/** An evening mostly waits. */
const AT_ONCE = 2 * availableParallelism();

const given = process.argv.slice(2);
const isCount = !given.length || /^\d+$/.test(given[0]!);
const newSeed = () => `s${Math.random().toString(36).slice(2, 8)}`;
const seeds = isCount ? Array.from({ length: Number(given[0] ?? 200) }, newSeed) : given;
let failed = 0;

async function work() {
  for (let seed = seeds.shift(); seed; seed = seeds.shift()) {
    const { wrong, story } = await run(seed).catch((error) => ({
      wrong: ['It could not begin'],
      story: [String(error)],
    }));
    if (wrong.length) failed += 1;
    console.log(wrong.length ? [`${seed}: ${wrong.length} wrong`, ...story].join('\n  ') : `${seed}: ok`);
  }
}

async function main() {
  await Promise.all(Array.from({ length: AT_ONCE }, work));
  await closeAll();
  console.log(`${failed} failed`);
  process.exit(failed ? 1 : 0);
}
void main();
