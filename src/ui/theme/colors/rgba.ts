type Channels = readonly [red: number, green: number, blue: number];

/** The CSS text of a colour. */
export const rgba = (red: number, green: number, blue: number, alpha = 1) => `rgba(${red},${green},${blue},${alpha})`;

/** "90" stands for 0.9, "08" for 0.08, none for full opacity. */
const alphaOf = (suffix?: string) => (suffix === undefined ? 1 : Number(suffix) / 100);

/** One colour under its name and, under the name with a per-cent suffix, at lower opacities. */
export function ramp<N extends string, S extends string = never>(name: N, [r, g, b]: Channels, ...suffixes: S[]) {
  const keys = [[name, undefined], ...suffixes.map((suffix) => [`${name}_${suffix}`, suffix])] as const;
  return Object.fromEntries(keys.map(([key, suffix]) => [key, rgba(r, g, b, alphaOf(suffix))])) as Record<
    N | `${N}_${S}`,
    string
  >;
}

/** Colours whose names say their value: "C7C7CC", "C7C7CC_50" (per cent) or "F5F5F5CC" (alpha byte). */
export function byHex<K extends string>(...names: K[]) {
  const valueOf = (name: string) => {
    const [hex = '', suffix] = name.split('_');
    const [r = 0, g = 0, b = 0, alpha] = (hex.match(/../g) ?? []).map((byte) => parseInt(byte, 16));
    return rgba(r, g, b, alpha === undefined ? alphaOf(suffix) : Math.round((alpha / 255) * 100) / 100);
  };
  return Object.fromEntries(names.map((name) => [name, valueOf(name)])) as Record<K, string>;
}

const COLOR = /rgba?\((\d+),\s*(\d+),\s*(\d+)(?:,\s*(\d+(?:\.\d+)?))?\)/;

/** The same keys with every colour turned into its opposite; words such as "transparent" stay. */
export function invertColors<K extends string>(group: Record<K, string>) {
  const inverted = Object.entries<string>(group).map(([key, value]) => {
    const [, r, g, b, alpha = 1] = COLOR.exec(value) ?? [];
    return [key, r === undefined ? value : rgba(255 - Number(r), 255 - Number(g), 255 - Number(b), Number(alpha))];
  });
  return Object.fromEntries(inverted) as Record<K, string>;
}
