import { File } from 'expo-file-system';

/** Converts a local file for use in `FormData`, because Expo's `fetch` can't upload a file by its URL. */
export const formFile = async (uri: string, type: string, name: string): Promise<Blob> =>
  ({ name, type, bytes: () => new File(uri).bytes() }) as unknown as Blob;
