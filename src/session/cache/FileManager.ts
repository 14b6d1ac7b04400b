import { files, type Encoding } from '@/platform/files';

const folder = () => `${files.documentsDir}/appdata`;
const pathOf = (name: string) => `${folder()}/${name}`;

async function orElse<T, F>(fallback: F, work: () => Promise<T>): Promise<T | F> {
  try {
    return await work();
  } catch {
    return fallback;
  }
}

/** Files in the app's own folder. Nothing here throws: failures resolve to null, or to 0 for a size. */
export const FileManager = {
  readFile: (name: string, encoding: Encoding) => orElse(null, () => files.read(pathOf(name), encoding)),

  writeFile: (name: string, data: string, encoding: Encoding) =>
    orElse(null, async () => {
      if (!(await files.exists(folder()))) await files.mkdir(folder());
      return files.write(pathOf(name), data, encoding);
    }),

  deleteFile: (name: string) => orElse(null, () => files.remove(pathOf(name))),
  fileExists: (name: string) => orElse(null, () => files.exists(pathOf(name))),
  getFileSize: (name: string) => orElse(0, () => files.size(pathOf(name))),
};
