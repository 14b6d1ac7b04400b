// npm start: installs the packages, builds the app and starts the local service. `-- --help` lists the options.
import { spawn } from 'node:child_process';
import { endTogether } from './endTogether.mjs';
import { buildWeb, install, root } from './prepare.mjs';

const args = process.argv.slice(2);
install();
const isDev = args.includes('--dev') && !args.includes('--help');
if (!isDev && !args.includes('--help')) await buildWeb();

const program = isDev ? 'server/cli/develop.ts' : 'server/cli.ts';
endTogether(spawn(process.execPath, ['--import', 'tsx', program, ...args], { cwd: root, stdio: 'inherit' }));
