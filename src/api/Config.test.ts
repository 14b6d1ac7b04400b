import { Config, routes } from './Config';

test('the table holds every route, each of them one of the service', () => {
  expect(Object.keys(Config)).toHaveLength(351);
  expect(Object.keys(routes)).toHaveLength(341);
  expect(Object.values(routes).filter((template) => !template.startsWith('/api/'))).toEqual([]);
});

test('the routes with an access code all carry it', () => {
  const elf = Object.values(routes).filter((template) => template.startsWith('/api/elf/'));
  expect(elf).toHaveLength(9);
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
])('e-mail address %s: %s', (address, valid) => {
  expect(Config.emailValidationRegEx.test(address)).toBe(valid);
});
