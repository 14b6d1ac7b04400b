// npm run tv: a television with the app on it, as a program of its own. `-- --help` lists the options.
import { spawn } from 'node:child_process';
import { endTogether } from './endTogether.mjs';
import { install, root } from './prepare.mjs';

install();
const args = ['--import', 'tsx', 'tools/television/cli.ts', ...process.argv.slice(2)];
endTogether(spawn(process.execPath, args, { cwd: root, stdio: 'inherit' }));
