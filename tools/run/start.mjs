// npm start: installs, builds the app and starts the local service with it. `-- --help` lists the options.
import { spawn } from 'node:child_process';
import { buildWeb, install, root } from './prepare.mjs';

const args = process.argv.slice(2);
install();
if (!args.includes('--dev') && !args.includes('--help')) buildWeb();

const service = spawn(process.execPath, ['--import', 'tsx', 'server/cli.ts', ...args], { cwd: root, stdio: 'inherit' });
// A terminal's Ctrl-C reaches both processes; a signal sent to this one is passed on. Either way the service ends first.
process.on('SIGINT', () => {});
for (const signal of ['SIGTERM', 'SIGHUP']) process.on(signal, () => service.kill(signal));
service.on('close', (code) => process.exit(code ?? 1));
