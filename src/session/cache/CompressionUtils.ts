import { compression } from '@/platform/compression';

export const CompressionUtils = {
  compressToBase64: (text: string): Promise<string> => compression.deflate(text).catch(() => text),
  decompressFromBase64: (packed: string): Promise<string> => compression.inflate(packed).catch(() => ''),
  /** Resolves to a synchronous function that decompresses text, and throws on invalid input. */
  loadInflate: compression.loadInflate,
};
