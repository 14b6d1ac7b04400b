import { readdirSync, readFileSync } from 'node:fs';
import { posix, relative } from 'node:path';

/** The layers from bottom to top. Each one only imports from the layers below it. */
const FLOORS = ['platform', 'core', 'session', 'records', 'analytics', 'api', 'nav', 'ui', 'features', 'app'];

/**
 * A feature's top level and `components/` may only import from the features before it in this list, which prevents
 * import cycles. Its screens can import from any feature, because other features don't import screens. `stores` isn't
 * in the list, because it imports the stores of all features, and all features import from it.
 */
const FEATURES = [
  'account',
  'people',
  'tv',
  'arcade',
  'sharing',
  'newPost',
  'comments',
  'items',
  'lists',
  'asks',
  'groups',
  'live',
  'saves',
  'discover',
  'search',
  'inbox',
  'profile',
  'settings',
  'onboarding',
  'today',
];

const registry = new URL('../../src/app/screens/', import.meta.url);
/** Folders that contain screens, such as "items/tips". Each has a module that `src/app/screens/` imports. */
const SCREENS = new Set(
  readdirSync(registry).flatMap((file) =>
    Array.from(
      readFileSync(new URL(file, registry), 'utf8').matchAll(/features\/(\w+\/\w+)\//g),
      ([, folder]) => folder,
    ),
  ),
);

/**
 * Checks that each layer of `src/` imports only from the layers below it, and each feature only the public parts of
 * others.
 */
const floors = {
  create(context) {
    const file = relative(context.cwd, context.filename).replaceAll('\\', '/');
    const [, floor, feature, folder] = file.split('/');
    const isScreen = SCREENS.has(`${feature}/${folder}`);

    function fault(target) {
      const [, below, other, part, ...inside] = target.split('/');
      if (FLOORS.indexOf(below) > FLOORS.indexOf(floor)) {
        return `${floor}/ can't import from ${below}/, which is a higher layer. Move the code down, or connect the two in app/start/connect.ts.`;
      }
      if (floor !== 'features' || below !== 'features' || other === feature) return null;
      if (inside.length && part !== 'components') {
        return 'Import only the top level and components/ of another feature.';
      }
      if (!isScreen && ![feature, other].includes('stores') && FEATURES.indexOf(other) > FEATURES.indexOf(feature)) {
        return `${feature}/ can't import from ${other}/, which depends on it. Move the shared code down, pass it in, or open the screen by its route.`;
      }
      return null;
    }

    function check({ source }) {
      const path = source?.value;
      if (typeof path !== 'string' || !/^(@\/|\.)/.test(path)) return;
      const message = fault(path.startsWith('@/') ? `src/${path.slice(2)}` : posix.join(posix.dirname(file), path));
      if (message) context.report({ node: source, message });
    }

    return {
      ImportDeclaration: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
      ImportExpression: check,
    };
  },
};

/**
 * Requires `ZephrinImage` for pictures with `alt` text. In browsers, a plain `Image` hides the text from screen
 * readers.
 */
const pictures = {
  create: (context) => ({
    JSXOpeningElement(node) {
      if (node.name.name !== 'Image') return;
      const alt = node.attributes.find(({ name }) => name?.name === 'alt');
      if (alt && alt.value?.value !== '') {
        context.report({
          node: alt,
          message:
            'Use ZephrinImage for a picture with an `alt` text: in browsers, Image hides it from screen readers.',
        });
      }
    },
  }),
};

export default { meta: { name: 'house' }, rules: { floors, pictures } };
