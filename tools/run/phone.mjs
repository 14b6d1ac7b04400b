// npm run phone: runs the test scenarios in `tools/phone/days` on a simulated iPhone and Android phone, in parallel.
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { install, PHONES, root, run } from './prepare.mjs';

const HELP = `npm run phone -- [ios | android] [day …] [options]
  --pictures   take a picture of the screen after each step`;

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { pictures: { type: 'boolean' }, help: { type: 'boolean' } },
});
if (values.help) {
  console.log(HELP);
  process.exit();
}
install();
const chosen = PHONES.filter((platform) => positionals.includes(platform));
const projects = (chosen.length ? chosen : PHONES).map((platform) => `phone-${platform}`);
const days = positionals.filter((name) => !PHONES.includes(name)).map((name) => `tools/phone/days/${name}`);
const pictures = join(root, 'dist', 'phone', 'pictures');
if (values.pictures) {
  rmSync(pictures, { recursive: true, force: true });
  process.on('exit', () => console.log(`Pictures: ${pictures}`));
}
run('npx', ['jest', '--verbose', '--maxWorkers=100%', '--selectProjects', ...projects, '--', ...days], {
  ...process.env,
  ...(values.pictures && { PICTURES: pictures }),
});
