type Channels = readonly [red: number, green: number, blue: number];

export const rgba = (red: number, green: number, blue: number, alpha = 1) => `rgba(${red},${green},${blue},${alpha})`;

/** Parses the opacity in a color's name: "90" is 0.9, "08" is 0.08. Without one, the color is opaque. */
const alphaOf = (suffix?: string) => (suffix === undefined ? 1 : Number(suffix) / 100);

/** Returns a color and its translucent variants by name. A variant's name ends in its opacity in percent. */
export function ramp<N extends string, S extends string = never>(name: N, [r, g, b]: Channels, ...suffixes: S[]) {
  const keys = [[name, undefined], ...suffixes.map((suffix) => [`${name}_${suffix}`, suffix])] as const;
  return Object.fromEntries(keys.map(([key, suffix]) => [key, rgba(r, g, b, alphaOf(suffix))])) as Record<
    N | `${N}_${S}`,
    string
  >;
}

/** Returns colors whose names contain their value: "C7C7CC", "C7C7CC_50" (percent) or "F5F5F5CC" (alpha byte). */
export function byHex<K extends string>(...names: K[]) {
  const valueOf = (name: string) => {
    const [hex = '', suffix] = name.split('_');
    const [r = 0, g = 0, b = 0, alpha] = (hex.match(/../g) ?? []).map((byte) => parseInt(byte, 16));
    return rgba(r, g, b, alpha === undefined ? alphaOf(suffix) : Math.round((alpha / 255) * 100) / 100);
  };
  return Object.fromEntries(names.map((name) => [name, valueOf(name)])) as Record<K, string>;
}

const COLOR = /rgba?\((\d+),\s*(\d+),\s*(\d+)(?:,\s*(\d+(?:\.\d+)?))?\)/;

/** Inverts every color of a record. Keeps keywords such as "transparent". */
export function invertColors<K extends string>(group: Record<K, string>) {
  const inverted = Object.entries<string>(group).map(([key, value]) => {
    const [, r, g, b, alpha = 1] = COLOR.exec(value) ?? [];
    return [key, r === undefined ? value : rgba(255 - Number(r), 255 - Number(g), 255 - Number(b), Number(alpha))];
  });
  return Object.fromEntries(inverted) as Record<K, string>;
}
