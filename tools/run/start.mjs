// npm start: installs, builds the app and starts the local service with it. `-- --help` lists the options.
import { spawn } from 'node:child_process';
import { endTogether } from './endTogether.mjs';
import { buildWeb, install, root } from './prepare.mjs';

const args = process.argv.slice(2);
install();
if (!args.includes('--dev') && !args.includes('--help')) buildWeb();

endTogether(spawn(process.execPath, ['--import', 'tsx', 'server/cli.ts', ...args], { cwd: root, stdio: 'inherit' }));
