import { compression } from '@/platform/compression';

export const CompressionUtils = {
  /** Returns the text unchanged if compression fails. */
  compressToBase64: (text: string): Promise<string> => compression.deflate(text).catch(() => text),
  /** Returns an empty string if decompression fails. */
  decompressFromBase64: (packed: string): Promise<string> => compression.inflate(packed).catch(() => ''),
  /** Resolves to a synchronous function that throws if decompression fails. */
  loadInflate: compression.loadInflate,
};
