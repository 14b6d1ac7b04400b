/** A picture file of an animation: its name, its exact size in pixels, and its drawing as SVG elements. */
export interface Picture {
  file: string;
  width: number;
  height: number;
  drawing: string;
}
