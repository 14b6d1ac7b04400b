import { useId, type ReactNode } from 'react';
import Svg from 'react-native-svg';

type Paints<P extends string> = Record<P, string>;
export type IconProps<P extends string = never> = { size?: number } & { [Name in P]?: string };

interface Row<P extends string> {
  /** Default size in points. */
  size: number;
  /** Colors that a caller can set, with their defaults. */
  paints?: Paints<P>;
  /** Width and height on screen. Square by default. */
  box?(size: number): [width: number, height: number];
  /** Width and height of the coordinate system. Without it, one unit is one point at any size. */
  view?: [width: number, height: number] | ((size: number) => [width: number, height: number]);
  /** Stretches the shapes to the box instead of keeping their proportions. */
  stretched?: boolean;
  /**
   * `id` is unique to each rendered icon. Use it for clip paths: a fixed id could refer to the same icon on a hidden
   * tab, whose clip paths browsers ignore.
   */
  shapes(props: Paints<P> & { size: number; id: string }): ReactNode;
}

export function drawIcon<P extends string = never>(name: string, row: Row<P>) {
  const { paints = {} as Paints<P>, box = (size) => [size, size], view = box, shapes } = row;

  function Icon({ size = row.size, ...given }: IconProps<P>) {
    const id = useId();
    const [width, height] = box(size);
    const [viewWidth, viewHeight] = typeof view === 'function' ? view(size) : view;
    const colors = { ...paints };
    for (const [key, color] of Object.entries(given)) if (color) colors[key as P] = color as string;
    return (
      <Svg
        aria-hidden
        width={width}
        height={height}
        viewBox={`0 0 ${viewWidth} ${viewHeight}`}
        preserveAspectRatio={row.stretched ? 'none' : undefined}
      >
        {shapes({ ...colors, size, id })}
      </Svg>
    );
  }
  Icon.displayName = name;
  return Icon;
}

/** Returns SVG attributes that fill a triangle and round its corners with an outline. */
export const roundLine = (color: string) => ({
  fill: color,
  stroke: color,
  strokeWidth: 0.818566,
  strokeMiterlimit: 10,
  strokeLinecap: 'round' as const,
  strokeLinejoin: 'round' as const,
});
