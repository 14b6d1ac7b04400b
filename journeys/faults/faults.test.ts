import { run } from './run';

test('nothing is lost, doubled, stuck or shown wrongly, whatever goes wrong on the way', async () => {
  const runs = await Promise.all(['first', 'second', 'third'].map((seed) => run(seed, 6)));
  for (const { wrong, story } of runs) if (wrong.length) throw new Error(story.join('\n'));
}, 300_000);
