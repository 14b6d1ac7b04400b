import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { Config, routes } from './Config';

test('contains every route, each under its own name', () => {
  const folder = join(__dirname, 'routes');
  const families = readdirSync(folder).filter((file) => file !== 'sharedRoutes.ts');
  const tables = families.flatMap((file) => Object.values(require(join(folder, file)) as Record<string, object>));
  expect(tables.flatMap(Object.keys).sort()).toEqual(Object.keys(routes).sort());
  expect(Config).toMatchObject(routes);
  expect(Object.values(routes).filter((template) => !template.startsWith('/api/'))).toEqual([]);
});

test('adds the access code to all /api/elf/ routes', () => {
  const elf = Object.values(routes).filter((template) => template.startsWith('/api/elf/'));
  expect(elf).not.toEqual([]);
  for (const template of elf) expect(template).toMatch(/[?&]secret=/);
});

test.each([
  ['ann@korvanta.example', true],
  ['a.b-c+d@sub.korvanta.example', true],
  ['"ann and bob"@korvanta.example', true],
  ['ann@[999.999.999.999]', true],
  ['ann@-korvanta-.example', true],
  ['ann..b@korvanta.example', false],
  ['.ann@korvanta.example', false],
  ['ann.@korvanta.example', false],
  ['ann@korvanta', false],
  ['ann@korvanta.e', false],
  ['ann@korvanta.ex4mple', false],
  [' ann@korvanta.example', false],
  ['ann@korvanta.example ', false],
])('validates the email address %s: %s', (address, valid) => {
  expect(Config.emailValidationRegEx.test(address)).toBe(valid);
});
