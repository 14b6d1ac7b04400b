import { files } from './files';

/** Deletes a temporary image. */
export const dropPicture = (path: string): unknown => files.remove(path);
