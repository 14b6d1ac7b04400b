// Reads which modules React Native and its libraries register natively, and what React Native's JavaScript calls.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Platform } from '../messages';
import { filesIn, findAll, PACKAGES, readCode } from './files';

const FOLDERS = {
  ios: ['ios', 'apple', 'React', 'Libraries', 'ReactCommon'],
  android: ['android', 'ReactAndroid/src/main/java'],
};

function androidModule(code: string) {
  const names = [
    ...findAll(
      code,
      /(?:String|val)\s+(?:REACT_CLASS|NAME|TAG|MODULE_NAME|REACT_MODULE_NAME)\s*(?::\s*String)?\s*=\s*"([^"]+)"/g,
    ),
    ...findAll(code, /getName\(\)[^{=]*(?:\{\s*return|=)\s*"([^"]+)"/g),
    ...findAll(code, /@ReactModule\(\s*(?:name\s*=\s*)?"([^"]+)"/g),
  ];
  const methods = [
    ...findAll(
      code,
      /@ReactMethod[^\n]*\s*(?:@\w+[^\n]*\s*)*(?:public|override|final|open|fun|\s)*(?:fun\s+)?(?:[\w<>[\]?]+\s+)?(\w+)\s*\(/g,
    ),
    ...findAll(code, /override\s+fun\s+(\w+)\s*\(/g),
  ];
  return { names, methods };
}

function iosModule(code: string) {
  const [named] = findAll(code, /\+\s*\(NSString \*\)\s*moduleName\s*\{\s*return @"([^"]+)"/g);
  const registered = /RCT_(?:EXPORT_MODULE(?:_NO_LOAD)?|EXTERN_(?:REMAP_)?MODULE)\(\s*(\w*)/.exec(code);
  const [type = ''] = findAll(code, /@implementation\s+(\w+)/g);
  const name = named ?? (registered && (registered[1] || type.replace(/^RCT/, '')));
  const methods = [
    ...findAll(
      code,
      /RCT_(?:EXPORT|EXTERN)_(?:BLOCKING_SYNCHRONOUS_|SYNCHRONOUS_TYPED_|__BLOCKING_SYNCHRONOUS_)?(?:METHOD|TYPED_METHOD)\(\s*(?:\w+\s*\*?,\s*)?(\w+)/g,
    ),
    ...findAll(code, /RCT_EXPORT_SYNCHRONOUS_TYPED_METHOD\([^,]+,\s*(\w+)/g),
    ...findAll(code, /RCT_REMAP(?:_BLOCKING_SYNCHRONOUS)?_METHOD\(\s*(\w+)/g),
  ];
  return { names: name ? [name] : [], methods };
}

/** Returns the methods of all native modules and views that some packages register for a platform, by name. */
export function readReactModules(platform: Platform, packages: string[]) {
  const modules: Record<string, string[]> = {};
  for (const name of packages) {
    for (const folder of FOLDERS[platform]) {
      for (const path of filesIn(
        join(PACKAGES, name, folder),
        platform === 'ios' ? /\.(mm?|swift)$/ : /\.(java|kt)$/,
      )) {
        const { names, methods } = (platform === 'ios' ? iosModule : androidModule)(readCode(path));
        for (const module of names) modules[module] = [...new Set([...(modules[module] ?? []), ...methods])];
      }
    }
  }
  return modules;
}

const REACT_NATIVE = join(PACKAGES, 'react-native');

/** Returns the methods that React Native's JavaScript expects of each native module. */
export function readSpecs() {
  const specs: Record<string, string[]> = {};
  for (const path of filesIn(join(REACT_NATIVE, 'src'), /^Native.*\.(js|ts)$/)) {
    const text = readFileSync(path, 'utf8');
    const methods = findAll(text.slice(Math.max(0, text.indexOf('interface Spec'))), /^\s*\+?(\w+)\??:\s*\??\s*\(/gm);
    const names = findAll(text, /TurboModuleRegistry\s*\.?\s*\.(?:get|getEnforcing)<[^>]*>\(\s*'([^']+)'/g);
    for (const name of names) specs[name] = methods;
  }
  return specs;
}

/** Returns React Native's feature flags with the values that they have unless an app sets them. */
export function readFeatureFlags() {
  const text = readFileSync(join(REACT_NATIVE, 'src/private/featureflags/ReactNativeFeatureFlags.js'), 'utf8');
  const flags = text.matchAll(/createNativeFlagGetter\('(\w+)', ([^)]+)\)/g);
  return Object.fromEntries(Array.from(flags, ([, name, value]) => [name, JSON.parse(value!) as unknown]));
}
