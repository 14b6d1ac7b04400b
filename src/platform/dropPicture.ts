import { files } from './files';

export const dropPicture = (path: string): unknown => files.remove(path);
