/*
 * Plays three fixed seeds in parallel, six steps each, and throws the first failing run's log.
 */
import { run } from './run';

test('loses nothing, does nothing twice and shows the right data despite random faults', async () => {
  const runs = await Promise.all(['first', 'second', 'third'].map((seed) => run(seed, 6)));
  for (const { wrong, story } of runs) if (wrong.length) throw new Error(story.join('\n'));
}, 300_000);
