import { File } from 'expo-file-system';

/** A file on the device as a form can carry it: the network layer reads it while it sends, and takes no bare path. */
export const formFile = async (uri: string, type: string, name: string): Promise<Blob> =>
  ({ name, type, bytes: () => new File(uri).bytes() }) as unknown as Blob;
