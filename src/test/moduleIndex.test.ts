import type * as Index from '..';

/** Loads the index in a fresh module registry, and records when two of its modules are set up. */
function freshIndex() {
  const setUp: string[] = [];
  let index!: typeof Index;
  jest.isolateModules(() => {
    for (const path of ['../core/KVLogger', '../app/nav/RootNavigation']) {
      jest.doMock(path, () => {
        setUp.push(path);
        return jest.requireActual(path);
      });
    }
    index = require('..');
  });
  return { index, setUp };
}

test('sets up a module once, when its name is first used', () => {
  const { index, setUp } = freshIndex();
  expect(setUp).toEqual([]);
  const first = index.RootNavigation;
  expect(setUp.filter((path) => path.endsWith('RootNavigation'))).toHaveLength(1);
  expect(index.RootNavigation).toBe(first);
  expect(setUp.filter((path) => path.endsWith('RootNavigation'))).toHaveLength(1);
});

test('exports something under every name, and the same under both names of a module', () => {
  const index = require('..') as typeof Index;
  const nothing = Object.keys(index).filter((name) => index[name as keyof typeof Index] === undefined);
  expect(nothing).toEqual([]);
  expect(index.KVStarRating).toBe(index.StarRating);
});
