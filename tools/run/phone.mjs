// npm run phone: spends the days of `tools/phone/days` on an iPhone and on an Android phone, side by side.
import { parseArgs } from 'node:util';
import { install, root, run } from './prepare.mjs';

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
const PROJECTS = { ios: 'iphone', android: 'android phone' };
const chosen = Object.keys(PROJECTS).filter((platform) => positionals.includes(platform));
const projects = (chosen.length ? chosen : Object.keys(PROJECTS)).map((platform) => PROJECTS[platform]);
const days = positionals.filter((name) => !(name in PROJECTS));
run(
  'npx',
  ['jest', '--verbose', '--selectProjects', ...projects, '--', ...days.map((day) => `tools/phone/days/${day}`)],
  {
    ...process.env,
    ...(values.pictures && { PICTURES: `${root}/dist/phone/pictures` }),
  },
);
