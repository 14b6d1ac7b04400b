import { files } from './files';

/** Deletes a picture that was made for the moment. */
export const dropPicture = (path: string): unknown => files.remove(path);
