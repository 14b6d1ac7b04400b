import { File } from 'expo-file-system';

/** Converts a local file for use in `FormData`, which accepts no path. */
export const formFile = async (uri: string, type: string, name: string): Promise<Blob> =>
  ({ name, type, bytes: () => new File(uri).bytes() }) as unknown as Blob;
