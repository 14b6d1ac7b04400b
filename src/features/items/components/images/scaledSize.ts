export interface Size {
  width: number;
  height: number;
}

export interface Limits extends Partial<Size> {
  maxWidth?: number;
  maxHeight?: number;
}

/**
 * Returns the size at which to display an image. Calculates a missing width or height from the image's proportions, and
 * crops the image if it exceeds a maximum. Returns undefined if the image's size is needed but not known yet.
 */
export function scaledSize({ width, height, maxWidth, maxHeight }: Limits, natural?: Size) {
  if (!(width && height) && !natural) return undefined;
  const ratio = natural ? natural.width / natural.height : 1;
  const full = {
    width: width ?? (height ? height * ratio : natural!.width),
    height: height ?? (width ? width / ratio : natural!.height),
  };
  if (maxHeight && full.height > maxHeight) return { ...full, height: maxHeight, isCut: true };
  if (maxWidth && full.width > maxWidth) return { ...full, width: maxWidth, isCut: true };
  return { ...full, isCut: false };
}
