// npm run faults: 200 evenings with the app while much goes wrong. `-- 20` spends fewer, `-- SEED …` repeats printed ones.
// On a busy machine `AT_ONCE=4` spends fewer at a time.
import { buildWeb, chromium, install, run } from './prepare.mjs';

install();
await buildWeb();
const args = ['--import', 'tsx', 'journeys/faults/main.ts', ...process.argv.slice(2)];
run(process.execPath, args, { ...process.env, CHROMIUM: chromium() });
