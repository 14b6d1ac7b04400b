import { dropPicture } from './dropPicture';

const made = new Set<string>();

/** Photos that were taken, chosen or edited, and are only needed until they have been uploaded. */
export const temporaryPictures = {
  add(path: string) {
    made.add(path);
    return path;
  },
  /** Deletes all temporary photos. The system eventually deletes those that can't be deleted here. */
  async clean() {
    const paths = Array.from(made);
    made.clear();
    await Promise.allSettled(paths.map(dropPicture));
  },
};
