// npm run faults: uses the app for 200 evenings while requests, storage and tabs fail at random. `-- 20` runs only 20
// evenings, `-- SEED …` repeats the evenings with these seeds. On a busy machine, `AT_ONCE=4` runs fewer evenings at a
// time.
import { buildWeb, chromium, install, run } from './prepare.mjs';

install();
await buildWeb();
const args = ['--import', 'tsx', 'journeys/faults/main.ts', ...process.argv.slice(2)];
run(process.execPath, args, { ...process.env, CHROMIUM: chromium() });
