import { byHex, ramp, rgba } from './rgba';

const shared = {
  ...ramp('PRIME_TANGERINE', [255, 142, 27], '50', '80'),
  ...ramp('LIGHT_PEACH', [250, 94, 114]),
  ...ramp('DRAGONFRUIT', [255, 0, 110], '50', '30'),
  ...ramp('RASPBERRY', [255, 51, 0]),
  ...ramp('LIGHT_GRAPE', [189, 51, 149]),
  ...ramp('GRAPE', [150, 73, 203], '80'),
  ...byHex('FF7FCC', 'FF7FCC_0', '0A84FF1A'),
};

export const lightBrand = {
  ...shared,
  ...ramp('KV_ORANGE', [255, 111, 81], '0'),
  ...ramp('PINK', [254, 75, 182]),
  ...ramp('PERSIMMON', [255, 111, 81]),
  ...ramp('PEACH', [251, 103, 97]),
  ...ramp('PAPAYA', [255, 180, 92], '90'),
  ...ramp('TEAL', [0, 144, 174]),
  ...ramp('STAR_GOLD', [255, 162, 53]),
};

export const darkBrand = {
  ...shared,
  ...ramp('KV_ORANGE', [255, 124, 97], '0', '80'),
  ...ramp('PINK', [255, 107, 195], '80'),
  ...ramp('PERSIMMON', [255, 124, 97]),
  ...ramp('PEACH', [255, 118, 112]),
  ...ramp('PAPAYA', [255, 190, 114], '90'),
  ...ramp('TEAL', [10, 156, 186], '80'),
  ...ramp('STAR_GOLD', [250, 198, 136]),
};

function accents(brand: typeof lightBrand, tint: number, gameTints: [number, number], games: [string, string, string]) {
  const [framequip, pagequip, streamquip] = games;
  return {
    COLOR_MAP: {
      'TV & Movies': brand.KV_ORANGE,
      Screenplay: brand.KV_ORANGE,
      Shows: brand.KV_ORANGE,
      Books: brand.PINK,
      Podcasts: brand.TEAL,
    },
    COLOR_MAP_BACKGROUNDS: {
      'TV & Movies': rgba(255, 111, 81, tint),
      Shows: rgba(255, 111, 81, tint),
      Books: rgba(254, 75, 182, tint),
      Podcasts: rgba(0, 144, 174, tint),
    },
    ARCADE: {
      BACKGROUND: {
        cinequip: rgba(255, 111, 81, gameTints[0]),
        framequip: rgba(180, 93, 241, gameTints[0]),
        pagequip: rgba(254, 75, 182, gameTints[1]),
        streamquip: rgba(255, 60, 52, gameTints[1]),
      },
      TEXT: { cinequip: brand.KV_ORANGE, framequip, pagequip, streamquip },
      RESULT_GRADIENT: {
        framequip: [rgba(161, 97, 255), rgba(254, 75, 182)],
        pagequip: [rgba(244, 74, 142), rgba(244, 79, 230)],
        cinequip: [rgba(255, 96, 90), rgba(255, 138, 53)],
        streamquip: [rgba(254, 75, 182), rgba(255, 60, 52)],
      } as const,
    },
  };
}

export const lightAccents = accents(
  lightBrand,
  0.08,
  [0.08, 0.08],
  [rgba(180, 93, 241), rgba(254, 75, 182), rgba(255, 65, 90)],
);

export const darkAccents = accents(
  darkBrand,
  0.2,
  [0.24, 0.2],
  [rgba(198, 119, 254), rgba(255, 107, 195), rgba(255, 109, 128)],
);
