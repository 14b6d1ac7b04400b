// npm run bench: takes the measurements that are listed in docs/figures.md, and prints one per line.
import { buildPhones, buildWeb, chromium, install, run } from './prepare.mjs';

install();
await buildWeb();
await buildPhones();
run('npx', ['tsx', 'tools/bench/main.ts', ...process.argv.slice(2)], {
  ...process.env,
  CHROMIUM: chromium(),
  TSX_TSCONFIG_PATH: 'tools/bench/tsconfig.json',
});
