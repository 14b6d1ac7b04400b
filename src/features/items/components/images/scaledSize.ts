export interface Size {
  width: number;
  height: number;
}

export interface Limits extends Partial<Size> {
  maxWidth?: number;
  maxHeight?: number;
}

/**
 * How big a picture is drawn. A missing side follows from the picture's own proportions; a side that is too long is cut,
 * and the other one stays. Nothing while there is too little to tell it from.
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
