import { compression } from '@/platform/compression';

/** Packs text for files. */
export const CompressionUtils = {
  /** Gives the text itself when it can't be packed. */
  compressToBase64: (text: string): Promise<string> => compression.deflate(text).catch(() => text),
  /** Gives an empty text when there is nothing to read. */
  decompressFromBase64: (packed: string): Promise<string> => compression.inflate(packed).catch(() => ''),
};
