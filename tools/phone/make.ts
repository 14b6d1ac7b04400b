// Writes what a phone needs besides the app's bundle: its native side, its engine, and the descriptions of native
// modules.
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildSync } from 'esbuild';
import { NATIVE, nativesFile, WORKER } from './files';
import { readNatives } from './sources/read';

mkdirSync(join(NATIVE, '..'), { recursive: true });
for (const platform of ['ios', 'android'] as const) {
  writeFileSync(nativesFile(platform), JSON.stringify(readNatives(platform)));
}
const options = { bundle: true, write: true, logLevel: 'error' } as const;
buildSync({ ...options, entryPoints: [join(__dirname, 'native/main.ts')], outfile: NATIVE, format: 'iife' });
buildSync({ ...options, entryPoints: [join(__dirname, 'engine/worker.ts')], outfile: WORKER, platform: 'node' });
