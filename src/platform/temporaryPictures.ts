import { dropPicture } from './dropPicture';

const made = new Set<string>();

/** Pictures that were taken, chosen or cut and are only needed until they have been sent. */
export const temporaryPictures = {
  add(path: string) {
    made.add(path);
    return path;
  },
  /** Deletes them all; what can't be deleted the system clears away some day. */
  async clean() {
    const paths = Array.from(made);
    made.clear();
    await Promise.allSettled(paths.map(dropPicture));
  },
};
