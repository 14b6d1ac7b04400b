// What every command needs before it can run: packages, a browser for the journeys, the web build.
import { execFileSync, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, lstatSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = join(dirname(fileURLToPath(import.meta.url)), '..', '..');
export const quiet = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', BROWSER: 'none', CI: '1' };

const time = (path) => (existsSync(path) ? statSync(path).mtimeMs : 0);

/** Runs a command in the project's folder and ends this process when it fails. */
export function run(command, args, env = process.env) {
  const { status } = spawnSync(command, args, { cwd: root, env, stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}

/** Installs the packages when there are none, or when the lock file asks for others than last time. */
export function install() {
  const folder = join(root, 'node_modules');
  // Installing through a link would empty the folder that it leads to.
  if (existsSync(folder) && lstatSync(folder).isSymbolicLink()) return;
  const stamp = join(folder, '.installed');
  const wanted = createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return;
  console.log('Installing packages …');
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
  writeFileSync(stamp, wanted);
}

function newest(path) {
  if (!existsSync(path)) return 0;
  const stat = statSync(path);
  if (!stat.isDirectory()) return stat.mtimeMs;
  return Math.max(stat.mtimeMs, ...readdirSync(path).map((name) => newest(join(path, name))));
}

/** Builds the browser's app into dist/web when something that goes into it is newer; with the pages for builders. */
export function buildWeb() {
  const built = time(join(root, 'dist', 'web', 'index.html'));
  const sources = ['src', 'public', 'index.ts', 'app.json', 'package-lock.json', 'babel.config.js', 'metro.config.js'];
  if (built > Math.max(...sources.map((name) => newest(join(root, name))))) return;
  console.log('Building the app …');
  const args = ['expo', 'export', '-p', 'web', '--output-dir', 'dist/web'];
  const { status, stdout, stderr } = spawnSync('npx', args, {
    cwd: root,
    env: { ...quiet, EXPO_PUBLIC_BUILDERS: 'yes' },
    encoding: 'utf8',
  });
  if (status === 0) return;
  console.error(stdout + stderr);
  process.exit(1);
}

const onPath = (name) => {
  try {
    return execFileSync('which', [name], { stdio: ['ignore', 'pipe', 'ignore'] })
      .toString()
      .trim();
  } catch {
    return '';
  }
};

/** Gives the path of a Chromium: the setting CHROMIUM, one that is installed, or Debian's, installed now. */
export function chromium() {
  const find = () =>
    process.env.CHROMIUM ||
    onPath('chromium-headless-shell') ||
    onPath('chromium') ||
    onPath('chromium-browser') ||
    onPath('google-chrome');
  if (find()) return find();
  if (process.getuid?.() === 0 && onPath('apt-get')) {
    console.log('Installing Chromium …');
    run('apt-get', ['update', '-qq']);
    run('apt-get', ['install', '-y', '-qq', 'chromium-headless-shell'], {
      ...process.env,
      DEBIAN_FRONTEND: 'noninteractive',
    });
    if (find()) return find();
  }
  console.error(
    'The browser tests need Chromium: install it (Debian: apt-get install chromium) or name it in CHROMIUM.',
  );
  process.exit(1);
}
