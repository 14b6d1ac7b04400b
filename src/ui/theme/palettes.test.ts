import { Appearance } from 'react-native';
import { invertColors } from './colors/rgba';
import { DarkColors, DefaultColors, getColors, type Palette } from './palettes';

const same = (name: keyof Palette, value: string) => [name, value, value] as const;

test.each([
  same('007AFF_30', 'rgba(0,122,255,0.3)'),
  same('0A84FF1A', 'rgba(10,132,255,0.1)'),
  same('2C2C2E', 'rgba(44,44,46,1)'),
  same('FF7C61', 'rgba(255,124,97,1)'),
  same('CTA_OUTLINE', 'transparent'),
  ['BLACK', 'rgba(38,40,51,1)', 'rgba(229,229,234,1)'],
  ['BLACK_08', 'rgba(38,40,51,0.08)', 'rgba(229,229,234,0.08)'],
  ['WHITE', 'rgba(255,255,255,1)', 'rgba(28,28,30,1)'],
  ['WHITE_0', 'rgba(255,255,255,0)', 'rgba(28,28,30,0)'],
  ['PITCH_BLACK_50', 'rgba(0,0,0,0.5)', 'rgba(255,255,255,0.5)'],
  ['GLASS_BLACK', 'rgba(28,28,30,1)', 'rgba(227,227,225,1)'],
  ['EEEEEE', 'rgba(238,238,238,1)', 'rgba(17,17,17,1)'],
  ['F5F5F5CC', 'rgba(245,245,245,0.8)', 'rgba(10,10,10,0.8)'],
  ['PERSIMMON', 'rgba(255,111,81,1)', 'rgba(255,124,97,1)'],
  ['VALID_INACTIVE', 'rgba(238,238,238,1)', 'rgba(100,100,100,1)'],
  ['LISTS_INACTIVE', 'rgba(255,255,255,1)', 'transparent'],
  ['STREAK_PLAY', 'rgba(168,165,165,1)', 'rgba(209,209,214,1)'],
  ['STAR_STROKE_DARK', 'rgba(121,121,121,0.4)', 'rgba(255,255,255,0.4)'],
  ['LIGHT_GREY', undefined, 'rgba(142,142,147,1)'],
  ['KV_ORANGE_80', undefined, 'rgba(255,124,97,0.8)'],
] as const)('defines %s as %s in the light palette and as %s in the dark one', (name, light, dark) => {
  expect([DefaultColors[name], DarkColors[name]]).toEqual([light, dark]);
});

test('defines all names of the light palette in the dark one, and four more', () => {
  const light = Object.keys(DefaultColors);
  const dark = Object.keys(DarkColors);
  expect(dark.filter((name) => !light.includes(name)).sort()).toEqual([
    'KV_ORANGE_80',
    'LIGHT_GREY',
    'PINK_80',
    'TEAL_80',
  ]);
  expect(light.filter((name) => !dark.includes(name))).toEqual([]);
});

test('inverts every notation of a color and keeps keywords', () => {
  expect(
    invertColors({
      a: 'rgba(249, 249, 249, 1)',
      b: 'rgba(0,0,0,0.0)',
      c: 'rgb(1,2,3)',
      d: 'rgba(0,0,0,0.80)',
      e: 'transparent',
    }),
  ).toEqual({
    a: 'rgba(6,6,6,1)',
    b: 'rgba(255,255,255,0)',
    c: 'rgba(254,253,252,1)',
    d: 'rgba(255,255,255,0.8)',
    e: 'transparent',
  });
});

test.each([
  [undefined, 'rgba(161,97,255,1)'],
  ['', 'rgba(161,97,255,1)'],
  ['5c1A', 'rgba(255,87,80,1)'],
  ['e', 'rgba(161,97,255,1)'],
  ['5c10', 'rgba(0,151,182,1)'],
])('begins the gradient of the ask %p with %s', (id, first) => {
  expect(DarkColors.getAskGradientFromId(id)[0]).toBe(first);
});

test('falls back to orange for accents', () => {
  expect(['Books', 'Places', 'constructor'].map(DarkColors.colorForCategory)).toEqual([
    'rgba(255,127,204,1)',
    'rgba(255,111,81,1)',
    'rgba(255,111,81,1)',
  ]);
});

test('returns the palette of the given scheme, or else of the device’s scheme', () => {
  jest.spyOn(Appearance, 'getColorScheme').mockReturnValue('dark');
  expect([getColors(), getColors('light'), getColors('dark'), getColors('sepia')]).toEqual([
    DarkColors,
    DefaultColors,
    DarkColors,
    DefaultColors,
  ]);
});
