// npm run check: types, lint and the tests of what has changed since the last commit, in seconds.
import { spawn } from 'node:child_process';
import { install, root } from './prepare.mjs';

install();
const commands = [
  ['npx', ['tsc', '--noEmit']],
  ['npm', ['run', '-s', 'lint']],
  ['npx', ['jest', '--onlyChanged', '--passWithNoTests', '--silent', '--selectProjects', 'ios', 'server', 'tools']],
];
const codes = await Promise.all(
  commands.map(
    ([command, args]) =>
      new Promise((resolve) => spawn(command, args, { cwd: root, stdio: 'inherit' }).on('close', resolve)),
  ),
);
process.exit(codes.some(Boolean) ? 1 : 0);
