/*
 * Runs seeds in parallel and exits with 1 if one of them fails. The workers share the queue
 * `seeds` and the list `failed`. `closeAll` is called only when they have all finished.
 */
import { availableParallelism } from 'node:os';
import { closeAll } from '../support/open';
import { run } from './run';

/** Runs spend most of their time waiting, so many can run in parallel. */
const PARALLEL_RUNS = Number(process.env.AT_ONCE ?? 2 * availableParallelism());

const given = process.argv.slice(2);
/**
 * With `50`, 50 new seeds are made, without arguments 200; anything else is replayed as given.
 */
const isCount = !given.length || /^\d+$/.test(given[0]!);
const newSeed = () => `s${Math.random().toString(36).slice(2, 8)}`;
const seeds = isCount ? Array.from({ length: Number(given[0] ?? 200) }, newSeed) : given;
/**
 * Counted now, because the workers empty `seeds`.
 */
const count = seeds.length;
const failed: string[] = [];

async function work() {
  for (let seed = seeds.shift(); seed; seed = seeds.shift()) {
    // A rejected run becomes a failure, so the worker goes on to the next seed.
    const { wrong, odd, story } = await run(seed).catch((error) => ({
      wrong: ['It could not begin'],
      odd: [],
      story: [String(error)],
    }));
    if (wrong.length) failed.push(seed);
    console.log(
      wrong.length ? [`${seed}: ${wrong.length} wrong`, ...story].join('\n  ') : [`${seed}: ok`, ...odd].join(', but '),
    );
  }
}

async function main() {
  await Promise.all(Array.from({ length: PARALLEL_RUNS }, work));
  await closeAll();
  console.log(
    failed.length
      ? `${failed.length} of ${count} evenings failed: ${failed.join(' ')}`
      : `All ${count} evenings went well`,
  );
  process.exit(failed.length ? 1 : 0);
}
void main();
