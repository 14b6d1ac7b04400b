// Prepares what commands need: packages, a browser for the journeys (browser tests), and the builds.
import { execFileSync, spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, lstatSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';

export const root = join(dirname(fileURLToPath(import.meta.url)), '..', '..');
export const quiet = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', BROWSER: 'none', CI: '1' };

/** Runs a command in the project's folder. Exits if it fails. */
export function run(command, args, env = process.env) {
  const { status } = spawnSync(command, args, { cwd: root, env, stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}

/** Runs a command in the project's folder and returns its exit code and output. */
export const capture = (command, args, env = process.env) =>
  new Promise((resolve) => {
    const child = spawn(command, args, { cwd: root, env, stdio: ['ignore', 'pipe', 'pipe'] });
    let output = '';
    for (const stream of [child.stdout, child.stderr])
      stream.setEncoding('utf8').on('data', (text) => (output += text));
    child.on('close', (code) => resolve({ code, output }));
  });

/** Installs the packages if they are missing or the lock file has changed. */
export function install() {
  const folder = join(root, 'node_modules');
  // Installing through a symbolic link would empty its target.
  if (existsSync(folder) && lstatSync(folder).isSymbolicLink()) return;
  const stamp = join(folder, '.installed');
  const wanted = createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return;
  console.error('Installing packages …');
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']);
  writeFileSync(stamp, wanted);
}

/**
 * Deletes the failure reports of earlier runs. Browser tests and tests on simulated phones may run at the same time, so
 * each only deletes its own.
 */
export function clearFailures(isOwn) {
  const folder = join(root, 'failures');
  if (!existsSync(folder)) return;
  for (const name of readdirSync(folder).filter(isOwn)) rmSync(join(folder, name), { recursive: true, force: true });
}

const SOURCES = [
  'src',
  'public',
  'patches',
  'index.ts',
  'app.json',
  'package-lock.json',
  'babel.config.js',
  'metro.config.js',
  'tsconfig.json',
];

/**
 * Returns a hash of the sources of a build. Modification times aren't enough, because they don't reveal deleted files.
 */
function sourceDigest(...more) {
  const digest = createHash('sha256');
  const add = (path) => {
    const full = join(root, path);
    if (!existsSync(full) || /\.test\.tsx?$/.test(path)) return;
    if (statSync(full).isDirectory()) for (const name of readdirSync(full).sort()) add(join(path, name));
    else digest.update(`${path}\n`).update(readFileSync(full));
  };
  for (const path of [...SOURCES, ...more]) add(path);
  for (const name of Object.keys(process.env).sort()) {
    if (name.startsWith('EXPO_PUBLIC_')) digest.update(`${name}=${process.env[name]}\n`);
  }
  return digest.digest('hex');
}

/**
 * Writes a Brotli copy next to each script, style sheet, SVG image and font, because compressing on request takes too
 * long.
 */
async function compressSite(folder) {
  const names = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  const compress = async (name) => {
    const path = join(folder, name);
    writeFileSync(`${path}.br`, await promisify(brotliCompress)(readFileSync(path)));
  };
  await Promise.all(names.filter((name) => /\.(js|css|svg|ttf)$/.test(name)).map(compress));
}

/** Builds the web app into dist/web, with the pages for developers. Does nothing if the sources are unchanged. */
export async function buildWeb() {
  const stamp = join(root, 'dist', 'web', '.sources');
  const digest = sourceDigest();
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === digest) return;
  console.error('Building the app …');
  const { code, output } = await capture('npx', ['expo', 'export', '-p', 'web', '--output-dir', 'dist/web'], {
    // Jest sets NODE_ENV, which changes Babel's output.
    ...quiet,
    NODE_ENV: 'production',
    EXPO_PUBLIC_BUILDERS: 'yes',
  });
  if (code === 0) {
    await compressSite(join(root, 'dist', 'web'));
    return writeFileSync(stamp, digest);
  }
  console.error(`${output}\nThe app could not be built.`);
  process.exit(1);
}

export const PHONES = ['ios', 'android'];

/** The service's URL in the phone bundles. `tools/phone` redirects it to the running service. */
const PHONE_HOST = 'https://service.korvanta.test';

/**
 * Builds the app for phones into dist/phone, with the files that `tools/phone` needs. Does nothing if the sources are
 * unchanged.
 */
export async function buildPhones() {
  const stamp = join(root, 'dist', 'phone', '.sources');
  const digest = sourceDigest('tools/phone/native', 'tools/phone/engine', 'tools/phone/sources', 'tools/phone/make.ts');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === digest) return;
  console.error('Building the app for phones …');
  const env = { ...quiet, NODE_ENV: 'production', EXPO_PUBLIC_HOST: PHONE_HOST };
  const platforms = PHONES.flatMap((platform) => ['-p', platform]);
  const options = ['--no-bytecode', '--no-minify', '--output-dir', 'dist/phone/app'];
  const steps = await Promise.all([
    capture('npx', ['expo', 'export', ...platforms, ...options], env),
    capture(process.execPath, ['--import', 'tsx', 'tools/phone/make.ts'], quiet),
  ]);
  const failed = steps.find(({ code }) => code !== 0);
  if (!failed) return writeFileSync(stamp, digest);
  console.error(`${failed.output}\nThe app could not be built for phones.`);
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

/**
 * Returns the path of Chromium: the CHROMIUM variable or an installed version. On Debian, installs it if there is none.
 */
export function chromium() {
  const find = () =>
    process.env.CHROMIUM ||
    onPath('chromium-headless-shell') ||
    onPath('chromium') ||
    onPath('chromium-browser') ||
    onPath('google-chrome');
  if (find()) return find();
  if (process.getuid?.() === 0 && onPath('apt-get')) {
    console.error('Installing Chromium …');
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
