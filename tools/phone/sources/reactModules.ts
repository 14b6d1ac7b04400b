// Finds out which modules React Native and its libraries register natively, and which ones React Native's JavaScript
// calls.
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
  const [constant] = findAll(code, /getName\(\)[^{=]*\{\s*return\s+(\w+);/g);
  if (constant) names.push(...findAll(code, new RegExp(`\\b${constant}\\s*=\\s*"([^"]+)"`, 'g')));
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
  // Some methods are in Objective-C categories of a module, each in a separate file.
  const category = findAll(code, /@implementation\s+(\w+Module)\s*\(/g).at(-1);
  const name = named ?? (registered ? registered[1] || type.replace(/^RCT/, '') : category);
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

/** The JavaScript type for each native type. `!` marks required values. */
const TYPES: [RegExp, string][] = [
  [/ResponseSenderBlock|^Callback$/, 'function'],
  [/^(int|long|double|float|NSInteger|CGFloat|nonnull NSNumber)\b/, 'number!'],
  [/^(NSNumber|Integer|Double|Float)\b/, 'number'],
  [/^(boolean|BOOL|bool)$/, 'boolean!'],
  [/^Boolean$/, 'boolean'],
  [/^nonnull NSString\b/, 'string!'],
  [/^(NSString|String)\b/, 'string'],
  [/NSDictionary|ReadableMap/, 'object'],
  [/NSArray|ReadableArray/, 'array'],
];
const typeOf = (native: string) => TYPES.find(([pattern]) => pattern.test(native))?.[1] ?? 'any';

/** Returns the parameters of a module's methods. Leaves out promises, which the bridge adds. */
function parametersIn(code: string, platform: Platform) {
  const methods =
    platform === 'ios'
      ? code.matchAll(/RCT_EXPORT_(?:BLOCKING_SYNCHRONOUS_)?METHOD\(\s*(\w+)([^{;]*)\)\s*\{/g)
      : code.matchAll(
          /@ReactMethod(?:\([^)]*\))?\s+(?:@\w+(?:\([^)]*\))?\s+)*(?:public|final|\s)*[\w<>[\]]+\s+(\w+)\s*\(([^)]*)\)/g,
        );
  const typesIn = (list: string) =>
    platform === 'ios'
      ? findAll(list, /:\s*\(\s*([^)]+?)\s*\)/g)
      : list.split(',').map(
          (one) =>
            one
              .replace(/@\w+|\bfinal\b/g, ' ')
              .trim()
              .split(/\s+/)[0] ?? '',
        );
  return Object.fromEntries(
    Array.from(methods, ([, name = '', list = '']) => [
      name,
      typesIn(list)
        .filter((type) => type && !type.includes('Promise'))
        .map(typeOf),
    ]),
  );
}

/**
 * Returns the methods of all native modules and views that the given packages register for a platform, and the types of
 * their parameters.
 */
export function readReactModules(platform: Platform, packages: string[]) {
  const modules: Record<string, string[]> = {};
  const parameters: Record<string, Record<string, string[]>> = {};
  for (const name of packages) {
    for (const folder of FOLDERS[platform]) {
      for (const path of filesIn(
        join(PACKAGES, name, folder),
        platform === 'ios' ? /\.(mm?|swift)$/ : /\.(java|kt)$/,
      )) {
        const code = readCode(path);
        const { names, methods } = (platform === 'ios' ? iosModule : androidModule)(code);
        for (const module of names) {
          modules[module] = [...new Set([...(modules[module] ?? []), ...methods])];
          // Leave out the parameters of React Native's own modules, which are declared in a different way.
          if (name !== 'react-native') parameters[module] = { ...parameters[module], ...parametersIn(code, platform) };
        }
      }
    }
  }
  return { modules, parameters };
}

const REACT_NATIVE = join(PACKAGES, 'react-native');

/** Returns the methods that React Native's JavaScript expects in each native module. */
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

export function readFeatureFlags() {
  const text = readFileSync(join(REACT_NATIVE, 'src/private/featureflags/ReactNativeFeatureFlags.js'), 'utf8');
  const flags = text.matchAll(/createNativeFlagGetter\('(\w+)', ([^)]+)\)/g);
  return Object.fromEntries(Array.from(flags, ([, name, value]) => [name, JSON.parse(value!) as unknown]));
}
