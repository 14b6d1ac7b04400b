// npm run faults: tests the app in 200 simulated sessions ("evenings"), in which requests, storage and tabs fail at
// random. `-- 20` runs only 20 sessions, `-- SEED …` repeats the sessions with these seeds. If the machine is busy, set
// `AT_ONCE=4` to run fewer of them in parallel.
import { buildWeb, chromium, install, run } from './prepare.mjs';

install();
await buildWeb();
const args = ['--import', 'tsx', 'journeys/faults/main.ts', ...process.argv.slice(2)];
run(process.execPath, args, { ...process.env, CHROMIUM: chromium() });
