import { useId, type ReactNode } from 'react';
import Svg from 'react-native-svg';

type Paints<P extends string> = Record<P, string>;
export type IconProps<P extends string = never> = { size?: number } & { [Name in P]?: string };

interface Row<P extends string> {
  /** Points, unless the caller gives others. */
  size: number;
  /** The colours that a caller can choose, with what they are otherwise. */
  paints?: Paints<P>;
  /** Width and height on screen: a square unless told otherwise. */
  box?(size: number): [width: number, height: number];
  /** Width and height that the shapes are drawn in. Without it one unit is one point, whatever the size. */
  view?: [width: number, height: number] | ((size: number) => [width: number, height: number]);
  /** Fills the box, whatever that does to the proportions. */
  stretched?: boolean;
  /** `id` is for what the shapes refer to: a browser finds nothing by an id that a hidden tab uses too. */
  shapes(props: Paints<P> & { size: number; id: string }): ReactNode;
}

/** Makes an icon's component of its row. */
export function drawIcon<P extends string = never>(name: string, row: Row<P>) {
  const { paints = {} as Paints<P>, box = (size) => [size, size], view = box, shapes } = row;

  function Icon({ size = row.size, ...given }: IconProps<P>) {
    const id = useId();
    const [width, height] = box(size);
    const [viewWidth, viewHeight] = typeof view === 'function' ? view(size) : view;
    const colours = { ...paints };
    for (const [key, colour] of Object.entries(given)) if (colour) colours[key as P] = colour as string;
    return (
      <Svg
        aria-hidden // what can be pressed around it has the name
        width={width}
        height={height}
        viewBox={`0 0 ${viewWidth} ${viewHeight}`}
        preserveAspectRatio={row.stretched ? 'none' : undefined}
      >
        {shapes({ ...colours, size, id })}
      </Svg>
    );
  }
  Icon.displayName = name;
  return Icon;
}

/** The line round wedges and triangles that makes their corners round. */
export const roundLine = (colour: string) => ({
  fill: colour,
  stroke: colour,
  strokeWidth: 0.818566,
  strokeMiterlimit: 10,
  strokeLinecap: 'round' as const,
  strokeLinejoin: 'round' as const,
});
