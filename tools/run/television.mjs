// npm run tv: starts a simulated television as a separate process. `-- --help` lists the options.
import { spawn } from 'node:child_process';
import { endTogether } from './endTogether.mjs';
import { install, root } from './prepare.mjs';

install();
const args = ['--import', 'tsx', 'tools/television/cli.ts', ...process.argv.slice(2)];
endTogether(spawn(process.execPath, args, { cwd: root, stdio: 'inherit' }));
