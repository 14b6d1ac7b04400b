export const dropPicture = (path: string): unknown => URL.revokeObjectURL(path);
