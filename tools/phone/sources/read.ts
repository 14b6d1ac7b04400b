import { execFileSync } from 'node:child_process';
import { join } from 'node:path';
import type { Natives, Platform } from '../messages';
import { readExpoModules } from './expoModules';
import { PACKAGES } from './files';
import { readFeatureFlags, readReactModules, readSpecs } from './reactModules';

const linked = <T>(...args: string[]) =>
  JSON.parse(
    execFileSync(join(PACKAGES, '.bin/expo-modules-autolinking'), [...args, '--json'], {
      cwd: join(PACKAGES, '..'),
      encoding: 'utf8',
      stdio: ['ignore', 'pipe', 'ignore'],
      maxBuffer: 1e8,
    }),
  ) as T;

/** Returns the native modules and views of a platform, according to the sources of the installed packages. */
export function readNatives(platform: Platform): Natives {
  const { modules } = linked<{ modules: { packageName: string }[] }>('resolve', '-p', platform);
  const { dependencies } = linked<{ dependencies: object }>('react-native-config', '--platform', platform);
  const libraries = Object.keys(dependencies).filter((name) => name !== 'expo');
  const { modules: react, parameters } = readReactModules(platform, [
    ...libraries,
    'react-native',
    'expo-modules-core',
  ]);
  return {
    expo: readExpoModules(
      platform,
      modules.map(({ packageName }) => packageName),
    ),
    react,
    parameters,
    specs: readSpecs(),
    featureFlags: readFeatureFlags(),
  };
}
