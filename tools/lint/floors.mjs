import { posix, relative } from 'node:path';

/** From the ground up. A floor imports only floors below it. */
const FLOORS = ['platform', 'core', 'session', 'records', 'analytics', 'api', 'nav', 'ui', 'features', 'app'];

/** Keeps the order of `src/`: floors import downwards, features only what others offer them. */
const floors = {
  create(context) {
    const file = relative(context.cwd, context.filename).replaceAll('\\', '/');
    const [, floor, feature] = file.split('/');

    function check({ source }) {
      const path = source?.value;
      if (typeof path !== 'string' || !/^(@\/|\.)/.test(path)) return;
      const target = path.startsWith('@/') ? `src/${path.slice(2)}` : posix.join(posix.dirname(file), path);
      const [, below, other, part, ...inside] = target.split('/');
      if (FLOORS.indexOf(below) > FLOORS.indexOf(floor)) {
        context.report({
          node: source,
          message: `${floor}/ stands below ${below}/. Move what it needs down, or join the two in app/start/connect.ts.`,
        });
      } else if (
        below === 'features' &&
        floor === 'features' &&
        other !== feature &&
        inside.length &&
        part !== 'components'
      ) {
        context.report({
          node: source,
          message: 'Of another feature only the top of its folder and its components/ may be imported.',
        });
      }
    }

    return {
      ImportDeclaration: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
      ImportExpression: check,
    };
  },
};

export default { meta: { name: 'house' }, rules: { floors } };
